using Clipcaster.Engine.Interface;

namespace Clipcaster.Game.Ui;

/// <summary>
/// Pictures that were taken when first asked for. Only so many are kept, since over the days a player sees thousands; what nobody has
/// asked for in a long time is taken anew.
/// </summary>
/// <param name="most">More than one screen shows.</param>
public sealed class RecentPictures<TKey>(int most) : IDisposable
    where TKey : notnull
{
    readonly Dictionary<TKey, LinkedListNode<(TKey Key, Sprite? Picture)>> kept = [];
    readonly LinkedList<(TKey Key, Sprite? Picture)> order = [];

    /// <summary>Whether it was taken already; some things have no picture.</summary>
    public bool TryGet(TKey key, out Sprite? picture)
    {
        if (!kept.TryGetValue(key, out var found))
        {
            picture = null;
            return false;
        }
        picture = found.Value.Picture;
        order.Remove(found);
        order.AddLast(found);
        return true;
    }

    public void Add(TKey key, Sprite? picture)
    {
        if (kept.Count == most)
        {
            // Left to the garbage, since a screen may still show it.
            kept.Remove(order.First!.Value.Key);
            order.RemoveFirst();
        }
        kept[key] = order.AddLast((key, picture));
    }

    public void Dispose()
    {
        foreach (var (_, picture) in order)
            picture?.Destroy();
    }
}
