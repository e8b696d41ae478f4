namespace Clipcaster.Game.Data;

/// <summary>
/// A row of a table. Its columns are the key and every public property that can be set,
/// in the order in which the class declares them; <see cref="NotAColumnAttribute"/> takes one out.
/// </summary>
public abstract class DAOData<TKey>
    where TKey : notnull
{
    TKey? key;

    /// <summary>The key of the row. It is given once and stays.</summary>
    public TKey id
    {
        get => key!;
        set
        {
            if (!EqualityComparer<TKey?>.Default.Equals(key, default))
                throw new ArgumentException("no puedes cambiar el id una vez establecido", "original");
            key = value;
        }
    }
}
