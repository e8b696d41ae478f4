using Clipcaster.Game.Videos;

namespace Clipcaster.Game.Career;

/// <summary>What the player must know and pay to get a workbench.</summary>
public sealed class WorkbenchTreeUnlockCondition
{
    [Authored]
    Screenplay? requiredScreenplay;

    [Authored]
    int moneyCost,
        talentPointsCost;

    /// <summary>It costs nothing while this variable is set.</summary>
    [Authored]
    GlobalVars? freeWhile;

    public TalentPrice Price => freeWhile is { IsSet: true } ? default : new(talentPointsCost, moneyCost);

    public bool IsScreenplayUnlocked() => requiredScreenplay == null || DataManager.get.db.ScreenplayDiscovery.IsDiscovered(requiredScreenplay.Name);

    public string GetRequirements() => requiredScreenplay?.screenplayName.locale ?? "";

    /// <summary>Money is the larger part of a workbench's price, so its lack is named first.</summary>
    public ResultCanBuySmth CanAffortIt() => Price.HasMoney ? Price.Check() : ResultCanBuySmth.NoMoney;
}
