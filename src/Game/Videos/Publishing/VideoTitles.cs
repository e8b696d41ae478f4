using System.Globalization;
using Clipcaster.Game.Trends;

namespace Clipcaster.Game.Videos;

/// <summary>Makes up titles for a video from its screenplay, its trends and the item that it shows.</summary>
public sealed class VideoTitles
{
    const int Patterns = 19;

    /// <summary>The patterns from this one on suppose viewers who know the channel. A newcomer is offered them last.</summary>
    const int FirstForRegulars = 17;

    /// <summary>Videos after which there are such viewers.</summary>
    const int Newcomer = 10;

    readonly Video video;

    /// <summary>Its trends, but for that of the screenplay, which the titles name anyway.</summary>
    readonly List<TrendData> trends;

    readonly string? item;

    public VideoTitles(Video video)
    {
        var db = DataManager.get.db;
        this.video = video;
        trends =
        [
            .. video.LoadTrends(db).Select(row => db.TrendData.GetByTrend(row.trend)).OfType<TrendData>().Where(trend => trend.type != TrendType.Screenplay),
        ];
        item = db.VideoItem.GetFirst(video.id) is { } shown ? db.ItemDynamicData.NameOf(shown.id_item) : null;
    }

    /// <summary>Makes up so many titles, each of another pattern, and first those that no video has had lately.</summary>
    public List<string> Draw(int count)
    {
        var earlier = DataManager.get.db.Video.Fill().FindAll(other => other != video).ConvertAll(other => other.title);
        var patterns = Enumerable.Range(1, Patterns).ToList();
        patterns.Shuffle();
        return [.. patterns.OrderBy(pattern => pattern >= FirstForRegulars && earlier.Count < Newcomer).ThenBy(LastUse).Take(count).Select(Fill)];

        int LastUse(int pattern)
        {
            const string Gap = "\n";
            string[] words = LocaleManager.getLiteral(KeyOf(pattern), Gap, Gap, Gap).Split(Gap);
            return earlier.FindLastIndex(title => Array.TrueForAll(words, title.Contains));
        }

        string Fill(int pattern)
        {
            string best = GetBestVideoTrend();
            // The weather is no thing that one tries, compares or meets at night.
            string other = item ?? Tag(trends.FindAll(trend => trend.type != TrendType.Weather && trend.GetHashtag() != best), "_video_title_any_thing");
            return LocaleManager.getLiteral(KeyOf(pattern), video.ScreenplayTitle, best, other);
        }

        static string KeyOf(int pattern) => "_video_title_" + pattern.ToString("00", CultureInfo.InvariantCulture);
    }

    public string GetRandomVideoTrend() => Tag(trends, "_video_title_any_trend");

    public string Phrase(ClickbaitEffects clickbait) =>
        LocaleManager.getLiteral(clickbait.key, video.ScreenplayTitle, video.randomTrend, item ?? video.randomTrend);

    string GetBestVideoTrend() => Tag(trends.FindAll(trend => trend.GetPopularity() == trends.Max(other => other.GetPopularity())), "_video_title_any_trend");

    /// <summary>One of these as a hashtag, whatever hackers make of it today. Without any, stock words keep the title from having a hole.</summary>
    static string Tag(List<TrendData> choice, string stockWords) =>
        choice.Count > 0 ? GameHost.Current.Random.Pick(choice).GetHashtag() : LocaleManager.getLiteral(stockWords);
}
