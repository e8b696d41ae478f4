using Clipcaster.Engine.Interface;
using Clipcaster.Game.Trends;

namespace Clipcaster.Game.Videos;

/// <summary>The album's photos of one kind of trend. They come a few each frame, so that no tab opens with a hitch.</summary>
public sealed class UIAlbumTrendSection : Component
{
    const int PhotosPerFrame = 3;

    readonly List<UIAlbumTrend> _loadedTrends = [];

    [Authored]
    TrendType trendType;

    /// <summary>None for all of the type. The town's people bring the guests along.</summary>
    [Authored]
    TrendSubType trendSubType;

    [Authored]
    Template albumTrendPrefab = null!;

    [Authored]
    SceneObject albumContent = null!;

    [Authored]
    Label textCouter = null!;

    /// <param name="selectFirst">Told the first photo.</param>
    public void FillAlbum(Action<SceneObject>? selectFirst, Action<UIAlbumTrend> onClickPhoto)
    {
        if (_loadedTrends.Count > 0)
            return;
        Object.SetActive(true);
        var trends = DataManager.get.db.TrendData.All(Belongs);
        int used = trends.Count(trend => trend.GetVariation().num_used > 0);
        textCouter.Text = LocaleManager.getLiteral("_ui_deckcollection_owned", LocaleManager.formatNumber(used), LocaleManager.formatNumber(trends.Count));
        Run(Fill());

        IEnumerator<Wait?> Fill()
        {
            foreach (var trend in trends)
            {
                var photo = albumTrendPrefab.Instantiate<UIAlbumTrend>(albumContent)!;
                photo.ShowTrend(trend, onClickPhoto);
                _loadedTrends.Add(photo);
                if (_loadedTrends.Count == 1)
                    selectFirst?.Invoke(photo.Object);
                if (_loadedTrends.Count % PhotosPerFrame == 0)
                    yield return null;
            }
        }
    }

    public void ClearTrends()
    {
        _loadedTrends.ForEach(photo => photo.Object.Destroy());
        _loadedTrends.Clear();
        Object.SetActive(false);
    }

    bool Belongs(TrendData trend) =>
        trend.type == trendType
        && (
            trendSubType == TrendSubType.None
            || trend.sub_type == trendSubType
            || (trendSubType, trend.sub_type) is (TrendSubType.StoryNPC, TrendSubType.Talent)
        );
}
