namespace Clipcaster.Game.Career;

/// <summary>The skill trees of screenplays and their bonuses.</summary>
/// <remarks>Not built yet: it answers as in a new game.</remarks>
public sealed class ScreenplayTreeDataManager
{
    public void Init(SaveGame savegame) { }

    public void RemoveBonuses() { }
}
