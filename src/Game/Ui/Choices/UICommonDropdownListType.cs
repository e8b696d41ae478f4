namespace Clipcaster.Game.Ui;

public enum UICommonDropdownListType
{
    Icon = 0,
    Text = 1,
    Both = 2,
}
