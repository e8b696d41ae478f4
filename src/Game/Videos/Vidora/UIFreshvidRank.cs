using Clipcaster.Engine.Interface;
using Clipcaster.Game.Channels;
using Clipcaster.Game.Ui;

namespace Clipcaster.Game.Videos;

/// <summary>A channel's row in the ranking. The player's own stands out, and opens their page.</summary>
public sealed class UIFreshvidRank : Component, IMove
{
    [Authored]
    Label name = null!,
        subs = null!,
        rank = null!,
        views = null!,
        videos = null!;

    [Authored]
    Picture Icon = null!,
        iconTier = null!;

    [Authored]
    SceneObject ownMark = null!;

    UIFreshvidRankList list = null!;

    public bool IsPlayerRank { get; private set; }

    public int Rank { get; private set; }

    public void Init(Channel channel, UIFreshvidRankList owner)
    {
        (list, Rank, IsPlayerRank) = (owner, channel.ranking, channel == DataManager.get.vidoraChannel);
        name.Text = channel.Title;
        rank.Text = LocaleManager.formatNumber(channel.ranking);
        subs.Text = LocaleManager.formatNumber(channel.followers);
        views.Text = LocaleManager.formatNumber(channel.views);
        videos.Text = LocaleManager.formatNumber(channel.num_videos);
        ownMark.SetActive(IsPlayerRank);
        IconsManager.get.GetClipcasterIcon(channel.owner, Icon, channel.id);
        iconTier.ShowOrHide(IconsManager.get.GetClipcasterLevelIcon(Channel.GetClipcasterLevel(channel.followers), big: true));
    }

    public void OnClicked()
    {
        if (IsPlayerRank)
            GameStateManager.get.ChangeGameState(PublishingStates.ChannelPage);
    }

    public void Moved(MoveDirection direction)
    {
        if (direction is MoveDirection.Left or MoveDirection.Right)
            list.Jump(this, up: direction == MoveDirection.Left);
    }
}
