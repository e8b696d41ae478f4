namespace Clipcaster.Game.Core;

/// <summary>
/// Keeps what was made on demand and may go when the player leaves the place, such as the pictures of posts. Whatever the
/// HUD may still show afterwards, like icons, does not belong here.
/// </summary>
public sealed class MemoryTracker
{
    readonly Dictionary<int, HashSet<DataAsset>> _records = [];

    public static int Count => Records.Values.Sum(group => group.Count);

    static Dictionary<int, HashSet<DataAsset>> Records => GameHost.Current.Get<MemoryTracker>()._records;

    public static void AddRecord(int groupID, DataAsset obj)
    {
        if (!Records.TryGetValue(groupID, out var group))
            Records[groupID] = group = new(ReferenceEqualityComparer.Instance);
        group.Add(obj);
    }

    /// <summary>Destroys the objects of a group, and forgets it.</summary>
    public static void RemoveRecord(int groupID)
    {
        if (Records.Remove(groupID, out var group))
            foreach (var record in group.Where(record => record.Exists()))
                record.Destroy();
    }

    public static void ClearRecords()
    {
        foreach (int groupID in Records.Keys.ToArray())
            RemoveRecord(groupID);
    }
}
