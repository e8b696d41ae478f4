using Clipcaster.Engine.Interface;
using Clipcaster.Game.Channels;
using Clipcaster.Game.Ui;

namespace Clipcaster.Game.Videos;

/// <summary>All channels, the most followed first. It opens at the player's own.</summary>
public sealed class UIFreshvidRankList : Component
{
    readonly List<UIFreshvidRank> rankingList = [];

    [Authored]
    Template UIFreshvidRankPref = null!;

    [Authored]
    ScrollView m_scroll = null!;

    /// <summary>Rows that left and right jump.</summary>
    [Authored]
    int horizontalMovement = 5;

    List<Channel>? channels;

    public void FocusPlayerRank()
    {
        if (rankingList.Find(row => row.IsPlayerRank) is not { } own)
            return;
        var area = own.Get<Area>()!;
        area.Canvas!.Update();
        m_scroll.Reveal(area, margin: (m_scroll.Viewport.Height - area.Height) / 2, glide: false);
        EventSystem.Current.Select(own.Object);
    }

    public void Jump(UIFreshvidRank from, bool up) =>
        EventSystem.Current.Select(
            rankingList[Math.Clamp(rankingList.IndexOf(from) + (up ? -horizontalMovement : horizontalMovement), 0, rankingList.Count - 1)].Object
        );

    protected override void WhenEnabled()
    {
        if (channels == null)
        {
            channels = [.. DataManager.get.db.Channel.GetSortChannels()];
            if (DataManager.get.hackerEffects.currentHackerEffect == HackerEffect.BrokenRanking)
                channels.Shuffle();
        }
        // The channel may have a new name, and a quick change of tabs may have left rows to make.
        rankingList.Find(row => row.IsPlayerRank)?.Init(DataManager.get.vidoraChannel, this);
        Run(Fill());
    }

    IEnumerator<Wait?> Fill()
    {
        yield return Run(ScrollOptimizer.InBatches(channels!.Skip(rankingList.Count), AddRow));
        FocusPlayerRank();
    }

    void AddRow(Channel channel)
    {
        var row = UIFreshvidRankPref.Instantiate<UIFreshvidRank>(m_scroll.Content!.Object)!;
        row.Init(channel, this);
        rankingList.Add(row);
    }
}
