namespace Clipcaster.Game.Core;

/// <summary>Small additions to lists and numbers.</summary>
public static class Extensions
{
    /// <summary>Puts the items in a random order, in place.</summary>
    public static void Shuffle<T>(this IList<T> list)
    {
        for (int n = list.Count; n > 1; )
        {
            int k = GameHost.Current.Random.Range(0, n);
            n--;
            (list[k], list[n]) = (list[n], list[k]);
        }
    }

    public static Stack<T> Shuffle<T>(this Stack<T> stack)
    {
        var items = stack.ToList();
        items.Shuffle();
        stack.Clear();
        foreach (var item in items)
            stack.Push(item);
        return stack;
    }

    /// <summary>Moves a value from one range to another, past its ends too.</summary>
    public static float Remap(this float value, float from1, float to1, float from2, float to2) => (value - from1) / (to1 - from1) * (to2 - from2) + from2;
}
