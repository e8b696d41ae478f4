using Clipcaster.Engine.Animation;
using Clipcaster.Engine.Rendering;
using SkiaSharp;

namespace Clipcaster.Game.Items;

/// <summary>Lets the player have an item in several colours. Inventory rows keep the number of the colouring, or -1 for the usual one.</summary>
public sealed class ItemCustomizer : Component
{
    [Authored]
    List<ItemCustomization> itemVariants = [];

    /// <summary>Colourings shared with other items. Without these and without any of its own, the item has those of its type.</summary>
    [Authored]
    ItemPalette? palette;

    public IReadOnlyList<ItemCustomization> ItemVariants =>
        itemVariants.Count > 0 ? itemVariants : palette?.All ?? SettingsManager.get.OrNull()?.GetVariations(Get<Item>()!.itemType) ?? [];
    public bool HasVariants => ItemVariants.Count > 0;

    /// <summary>Those in which the item differs from its model, as a finer part does from the plain one.</summary>
    List<PartColour> UsualColours => Get<Palette>()?.Colours ?? [];

    /// <summary>Shows a colouring; a number that names none shows the usual one.</summary>
    public void ApplyVariant(int index)
    {
        var chosen = index >= 0 && index < ItemVariants.Count ? ItemVariants[index].colours : [];
        chosen = [.. chosen.Concat(UsualColours).DistinctBy(colour => colour.Part)];
        foreach (var renderer in Object.GetAllInChildren<ModelRenderer>(includeInactive: true))
            renderer.Colours = Mix(renderer.Model, renderer.Colours, chosen);
        foreach (var renderer in Object.GetAllInChildren<SkinnedRenderer>(includeInactive: true))
            renderer.Colours = Mix(renderer.Model, renderer.Colours, chosen);
    }

    /// <summary>The main colour of a colouring, for swatches.</summary>
    public SKColor GetColor(int index) => GetSwatch(index, 0);

    public SKColor GetColor2(int index) => GetSwatch(index, 1);

    /// <summary>The colouring of this main colour; the usual one when there is none.</summary>
    public int FindColour(SKColor colour) =>
        GetColor(-1) == colour ? -1 : Enumerable.Range(0, ItemVariants.Count).FirstOrDefault(index => ItemVariants[index].color == colour, -1);

    SKColor GetSwatch(int index, int number)
    {
        if (index >= 0)
            return index >= ItemVariants.Count ? SKColors.White
                : number == 0 ? ItemVariants[index].color
                : ItemVariants[index].color2;
        if (ItemVariants.FirstOrDefault()?.colours.ElementAtOrDefault(number) is not { } named)
            return SKColors.White;
        if (UsualColours.Find(colour => colour.Part == named.Part) is { } usual)
            return usual.Colour;
        var models = Object.GetAllInChildren<ModelRenderer>(includeInactive: true).Select(renderer => renderer.Model);
        var skins = Object.GetAllInChildren<SkinnedRenderer>(includeInactive: true).Select(renderer => renderer.Model);
        return models.Concat(skins).Select(model => Find(model, named.Part)?.Colour).FirstOrDefault(colour => colour != null) ?? SKColors.White;
    }

    /// <summary>The renderer's colours with those parts changed that this item's colourings are about; skin and the like stay.</summary>
    List<PartColour> Mix(Model? model, List<PartColour> present, List<PartColour> chosen)
    {
        var own = ItemVariants
            .SelectMany(variant => variant.colours)
            .Concat(UsualColours)
            .Select(colour => colour.Part)
            .ToHashSet(StringComparer.OrdinalIgnoreCase);
        return [.. present.Where(colour => !own.Contains(colour.Part)), .. chosen.Where(colour => Find(model, colour.Part) != null)];
    }

    static ModelPart? Find(Model? model, string part) => model?.Parts.Find(known => known.Name.Equals(part, StringComparison.OrdinalIgnoreCase));
}
