namespace Clipcaster.Game.Career;

/// <summary>The skill trees of workbenches and their bonuses.</summary>
/// <remarks>Not built yet: it answers as in a new game.</remarks>
public sealed class WorkbenchTreesDataManager
{
    public void Init(SaveGame savegame) { }

    public void RemoveBonuses() { }
}
