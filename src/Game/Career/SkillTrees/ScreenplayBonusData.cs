using Clipcaster.Game.Trends;

namespace Clipcaster.Game.Career;

/// <summary>A bonus in force: the asset only names its kind, and a copy of it holds the figures.</summary>
public sealed class ScreenplayBonusData : DataAsset
{
    public enum Type
    {
        Engagement,
        Subs,
        Clips,
        Money,
        Views,
        Trends,
        Emojis,
        MinStars,
        TimeReductionVideoEdit,
        ExtraVideoStarsAudio,
    }

    [Authored]
    public Type type { get; private set; }

    /// <summary>The effect that fills this copy.</summary>
    public BaseUnlockEffectData Source { get; set; } = null!;

    /// <summary>The screenplay it belongs to; none in a workbench's tree.</summary>
    public DataAsset? Object { get; set; }

    public float sumValue { get; set; }

    /// <summary>The size of the bonus, in percent.</summary>
    public float multValue { get; set; }

    public bool IsBonusActive() => sumValue != 0 || multValue != 0;

    public float GetMultValue() => multValue * 0.01f;

    public float ApplyBonus(float value) => value + value * GetMultValue() + sumValue;

    public float ApplyBonusNegative(float value) => value - value * GetMultValue() - sumValue;

    public bool IsSame(DataAsset? asset) => Source.Concerns(Object, asset);

    public bool IsSameWithTrends(TrendName trend) => Source is ScreenplayEffectData effect && effect.Concerns(trend);
}
