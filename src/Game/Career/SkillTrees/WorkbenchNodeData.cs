using Clipcaster.Engine.Interface;
using Clipcaster.Game.Items;

namespace Clipcaster.Game.Career;

/// <summary>A tier of a workbench. All its effects come with it.</summary>
public sealed class WorkbenchNodeData : NodeData
{
    [Authored]
    LocaleKey title = new();

    /// <summary>The tier's icon. If not set, its first effect's icon is shown.</summary>
    [Authored]
    Sprite? icon;

    [Authored]
    int moneyCost;

    /// <summary>The room it makes in the workbench.</summary>
    [Authored]
    public Dictionary<WorkbenchParamKey, int> parameters { get; private set; } = [];

    public WorkbenchTreeData Tree => (WorkbenchTreeData)TreeData;

    public override string Title => title.locale;
    public override Sprite? Icon => icon ?? bonusEffectsPerLvl.FirstOrDefault()?.icon;

    /// <summary>The home sells room too. A tier that gives nothing else belongs to whoever has that room already.</summary>
    public override bool IsUnlocked =>
        Tree.PaidLevel >= GetTierLevel()
        || (bonusEffectsPerLvl.Count == 0 && Tree.IsBought && Parent is not { IsUnlocked: false } && parameters.All(WorkbenchTreeData.IsGranted));

    public override int OwnedEffects => IsUnlocked ? bonusEffectsPerLvl.Count : 0;
    public override bool CanPurchase => Tree.IsBought && base.CanPurchase;
    public override TalentPrice UnlockPrice => new(talentPointsCost, moneyCost);

    public int GetTierLevel() => Parent is WorkbenchNodeData above ? above.GetTierLevel() + 1 : 0;

    public void Equip() => WorkbenchTreeData.Grant(parameters);

    protected override void AddOneLvl()
    {
        DataManager.get.db.WorkbenchesTiers.AddWorkbenchTierLvl(Tree.workbenchID, GetTierLevel());
        Equip();
    }
}
