using Clipcaster.Engine.Interface;
using Clipcaster.Game.Trends;
using Clipcaster.Game.Ui;

namespace Clipcaster.Game.Videos;

/// <summary>The player's best picture of a trend with how popular that was then, or an empty frame.</summary>
public sealed class UIAlbumTrend : Component
{
    [Authored]
    UICommonTrendingPanelTrend trend = null!;

    [Authored]
    Picture image = null!;

    TrendData trendData = null!;

    /// <summary>The trend whose picture this object has loaded, and must release again.</summary>
    TrendVariation? loaded;
    Action<UIAlbumTrend>? onClickPhoto;

    public void ShowTrend(TrendData data, Action<UIAlbumTrend> onClick)
    {
        var variation = data.GetVariation();
        bool isUsed = variation.num_used > 0;
        Object.Name = data.trend.ToString();
        Show(data, isUsed ? variation.best_popularity_used : TrendPopularity.None, null);
        if (!isUsed)
            return;
        (loaded, onClickPhoto) = (variation, onClick);
        SaveGamedataManager.get.LoadTexture(
            GameManager.GameId,
            variation.image_section,
            variation.image_id,
            picture =>
            {
                if (picture != null && this.Exists())
                    Show(data, variation.best_popularity_used, new Sprite(picture, variation.image_id, ownsImage: false));
            }
        );
    }

    /// <summary>Shows the same picture as another one.</summary>
    public void ShowTrend(UIAlbumTrend originalTrend) =>
        Show(originalTrend.trendData, originalTrend.trendData.GetVariation().best_popularity_used, originalTrend.image.Sprite);

    public void OnClick() => onClickPhoto?.Invoke(this);

    protected override void WhenDestroyed()
    {
        if (loaded != null)
            SaveGamedataManager.get.OrNull()?.UnloadTexture(GameManager.GameId, loaded.image_section, loaded.image_id);
    }

    void Show(TrendData data, TrendPopularity popularity, Sprite? picture)
    {
        trendData = data;
        trend.SetCustomTrend(data, popularity);
        image.Sprite = picture;
        image.Object.SetActive(picture != null);
    }
}
