namespace Clipcaster.Game.World;

/// <summary>Gives out the least entry first. Which of several equal ones that is depends on how they came in, and is the same every time.</summary>
/// <param name="capacity">How many entries fit before it takes more room.</param>
public sealed class PriorityQueue<T>(int capacity = 0)
    where T : IComparable<T>
{
    readonly List<T> heap = new(capacity);

    public int Count => heap.Count;

    public void Clear() => heap.Clear();

    public void Enqueue(T item)
    {
        heap.Add(item);
        int child = heap.Count - 1;
        while (child > 0)
        {
            int parent = (child - 1) / 2;
            if (heap[child].CompareTo(heap[parent]) >= 0)
                break;
            Swap(child, parent);
            child = parent;
        }
    }

    public T Dequeue()
    {
        var first = heap[0];
        heap[0] = heap[^1];
        heap.RemoveAt(heap.Count - 1);
        for (int parent = 0, child = 1; child < heap.Count; parent = child, child = 2 * parent + 1)
        {
            if (child + 1 < heap.Count && heap[child + 1].CompareTo(heap[child]) < 0)
                child++;
            if (heap[parent].CompareTo(heap[child]) <= 0)
                break;
            Swap(parent, child);
        }
        return first;
    }

    void Swap(int a, int b) => (heap[a], heap[b]) = (heap[b], heap[a]);
}
