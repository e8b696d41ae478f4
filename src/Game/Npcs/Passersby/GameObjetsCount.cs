namespace Clipcaster.Game.Npcs;

/// <summary>How often each look has been handed out, so that none comes too often.</summary>
/// <param name="threshold">By how much a look must be rarer than the one drawn to take its place.</param>
sealed class GameObjetsCount(int threshold)
{
    readonly Dictionary<RandomNPCDefinition, int> npcsCount = [];

    /// <summary>Goes round the candidates from one drawn by chance, and counts the one that it settles on.</summary>
    public RandomNPCDefinition? Choose(List<RandomNPCDefinition> candidates)
    {
        if (candidates.Count == 0)
            return null;
        int start = GameHost.Current.Random.Range(0, candidates.Count);
        var choice = candidates[start];
        for (int i = 1; i < candidates.Count; i++)
            if (candidates[(start + i) % candidates.Count] is var other && GetCount(other) < GetCount(choice) - threshold)
                choice = other;
        npcsCount[choice] = GetCount(choice) + 1;
        return choice;
    }

    int GetCount(RandomNPCDefinition look) => npcsCount.GetValueOrDefault(look);
}
