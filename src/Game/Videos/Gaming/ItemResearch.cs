using Clipcaster.Game.Channels;

namespace Clipcaster.Game.Videos;

/// <summary>Who films games gets to know their genres, and it shows in later videos.</summary>
public static class ItemResearch
{
    /// <summary>Counts the use of a take's items, rates the video by what the player knew of them, and adds its stars to that.</summary>
    public static void Credit(VideoCreationData take)
    {
        var db = DataManager.get.db;
        int known = 0,
            count = 0;
        foreach (var row in take.selectedItems)
        {
            db.ItemUseData.Get(row.id_item).num_videos++;
            if (take.screenplaySelected?.channelMode != ChannelMode.Gaming)
                continue;
            foreach (var trend in row.LoadItem()?.Trends ?? [])
            {
                if (db.TrendInvestigation.GetByTrend(trend) is not { } research)
                    continue;
                known += (int)research.Progress;
                count++;
                research.AddScore(take.video.score_recording);
            }
        }
        take.video.SetScoreItem(known, count);
    }
}
