/*
 * Names the saved variables that carry the Depot's state from one step to the next: ordering a
 * room sets UnderConstruction, the nightly check swaps it for ConstructionComplete once the work
 * is finished, and cutting the ribbon clears that.
 */
namespace Clipcaster.Game.Career;

/// <summary>What the Depot tells doors, missions and conversations.</summary>
public static class DepotVariables
{
    public static readonly GlobalVars Open = new("depot_open");

    [Provides]
    public static readonly GlobalVars UnderConstruction = new("network_under_construction");

    [Provides]
    public static readonly GlobalVars ConstructionComplete = new("network_construction_complete");

    [Provides]
    public static readonly GlobalVars ClosedForWorks = new("depot_closed_for_works");

    /// <summary>
    /// Keeps last night's 0 or 1, so that only a rise is announced.
    /// </summary>
    [Provides]
    public static readonly GlobalVars LevelOffered = new("depot_level_offered");

    [Provides]
    public static readonly GlobalVars UpgradesOffered = new("depot_upgrades_offered");

    [Provides]
    public static readonly GlobalVars CrewFollowers = new("depot_crew_followers");
}
