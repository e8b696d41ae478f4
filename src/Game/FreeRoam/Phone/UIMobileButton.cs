using System.Globalization;
using Clipcaster.Engine.Interface;
using Clipcaster.Game.Input;
using Clipcaster.Game.Ui;
using Material.Icons;

namespace Clipcaster.Game.FreeRoam;

/// <summary>An app on the phone, with a badge for what is new in it.</summary>
public sealed class UIMobileButton : Component, IChecked
{
    /// <summary>The game state that the app opens.</summary>
    [Authored]
    StateName GameStateUI;

    /// <summary>The condition under which the app is on the phone. Without one it always is.</summary>
    [Authored]
    GlobalVarCondition varCondition = new();

    /// <summary>Opening the app counts as having seen its news.</summary>
    [Authored]
    bool removeNotification = true;

    [Authored]
    SceneObject notificationIcon = null!;

    Action<string>? onSelect;
    Action<UIMobileButton>? onFocus;

    /// <summary>Locale key; with "_about" at its end, what the app is for.</summary>
    public string AppName => Get<Caption>()?.Text ?? "";

    string? IChecked.FindProblem() => AppName == "" ? null : KnownNames.Missing("text", AppName + "_about", KnownNames.Current.Texts);

    public MaterialIconKind? Glyph => Get<Caption>()?.Icon;

    static NotificationManager News => NotificationManager.get;

    public bool Opens(string? gameState) => GameStateUI == gameState;

    /// <summary>Shows the app if it is there, and answers whether it comes only now.</summary>
    /// <param name="pendingApp">The app that is to be installed.</param>
    public bool Setup(Action<string> onSelect, Action<UIMobileButton> onFocus, string pendingApp)
    {
        Unsetup();
        (this.onSelect, this.onFocus) = (onSelect, onFocus);
        bool installed = varCondition.CheckConditionFlag();
        Object.SetActive(installed);
        ShowBadge();
        if (Get<UIButtonBase>() is { } button)
        {
            button.onClick.AddListener(Select);
            button.onEnter.AddListener(Focus);
        }
        return !installed && pendingApp == GameStateUI;
    }

    public void Unsetup()
    {
        if (Get<UIButtonBase>() is not { } button)
            return;
        button.onClick.RemoveListener(Select);
        button.onEnter.RemoveListener(Focus);
    }

    public void InstalledOK() => varCondition.ChangeValue(1);

    public void Appear()
    {
        Object.SetActive(true);
        Get<Entrance>()?.Play();
    }

    /// <summary>Writes the name of the app that the player is at in bold.</summary>
    public void ShowFocus(bool focused)
    {
        if (Object.Find("Text")?.Get<Label>() is { } name)
            name.Weight = focused ? FontWeight.ExtraBold : FontWeight.SemiBold;
    }

    /// <summary>Opens the app.</summary>
    public void Select()
    {
        if (removeNotification)
            News.RemoveNotificationQueue(NotificationQueueType.NotificationApp, AppNews.IsFor(GameStateUI), removedCallback: true);
        onSelect?.Invoke(GameStateUI);
    }

    void Focus() => onFocus?.Invoke(this);

    void ShowBadge()
    {
        int count = News.GetNotifications(NotificationQueueType.NotificationApp).Count(AppNews.IsFor(GameStateUI));
        notificationIcon.SetActive(count > 0);
        if (notificationIcon.GetInChildren<Label>(includeInactive: true) is { } label)
            label.Text = count.ToString(CultureInfo.InvariantCulture);
    }
}
