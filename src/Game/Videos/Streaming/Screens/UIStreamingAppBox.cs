using Clipcaster.Engine.Interface;
using Clipcaster.Game.Trends;
using Clipcaster.Game.Ui;

namespace Clipcaster.Game.Videos;

/// <summary>A streamer who is live, as a row of the phone's app.</summary>
public sealed class UIStreamingAppBox : Component
{
    [Authored]
    Picture streamerImage = null!;

    [Authored]
    Label streamerName = null!,
        subscribersText = null!,
        rankingPosition = null!,
        currentViewers = null!;

    [Authored]
    UICommonTrendingPanel trendsPanel = null!;

    public void Initialize(GlitchStreamers rival)
    {
        var channel = DataManager.get.db.Channel.GetByID(rival.channel_id)!;
        streamerName.Text = channel.Title;
        IconsManager.get.GetClipcasterIcon(channel.owner, streamerImage, channel.id);
        subscribersText.Text = LocaleManager.formatCount(channel.followers);
        rankingPosition.Text = LocaleManager.formatNumber(channel.ranking);
        currentViewers.Text = LocaleManager.formatNumber(DataManager.get.streaming.GetStreamerAudience(rival));
        trendsPanel.AddTrends([.. new[] { rival.trend_0, rival.trend_1 }.Where(trend => trend != TrendName.None)]);
    }
}
