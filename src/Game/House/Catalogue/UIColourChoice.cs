using Clipcaster.Game.Input;
using Clipcaster.Game.Items;
using Clipcaster.Game.Ui;
using SkiaSharp;

namespace Clipcaster.Game.House;

/// <summary>The colours in which a piece is made, to be clicked or stepped through sideways.</summary>
public sealed class UIColourChoice : Component
{
    readonly List<UIItemCustomizationButton> swatches = [];
    readonly HeldDirection steps = new(firstPause: 0.3f, laterPause: 0.2f);
    Action<int>? onChosen;

    [Authored]
    Template swatch = null!;

    /// <summary>Tell by what one steps from colour to colour.</summary>
    [Authored]
    SceneObject keys = null!;

    /// <summary>-1 for the piece's own colours.</summary>
    public int Variant { get; private set; } = -1;

    /// <summary>Wallpaper and floors have no colours of their own, so theirs start at 0.</summary>
    public static int FirstVariantOf(Item item) => item.furnitureType is FurnitureItemType.Wall or FurnitureItemType.Floor ? 0 : -1;

    /// <param name="chosen">Told of the first colouring too.</param>
    public void Show(Item item, int variant, Action<int> chosen)
    {
        swatches.ForEach(old => old.Object.DestroyNow());
        swatches.Clear();
        onChosen = chosen;
        int first = FirstVariantOf(item);
        if (item.Customizer is { HasVariants: true } customizer)
            for (int index = first; index < customizer.ItemVariants.Count; index++)
            {
                // Pieces share their colourings, so one of them may be what this piece wears anyway.
                if (first < 0 && index >= 0 && index != variant && ColoursOf(index) == ColoursOf(first))
                    continue;
                swatches.Add(swatch.Instantiate<UIItemCustomizationButton>(Object)!);
                swatches[^1].Init(customizer, index, Choose);
            }
        keys.SetActive(swatches.Count > 1);
        Choose(swatches.Exists(known => known.index == variant) ? variant : first);

        (SKColor, SKColor) ColoursOf(int index) => (item.Customizer!.GetColor(index), item.Customizer.GetColor2(index));
    }

    protected override void EachFrame()
    {
        if (
            steps.Step(InputManager.inputs.UI.Navigate.Vector, Host.Clock.RealDelta) is (not 0 and var x, _, _)
            && swatches.Count > 0
            && !UIManager.get.popups.IsAsking
        )
            Choose(swatches[(swatches.FindIndex(known => known.index == Variant) + x + swatches.Count) % swatches.Count].index);
    }

    void Choose(int variant)
    {
        Variant = variant;
        foreach (var known in swatches)
            known.OnConfirmSkinVariant(variant);
        onChosen?.Invoke(variant);
    }
}
