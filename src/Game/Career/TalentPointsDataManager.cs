/*
 * Reads the talent points straight from the save game and keeps no copy, so a change there shows
 * at the next call.
 */
using Clipcaster.Engine.Scenes;
using Clipcaster.Game.Data;

namespace Clipcaster.Game.Career;

/// <summary>The points that buy talents.</summary>
public sealed class TalentPointsDataManager
{
    public void Init()
    {
        // Without a save game the pattern does not match and nothing happens; a factor of 0 or -2
        // becomes 1, while 0.5 stays.
        if (DataManager.get.saveGame is { current_talent_points_factor: <= 0 } row)
            row.current_talent_points_factor = 1;
    }

    public float GetTalentPoints() => DataManager.get.OrNull()?.saveGame?.current_talent_points ?? 0;
}
