using Clipcaster.Engine.Interface;
using Clipcaster.Game.Input;
using Clipcaster.Game.Npcs;
using Clipcaster.Game.Ui;

namespace Clipcaster.Game.Videos;

/// <summary>Who the player is and how far they have come, beside the player in person.</summary>
public sealed class UIProfile : UIScreen
{
    [Authored]
    Label m_playername = null!,
        m_birthDayText = null!;

    [Authored]
    UIFreshvidChannel channel = null!;

    [Authored]
    UIProfileRanking m_ranking = null!;

    [Authored]
    UIProfileMedallion m_medallion = null!;

    [Authored]
    UIProfileKeyItems m_keyItems = null!;

    /// <summary>The name of the player's best friend.</summary>
    [Authored]
    Label friendName = null!;

    [Authored]
    Picture friendFace = null!;

    [Authored]
    UICommonShortcuts m_shortcuts = null!;

    protected override void WhenStarted()
    {
        var game = DataManager.get;
        m_playername.Text = game.clipcaster.name;
        m_birthDayText.Text = GameDateTime.OfSeason(LocaleManager.formatNumber(game.clipcaster.birthday_day), game.clipcaster.birthday_season);
        channel.Init();
        m_ranking.Init();
        m_medallion.Init();
        if (game.relations.GetFavouriteClipcaster() is { relation_level: > SocialRelationLevel.Unknown } friend)
        {
            friendName.Text = LocaleManager.getLiteral(friend.name);
            friendFace.Object.SetActive(IconsManager.get.GetClipcasterIcon(friend.id, friendFace) != null);
        }
        SetFirstSelected(m_keyItems.Init());
        m_shortcuts.ShowShortcut(InputManager.inputs.UI.CancelClick, "_ui_shortcuts_back", OnDoCancelAction);
    }
}
