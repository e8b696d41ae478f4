using Clipcaster.Game.Npcs;

namespace Clipcaster.Game.Trends;

/// <summary>One of the town's people or a guest, as trends and photos see them.</summary>
/// <param name="IsHere">In the player's scene; the town's people also exist while they are elsewhere.</param>
readonly record struct TrendingPerson(ClipcasterID Id, TrendName Trend, SceneObject Body, bool IsHere)
{
    /// <remarks>Not built yet: guests, and people who are elsewhere, wait for their controllers.</remarks>
    public static IEnumerable<TrendingPerson> All()
    {
        if (NPCManager.get.OrNull() is not { } npcs)
            yield break;
        foreach (var local in npcs.StoryNPCs)
            yield return new(local.id, DataManager.get.db.TrendData.GetByCharacter(local.id)?.trend ?? TrendName.None, local.Object, IsHere: true);
    }
}
