using Clipcaster.Game.Channels;

namespace Clipcaster.Game.Videos;

/// <summary>
/// Who films games gets to know their genres, and it shows in later videos. What each step takes is in the table
/// TrendInvestigationLevels.
/// </summary>
public static class ItemResearch
{
    public static void Credit(VideoCreationData take)
    {
        CountUse(take);
        Rate(take);
    }

    public static void CountUse(VideoCreationData take) => take.selectedItems.ForEach(row => DataManager.get.db.ItemUseData.Get(row.id_item).num_videos++);

    /// <summary>Rates the video by what the player knew of its items, and adds its stars to that.</summary>
    public static void Rate(VideoCreationData take)
    {
        var db = DataManager.get.db;
        int known = 0,
            count = 0;
        var games = take.screenplaySelected?.channelMode == ChannelMode.Gaming ? take.selectedItems : [];
        foreach (var trend in games.SelectMany(row => row.LoadItem()?.Trends ?? []))
        {
            if (db.TrendInvestigation.GetByTrend(trend) is not { } research)
                continue;
            known += (int)research.Progress;
            count++;
            research.AddScore(take.video.score_recording);
        }
        take.video.SetScoreItem(known, count);
    }
}
