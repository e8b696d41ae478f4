namespace Clipcaster.Game.Career;

/// <summary>Sells a workbench.</summary>
public sealed class UITreeNodeHorizontalRootBttn : UITreeNodeBttn
{
    protected override bool IsOwned => Tree.IsBought;
    protected override TalentPrice Price => Tree.unlockCondition.Price;
    protected override string NextPurchase => Tree.Title;
    protected override string Question =>
        base.Question + (DataManager.get.house.HasPlaceForWorkbench() ? "" : "\n" + LocaleManager.getLiteral("_ui_housing_workbench_limit"));

    WorkbenchTreeData Tree => (WorkbenchTreeData)GetData();

    public override void Init(DataAsset shown)
    {
        base.Init(shown);
        ShowIcon(Tree.icon);
    }

    public override bool IsAnyPurchaseLeft() => !Tree.IsBought && Tree.CanBeUnlocked;

    public override ResultCanBuySmth CanAffortNextPurchase() => Tree.CanAffortIt();

    protected override void Purchase() => Tree.TryUnlockTree();
}
