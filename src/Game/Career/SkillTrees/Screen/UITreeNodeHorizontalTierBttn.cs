namespace Clipcaster.Game.Career;

/// <summary>Sells a node, such as a tier of a workbench.</summary>
public class UITreeNodeHorizontalTierBttn : UITreeNodeBttn
{
    protected override bool IsOwned => Node.IsUnlocked;
    protected override TalentPrice Price => Node.NextPrice;
    protected override string NextPurchase => Node.Title;

    protected NodeData Node => (NodeData)GetData();

    public override void Init(DataAsset shown)
    {
        base.Init(shown);
        ShowIcon(Node.Icon);
    }

    public override bool IsAnyPurchaseLeft() => Node.CanPurchase;

    public override ResultCanBuySmth CanAffortNextPurchase() => Node.CanAffortNextPurchase();

    protected override void Purchase() => Node.Purchase();
}
