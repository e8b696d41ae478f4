using System.Buffers;

namespace Clipcaster.Engine.Scenes;

/// <summary>What a list holds now, to go through while callbacks change the list. The room is borrowed, so it makes no garbage.</summary>
public readonly ref struct Snapshot<T>
{
    readonly T[] room;

    public Snapshot(List<T> list)
    {
        room = ArrayPool<T>.Shared.Rent(list.Count);
        list.CopyTo(room);
        Items = room.AsSpan(0, list.Count);
    }

    public ReadOnlySpan<T> Items { get; }

    public ReadOnlySpan<T>.Enumerator GetEnumerator() => Items.GetEnumerator();

    public void Dispose() => ArrayPool<T>.Shared.Return(room, clearArray: true);
}
