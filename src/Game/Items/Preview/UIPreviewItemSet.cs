using Clipcaster.Game.Ui;

namespace Clipcaster.Game.Items;

/// <summary>Shows the things of a set as they are arranged together.</summary>
public sealed class UIPreviewItemSet : UIPreviewBase
{
    SceneObject? item;
    ItemSets? currentSet;

    protected override bool HearsPlayer => !UIManager.get.popups.IsAsking;

    public void ShowSet(ItemSets? set)
    {
        if (set == currentSet)
            return;
        DestroyItem();
        currentSet = set;
        if (set == null || Host.Assets.Load<Template>(set.asset_key) is not { } template)
            return;
        item = template.Instantiate(Holder);
        item.SetLayerOfAll(Holder.Layer);
        Present(item, item.MeasureShown(), lean: 0, onlyFront: true);
    }

    public void DestroyItem()
    {
        Show(false);
        item.OrNull()?.DestroyNow();
        (item, currentSet) = (null, null);
    }
}
