using System.Collections;

namespace Clipcaster.Game.Core;

/// <summary>A list that puts every new element into its place, by the elements' own order. What changes later stays where it is.</summary>
public sealed class SortedList<TElement> : IList<TElement>
    where TElement : IComparable<TElement>
{
    readonly List<TElement> _innerList = [];

    public int Count => _innerList.Count;
    public bool IsReadOnly => false;

    /// <summary>An element that is set replaces the one there, and goes to its own place.</summary>
    public TElement this[int index]
    {
        get => _innerList[index];
        set
        {
            RemoveAt(index);
            Add(value);
        }
    }

    public void Add(TElement? item)
    {
        if (item is null)
            return;
        int place = _innerList.BinarySearch(item);
        _innerList.Insert(place < 0 ? ~place : place, item);
    }

    /// <summary>The place of an element that is equal in order, which need not be the same one; -1 if there is none.</summary>
    public int IndexOf(TElement? item) => item is null ? -1 : Math.Max(-1, _innerList.BinarySearch(item));

    public bool Contains(TElement item) => IndexOf(item) >= 0;

    public bool Remove(TElement item)
    {
        if (IndexOf(item) is not (>= 0 and var index))
            return false;
        RemoveAt(index);
        return true;
    }

    public void Insert(int index, TElement item) => throw new InvalidOperationException();

    public void RemoveAt(int index) => _innerList.RemoveAt(index);

    public int RemoveAll(Predicate<TElement> match) => _innerList.RemoveAll(match);

    public void Clear() => _innerList.Clear();

    public TElement? Find(Predicate<TElement> match) => _innerList.Find(match);

    public List<TElement> FindAll(Predicate<TElement> match) => _innerList.FindAll(match);

    public int FindIndex(Predicate<TElement> match) => _innerList.FindIndex(match);

    public void CopyTo(TElement[] array, int arrayIndex)
    {
        if (array is { Length: > 0 })
            _innerList.CopyTo(array, arrayIndex);
    }

    public IEnumerator<TElement> GetEnumerator() => _innerList.GetEnumerator();

    IEnumerator IEnumerable.GetEnumerator() => GetEnumerator();
}
