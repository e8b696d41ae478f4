namespace Clipcaster.Game.Logic;

/// <summary>The key under which a graph knows an object. The <see cref="VisualLogicListener"/> that runs the graph binds it.</summary>
public readonly record struct BoundKey
{
    readonly string? key;

    BoundKey(string key) => this.key = key;

    public bool IsEmpty => string.IsNullOrWhiteSpace(key);

    public static implicit operator string(BoundKey bound) => bound.ToString();

    public static BoundKey Parse(string text) => new(text);

    public override string ToString() => key ?? "";
}
