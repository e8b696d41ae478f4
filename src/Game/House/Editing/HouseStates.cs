namespace Clipcaster.Game.House;

/// <summary>The states of furnishing that code asks for.</summary>
public static class HouseStates
{
    public static readonly StateName Edit = new("GameStateHouseEdit");
    public static readonly StateName Furniture = new("GameStateUIHousingDecoration");
    public static readonly StateName Workbenches = new("GameStateUIHousingWorkbenches");
    public static readonly StateName FromBag = new("GameStateUIInventoryHousingSelect");
    public static readonly StateName FromStorage = new("GameStateUIInventoryStorageSelect");
    public static readonly StateName StorageUpgrade = new("GameStateUIStorageUpgrade");
    public static readonly StateName UpgradeHome = new("GameStateUIUpgradeHome");

    /// <summary>The variable that opens the catalogues: the one that lets the player leave home for the first time.</summary>
    public static readonly GlobalVars MayBuy = Gates.HomeExit;
}
