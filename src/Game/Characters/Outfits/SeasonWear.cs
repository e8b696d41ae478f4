using Clipcaster.Engine.Animation;
using Clipcaster.Game.Items;
using Clipcaster.Game.World;
using SkiaSharp;

namespace Clipcaster.Game.Characters;

/// <summary>
/// Dresses the town for season and weather: scarves from autumn on, coats in winter, raincoats in the rain, and no straw hat in snow.
/// Only the player decides for themselves.
/// The garments of each season are listed in Npcs/People.xml.
/// </summary>
public sealed class SeasonWear : Component
{
    /// <summary>What decides, as it was when the body was last looked at.</summary>
    (ESeasonOfYear Season, Weather Weather, bool IsOut, BodyPart? Torso, BodyPart? Dress, BodyPart? Hat) seen;

    readonly List<(InventoryItemType Type, BodyPartToLoad Before)> putAway = [];

    [Authored]
    SceneObject coat = null!,
        scarf = null!;

    [Authored]
    List<SKColor> coatColours = [],
        scarfColours = [];

    [Authored]
    SKColor raincoat;

    /// <summary>What nobody wears in winter, and what they wear then.</summary>
    [Authored]
    List<WinterPiece> winter = [];

    /// <summary>No coat hides these.</summary>
    [Authored]
    List<ItemID> festive = [];

    PlayerCustomizer Wardrobe => field ??= Object.GetInParents<PlayerCustomizer>()!;

    protected override void EachFrame()
    {
        if (SceneManager.get.OrNull() is not { } scenes || TimeManager.get.OrNull() is not { } clock)
            return;
        var now = (
            clock.Time.Season,
            WeatherManager.Overhead,
            scenes.IsOutdoors,
            Worn(InventoryItemType.Torso),
            Worn(InventoryItemType.Dress),
            Worn(InventoryItemType.Hat)
        );
        // Nobody is dressed before they are first seen.
        if (now == seen || (now.Item4 ?? now.Item5) == null)
            return;
        Change(now.Season == ESeasonOfYear.Winter);
        bool isWet = WeatherManager.IsWet,
            isCold = now.Season == ESeasonOfYear.Winter || now.Overhead == Weather.Snow;
        bool isBare = !now.IsOutdoors || IsFestive(now.Item4) || IsFestive(now.Item5);
        Show(coat, !isBare && (isWet || isCold), isWet ? raincoat : Pick(coatColours, 0));
        Show(scarf, !isBare && !isWet && (isCold || now.Season == ESeasonOfYear.Autumn), Pick(scarfColours, 1));
        seen = (now.Season, now.Overhead, now.IsOutdoors, Worn(InventoryItemType.Torso), Worn(InventoryItemType.Dress), Worn(InventoryItemType.Hat));
    }

    BodyPart? Worn(InventoryItemType type) => Wardrobe.GetBodyPart(type);

    bool IsFestive(BodyPart? part) => part != null && festive.Contains(part.ID);

    void Change(bool isWinter)
    {
        if (!isWinter)
        {
            foreach (var (type, usual) in putAway)
                if (winter.Exists(piece => piece.Winter == Worn(type)?.ID))
                    Wardrobe.LoadBodyPart(usual.ID, usual.Variant);
            putAway.Clear();
            return;
        }
        foreach (var piece in winter)
        foreach (var (type, worn) in Wardrobe.EquippedParts.ToArray())
            if (worn.ID == piece.Usual)
            {
                putAway.RemoveAll(other => other.Type == type);
                putAway.Add((type, new(worn.ID, worn.Variant)));
                Wardrobe.LoadBodyPart(piece.Winter, worn.Variant);
            }
    }

    /// <summary>Everybody has a coat of their own, the same on every day.</summary>
    SKColor Pick(List<SKColor> colours, int turn)
    {
        int number = turn;
        foreach (var type in (ReadOnlySpan<InventoryItemType>)[InventoryItemType.Skin, InventoryItemType.Hair, InventoryItemType.Eyes])
            number = number * 5 + (Worn(type) is { } part ? part.Variant + part.ID.ToString().Length : 0);
        return colours[Math.Abs(number) % colours.Count];
    }

    static void Show(SceneObject piece, bool isWorn, SKColor colour)
    {
        if (isWorn)
            piece.Get<SkinnedRenderer>()!.Recolour("Main", colour);
        piece.SetActive(isWorn);
    }
}

/// <summary>A piece of clothing and what takes its place in winter.</summary>
public sealed class WinterPiece
{
    [Authored]
    public ItemID Usual { get; set; } = null!;

    [Authored]
    public ItemID Winter { get; set; } = null!;
}
