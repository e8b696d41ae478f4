using Clipcaster.Engine.Animation;
using Clipcaster.Engine.Interface;
using SkiaSharp;

namespace Clipcaster.Game.Items;

/// <summary>A socket of the computer. It tells what its part achieves, and a broken one throbs red.</summary>
public sealed class UIInventoryItemPC : UIInventoryItem
{
    const float ThrobSeconds = 0.5f;

    Tween? throbbing;

    [Authored]
    Label _numRenderPoints = null!;

    [Authored]
    SceneObject _boxRenderPoints = null!;

    /// <summary>Marks a broken part for players who can't tell the red.</summary>
    [Authored]
    SceneObject brokenMark = null!;

    protected override void OnUpdatedItem()
    {
        throbbing?.Kill();
        var part = Item?.Get<ItemActionComputerComponent>();
        bool isBroken = Row is { item_state: ItemState.Broken };
        _boxRenderPoints.SetActive(part != null);
        _numRenderPoints.Text = LocaleManager.formatNumber(isBroken ? 0 : part?.RenderPoints ?? 0);
        brokenMark.SetActive(isBroken);
        if (isBroken)
            throbbing = Tween.Value(this, () => SKColors.White, colour => itemImage.Colour = colour, SKColors.Red, ThrobSeconds).Repeated(-1, yoyo: true);
    }
}
