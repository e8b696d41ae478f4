using Clipcaster.Game.Items;
using Clipcaster.Game.Npcs;

namespace Clipcaster.Game.Trends;

/// <summary>What can be asked of a trend today.</summary>
public sealed partial class TrendData
{
    /// <summary>The level of what everybody talks about; 0 is what nobody does.</summary>
    public const int TopLevel = 5;

    const string KEY_HACKED = "H4CK3D";
    const string KEY_TREND_CATEGORY = "_common_trend_category_";

    sealed class Hashtags : Dictionary<string, string>;

    TrendVariation? variation;

    /// <summary>Things, events, activities and styles come in so many kinds that the finer kind names them.</summary>
    public string Category =>
        (type is TrendType.Item or TrendType.Event or TrendType.Action or TrendType.ItemDescriptor ? sub_type.ToString() : type.ToString()).ToLowerInvariant();

    /// <summary>Whether the album keeps a picture of it.</summary>
    public bool IsInAlbum =>
        type is TrendType.Location or TrendType.Item or TrendType.Event or TrendType.Action or TrendType.Meme
        || (type == TrendType.People && sub_type is TrendSubType.Citizen or TrendSubType.StoryNPC or TrendSubType.Talent);

    static DAO Db => DataManager.get.db;

    /// <summary>Today's level of a trend; 0 for one without a row.</summary>
    public static int GetPopularity(TrendName trend) => Db.TrendData.GetByTrend(trend)?.GetPopularity() ?? 0;

    /// <summary>Today's level, from 0 to 5.</summary>
    /// <param name="show_combo">A trend that is paired with another stands one above the better of the two.</param>
    public int GetPopularity(bool show_combo = true)
    {
        var own = GetVariation();
        int level = own.GetPopularity();
        return show_combo && HasCombo() && Db.TrendVariation.GetByTrend(own.combo_trend) is { } partner
            ? Math.Clamp(Math.Max(level, partner.GetPopularity()) + 1, 0, TopLevel)
            : level;
    }

    /// <summary>The present state of the trend, which the save gains when it is first asked for.</summary>
    public TrendVariation GetVariation()
    {
        variation ??= Db.TrendVariation.GetByTrend(trend);
        if (variation == null)
            Db.TrendVariation.Save(variation = new TrendVariation { trend = trend });
        return variation;
    }

    /// <summary>Whether it is paired with another trend today.</summary>
    public bool HasCombo() => GetVariation().combo_trend != TrendName.None;

    /// <summary>Whether its partner, if it has one, is among these.</summary>
    public bool ChecksCombo(IEnumerable<TrendName> trends) => !HasCombo() || trends.Contains(GetVariation().combo_trend);

    /// <summary>The trend's name as a tag: letters and digits alone, and beyond recognition while hackers are about.</summary>
    public string GetTrendLiteral() =>
        DataManager.get.hackerEffects.currentHackerEffect == HackerEffect.HackedTrends ? KEY_HACKED : TagOf(LocaleManager.getLiteral(literal));

    /// <summary>Its name after a "#". Put together once, since signs light up wherever the player walks.</summary>
    public string GetHashtag()
    {
        var (known, name) = (GameHost.Current.Get<Hashtags>(), LocaleManager.getLiteral(literal));
        return known.GetValueOrDefault(name) ?? (known[name] = "#" + TagOf(name));
    }

    /// <summary>A tag ends at the first blank or apostrophe.</summary>
    static string TagOf(string name) => string.Concat(name.Where(char.IsLetterOrDigit));

    /// <summary>Locale key of the group it belongs to.</summary>
    public string GetCategoryName() => KEY_TREND_CATEGORY + Category;

    /// <summary>The item of the catalogue that stands for it, or none.</summary>
    public ItemData? GetItemData() => Db.ItemData.GetByTrend(trend);

    /// <summary>Whether somebody has posted about it today. An author without a message always has.</summary>
    public bool HasPost() => (glimmopost_author != ClipcasterID.None && glimmopost_message == "") || Db.SocivaTrend.WasPostedToday(trend);

    /// <summary>Counts a photo or video of it. The album shows the first picture, then that of each new best day.</summary>
    public void UsedTrendPhoto(string image_section, string image_id)
    {
        var state = GetVariation();
        var today = (TrendPopularity)state.GetPopularity();
        bool isBest = today > state.best_popularity_used;
        if (isBest)
            state.best_popularity_used = today;
        if (++state.num_used == 1 || isBest)
            (state.image_section, state.image_id) = (image_section, image_id);
    }
}
