namespace Clipcaster.Game.Trends;

public sealed class TrendVariationDAO(DAO db) : DAOTable<TrendVariation, int>(db, isReadOnly: false)
{
    public TrendVariation? GetByTrend(TrendName trend) => First(row => row.trend == trend);

    /// <summary>Whether the album still shows this picture of the save, so that its file must stay.</summary>
    public bool IsImageBeingUsed(string image_section, string image_id) =>
        First(row => row.image_section == image_section && row.image_id == image_id && db.TrendData.GetByTrend(row.trend) is { IsInAlbum: true }) != null;

    /// <summary>The highest number of a picture of this folder that a trend names, such as 7 for "image_7"; 0 without any.</summary>
    public int GetHighestImageNumber(string image_section) =>
        All(row => row.image_section == image_section).Select(row => NumberOfImage(row.image_id) ?? 0).DefaultIfEmpty().Max();

    /// <summary>The number after the first underscore, or none.</summary>
    public static int? NumberOfImage(string image_id) => int.TryParse(image_id.Split('_').ElementAtOrDefault(1), out int number) ? number : null;
}
