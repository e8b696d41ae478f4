namespace Clipcaster.Game.House;

/// <summary>The states of furnishing, and the variables by which the first days open them.</summary>
public static class HouseStates
{
    public static readonly StateName Edit = new("GameStateHouseEdit");
    public static readonly StateName Furniture = new("GameStateUIHousingDecoration");
    public static readonly StateName Workbenches = new("GameStateUIHousingWorkbenches");
    public static readonly StateName FromBag = new("GameStateUIInventoryHousingSelect");
    public static readonly StateName FromStorage = new("GameStateUIInventoryStorageSelect");
    public static readonly StateName StorageUpgrade = new("GameStateUIStorageUpgrade");
    public static readonly StateName UpgradeHome = new("GameStateUIUpgradeHome");

    public static readonly GlobalVars MayLift = Gates.MovingFurniture;
    public static readonly GlobalVars MayBuy = Gates.HomeExit;
    public static readonly GlobalVars KnowsPoints = Gates.HomePoints;

    internal static bool IsSet(this GlobalVars variable) => DataManager.get.db.Variable.GetVariable(variable.val!) != 0;
}
