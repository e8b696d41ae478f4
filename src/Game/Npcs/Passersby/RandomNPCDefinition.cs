using System.Globalization;
using Clipcaster.Engine.Animation;
using Clipcaster.Game.Characters;
using Clipcaster.Game.World;

namespace Clipcaster.Game.Npcs;

/// <summary>One of the people who fill the streets: who they are and what they wear.</summary>
public sealed class RandomNPCDefinition : DataAsset
{
    /// <summary>All of them carry this label.</summary>
    public const string Label = "RandomNPCCosmetics";

    const RandomNPCDressing Everyday = RandomNPCDressing.Casual | RandomNPCDressing.Formal | RandomNPCDressing.Swimsuit | RandomNPCDressing.Fitness;

    [Authored]
    public RandomNPCAge randomNPCAge { get; private set; } = RandomNPCAge.in20s;

    [Authored]
    public RandomNPCDressing randomNPCDressing { get; private set; } = RandomNPCDressing.Casual;

    [Authored]
    public ESex eSex { get; private set; } = ESex.Female;

    /// <summary>How they stand and walk, where that is not how everybody does.</summary>
    [Authored]
    public AnimatorController? posture { get; private set; }

    /// <summary>1 is a grown-up of the usual size.</summary>
    [Authored]
    public float height { get; private set; } = 1;

    [Authored]
    public List<WornItem> outfit { get; private set; } = [];

    internal Attire? Attire => field ??= outfit.Select(piece => Npcs.Attire.Of(piece.Item, piece.Variant)).FirstOrDefault(top => top != null);

    /// <summary>Children are in bed from nine.</summary>
    public bool IsUp => randomNPCAge != RandomNPCAge.Kid || TimeManager.get.Time.GetHourUI < 21;

    /// <summary>Whether somebody like this belongs there now; a place may ask for an age, a sex or a way to dress. Who is at work comes only where asked.</summary>
    public bool CanUseWalkPoint(WalkPoint point) =>
        IsUp && Fits(point.eSex, point.randomNPCAge, point.randomNPCDressing == 0 ? Everyday : point.randomNPCDressing);

    public bool HasToChangeDressOnWalkPoint(WalkPoint point) => !Fits(0, 0, point.randomNPCDressing);

    /// <summary>A filter without a value allows all.</summary>
    public bool Fits(ESex sex, RandomNPCAge age, RandomNPCDressing dresses) =>
        (sex == 0 || (eSex & ~sex) == 0) && (age == 0 || age.HasFlag(randomNPCAge)) && (dresses == 0 || (dresses & randomNPCDressing) != 0);
}

/// <summary>A piece of clothing in one of its colours, written "item_torso_polo 3".</summary>
public readonly record struct WornItem(ItemID Item, int Variant)
{
    public BodyPartToLoad Part => new(Item, Variant);

    public static WornItem Parse(string text) =>
        text.Split(' ', StringSplitOptions.RemoveEmptyEntries) is [var item, var variant]
            ? new(new ItemID(item), int.Parse(variant, CultureInfo.InvariantCulture))
            : new(new ItemID(text.Trim()), -1);
}
