using Clipcaster.Game.Items;
using SkiaSharp;
using static Clipcaster.Game.Items.InventoryItemType;

namespace Clipcaster.Game.Characters;

/// <summary>Draws a whole look by chance, in colours that go together.</summary>
/// <param name="leftOut">What is never drawn.</param>
sealed class OutfitDice(BrowsedItems items, ESex sex, List<ItemID> leftOut)
{
    static GameRandom Random => GameHost.Current.Random;

    /// <param name="kinds">What there is to choose of each kind.</param>
    public Outfit Draw(IEnumerable<(InventoryItemType Type, List<ItemData> Options)> kinds)
    {
        var parts = new List<BodyPartToLoad>();
        var colours = new List<SKColor>();
        // A dress covers whatever was put on before it.
        foreach (var (type, options) in kinds.OrderBy(kind => kind.Type == Dress))
        {
            var rows = options.FindAll(MayBeDrawn);
            if (rows.Count == 0 || !Random.Chance(ChanceOf(type)))
                continue;
            string id = Random.Pick(rows).id;
            bool isGarment = type is Torso or Legs or Dress or Shoes or Hat;
            int variant = isGarment && items.Get(id) is { } garment ? DrawColouring(garment, colours) : -1;
            parts.Add(new BodyPartToLoad(new ItemID(id), variant, RandVariant: !isGarment));
        }
        return new Outfit(parts);
    }

    bool MayBeDrawn(ItemData row) => row.valid_for_randoms && (row.sex & (int)sex) != 0 && !leftOut.Exists(item => item.ToString() == row.id);

    /// <summary>A colouring that goes with what was drawn before, if there is one.</summary>
    static int DrawColouring(Item garment, List<SKColor> colours)
    {
        if (garment.Customizer is not { HasVariants: true } customizer)
            return -1;
        var free = Enumerable.Range(-1, customizer.ItemVariants.Count + 1).Where(index => index < 0 || !customizer.ItemVariants[index].lockForRandoms).ToList();
        var fitting = free.FindAll(index => colours.TrueForAll(other => GoTogether(other, customizer.GetColor(index))));
        int drawn = Random.Pick(fitting.Count > 0 ? fitting : free);
        colours.Add(customizer.GetColor(drawn));
        return drawn;
    }

    /// <summary>Neighbours and opposites of the colour wheel do, and so does whatever is nearly white, grey or black.</summary>
    static bool GoTogether(SKColor a, SKColor b)
    {
        a.ToHsl(out float hue, out float strength, out float light);
        b.ToHsl(out float otherHue, out float otherStrength, out float otherLight);
        if (IsCalm(strength, light) || IsCalm(otherStrength, otherLight))
            return true;
        float apart = MathF.Abs(hue - otherHue);
        return MathF.Min(apart, 360 - apart) is < 30 or > 145;

        static bool IsCalm(float strength, float light) => strength < 32 || light is < 24 or > 86;
    }

    static float ChanceOf(InventoryItemType type) =>
        type switch
        {
            Hat or Glasses or Dress => 0.25f,
            Beard => 0.35f,
            FacialFeature => 0.4f,
            _ => 1,
        };
}
