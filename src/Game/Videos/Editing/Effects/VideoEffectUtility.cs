using Clipcaster.Game.Career;

namespace Clipcaster.Game.Videos;

/// <summary>Prices of effects, and the one way to put them on clips and videos.</summary>
public static class VideoEffectUtility
{
    static DAO Db => DataManager.get.db;

    /// <summary>Render points that each use takes.</summary>
    public static int GetEffectCost(VideoEffect effect) => BalanceOf(effect)?.render_cost ?? 0;

    /// <summary>Money that it costs once, after the editor's badge.</summary>
    public static int GetEffectPurchaseCost(VideoEffect effect) =>
        (BalanceOf(effect)?.purchase_cost ?? 0) * (100 - Db.Badges.GetBadgeValue(BadgeType.Editor, 0)) / 100;

    public static bool IsEffectAvailable(VideoEffect effect) => BalanceOf(effect) is { } row && (row.purchase_cost == 0 || IsBought(effect));

    /// <summary>Records that it was bought; the caller takes the money.</summary>
    public static void PurchaseEffect(VideoEffect effect)
    {
        if (!IsBought(effect))
            Db.VideoEffectPurchase.Save(new VideoEffectPurchase { effect = effect });
    }

    public static VideoEffectData? GetEffectData(IHasVideoEffects target, VideoEffect effect) =>
        VideoEffectDataCollection.Deserialize(target.effect_data).GetEffectData(effect);

    public static void AddEffect(IHasVideoEffects target, VideoEffect effect, string dataStr) => AddEffect(target, effect, 0, dataStr);

    public static void AddEffect(IHasVideoEffects target, VideoEffect effect, int dataInt, string? dataStr = null)
    {
        target.effect |= effect;
        Change(target, effects => effects.AddEffect(effect, dataInt, dataStr));
    }

    public static void RemoveEffect(IHasVideoEffects target, VideoEffect effect)
    {
        target.effect &= ~effect;
        Change(target, effects => effects.RemoveEffect(effect));
    }

    static void Change(IHasVideoEffects target, Action<VideoEffectDataCollection> change)
    {
        var effects = VideoEffectDataCollection.Deserialize(target.effect_data);
        change(effects);
        target.effect_data = effects.Serialize();
    }

    static bool IsBought(VideoEffect effect) => Db.VideoEffectPurchase.First(row => row.effect == effect) != null;

    static VideoEffectBalance? BalanceOf(VideoEffect effect)
    {
        var row = Db.VideoEffectBalance.First(row => row.effect == effect);
        if (row == null)
            Log.Error($"GetEffectCost( effect:{effect} ) in DB");
        return row;
    }
}
