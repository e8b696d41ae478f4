namespace Clipcaster.Game.Core;

/// <summary>Small additions to lists.</summary>
public static class Extensions
{
    /// <summary>Puts the items in a random order, in place.</summary>
    public static void Shuffle<T>(this IList<T> list) => list.Shuffle(GameHost.Current.Random);

    public static void Shuffle<T>(this IList<T> list, GameRandom random)
    {
        for (int n = list.Count; n > 1; )
        {
            int k = random.Range(0, n);
            n--;
            (list[k], list[n]) = (list[n], list[k]);
        }
    }
}
