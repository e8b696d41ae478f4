using Clipcaster.Engine.Interface;
using Clipcaster.Game.Channels;
using Clipcaster.Game.Input;
using Clipcaster.Game.Ui;

namespace Clipcaster.Game.Videos;

/// <summary>The player's channel in figures. Where its name stands in a text field, it can be changed.</summary>
public sealed class UIFreshvidChannel : Component
{
    [Authored]
    TextField? InputTextName;

    /// <summary>They draw a name for whoever has no keyboard, and cover the portrait while the name is being changed, so that nothing moves under the pointer.</summary>
    [Authored]
    Selectable? dice;

    [Authored]
    Label? channelName;

    [Authored]
    Label subs = null!,
        views = null!,
        videos = null!,
        money = null!,
        rank = null!;

    [Authored]
    Picture? Icon;

    static Channel Own => DataManager.get.vidoraChannel;

    public void Init()
    {
        InputTextName?.SetSilently(Own.name);
        channelName?.Text = Own.name;
        subs.Text = LocaleManager.formatNumber(Own.followers);
        views.Text = LocaleManager.formatNumber(Own.views);
        videos.Text = LocaleManager.formatNumber(Own.num_videos);
        money.Text = LocaleManager.formatMoney(Own.money);
        // A new channel is not among the hundred yet.
        rank.Text = LocaleManager.formatNumber(Own.ranking) + (Own.ranking <= 100 ? "/100" : "");
        IconsManager.get.GetClipcasterIcon(Own.owner, Icon, Own.id);
    }

    public void EditName()
    {
        if (InputManager.get.ControllerActive)
        {
            dice!.Object.SetActive(true);
            dice.Select();
            return;
        }
        InputTextName!.Select();
        InputTextName.StartEdit();
    }

    public void RollName()
    {
        Rename(DataManager.get.db.RandomNameGenerator.DrawChannelName());
        InputTextName!.SetSilently(Own.name);
    }

    /// <summary>Called at the end of an edit. A blank name, or one given up, leaves the old one.</summary>
    public void ChangeChannelName()
    {
        if (!InputTextName!.WasCancelled && InputTextName.Text.Trim() is not "" and var name)
        {
            Rename(name);
            DataManager.get.saveGame.cheated |= name == SettingsManager.get.DeveloperCode;
        }
        InputTextName.SetSilently(Own.name);
    }

    static void Rename(string name)
    {
        GameStateManager.get.IsDayUnderWay |= Own.name != name;
        Own.name = name;
    }

    protected override void EachFrame() =>
        dice.OrNull()?.Object.SetActive(InputTextName is { IsEditing: true } || EventSystem.Current.Selected == dice!.Object);
}
