namespace Clipcaster.Game.Ui;

public enum PopupType
{
    UIShortcutButtons = 0,
    UIItemInfo = 1,
    UIAlert = 2,
    UIConfirm = 3,
    UIAlertInputText = 4,
    UIRadialMenu = 5,
    UITalkingPopup = 6,
    UIConfirmDisconection = 7,

    /// <summary>Whether to leave the game. It stands over whatever else is being asked, which waits meanwhile.</summary>
    UIConfirmClosing = 8,
}
