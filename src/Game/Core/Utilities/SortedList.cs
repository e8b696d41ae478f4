using System.Collections;

namespace Clipcaster.Game.Core;

/// <summary>A list that is in ascending order after every insertion. Equal means equal in that order.</summary>
public sealed class SortedList<TElement> : IList<TElement>
    where TElement : IComparable<TElement>
{
    readonly List<TElement> _innerList = [];

    public int Count => _innerList.Count;
    public bool IsReadOnly => false;

    /// <summary>Setting takes the old element out and puts the new one where it belongs.</summary>
    public TElement this[int index]
    {
        get => _innerList[index];
        set
        {
            _innerList.RemoveAt(index);
            Add(value);
        }
    }

    public void Add(TElement? item)
    {
        if (item is null)
            return;
        int index = _innerList.BinarySearch(item);
        _innerList.Insert(index < 0 ? ~index : index, item);
    }

    public int IndexOf(TElement? item) => item is null ? -1 : Math.Max(-1, _innerList.BinarySearch(item));

    public bool Contains(TElement? item) => IndexOf(item) >= 0;

    public bool Remove(TElement? item)
    {
        int index = IndexOf(item);
        if (index >= 0)
            _innerList.RemoveAt(index);
        return index >= 0;
    }

    /// <summary>Always fails: the order decides where an element goes.</summary>
    public void Insert(int index, TElement item) => throw new InvalidOperationException();

    public void RemoveAt(int index) => _innerList.RemoveAt(index);

    public int RemoveAll(Predicate<TElement> match) => _innerList.RemoveAll(match);

    public TElement? Find(Predicate<TElement> match) => _innerList.Find(match);

    public List<TElement> FindAll(Predicate<TElement> match) => _innerList.FindAll(match);

    public int FindIndex(Predicate<TElement> match) => _innerList.FindIndex(match);

    public void Clear() => _innerList.Clear();

    public void CopyTo(TElement[] array, int arrayIndex)
    {
        if (array is { Length: > 0 })
            _innerList.CopyTo(array, arrayIndex);
    }

    public IEnumerator<TElement> GetEnumerator() => _innerList.GetEnumerator();

    IEnumerator IEnumerable.GetEnumerator() => GetEnumerator();
}
