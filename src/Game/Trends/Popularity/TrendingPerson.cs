using Clipcaster.Game.Npcs;

namespace Clipcaster.Game.Trends;

/// <summary>One of the town's people or a guest, as trends and photos see them.</summary>
/// <param name="IsHere">In the player's scene; the town's people also exist while they are elsewhere.</param>
readonly record struct TrendingPerson(ClipcasterID Id, TrendName Trend, SceneObject Body, bool IsHere)
{
    public static IEnumerable<TrendingPerson> All()
    {
        var npcs = NPCManager.get;
        foreach (var person in npcs.StoryNPCs.Concat<NPCController>(npcs.talentNPC.Present))
            yield return new(person.ClipcasterId, person.trend, person.Object, IsHere: !person.CharBase.IsHiding);
    }
}
