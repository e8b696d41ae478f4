using Clipcaster.Engine.Platform;

namespace Clipcaster.Engine.Assets;

/// <summary>Names an asset of a class without loading it, so that the content check can follow the name. The default names none.</summary>
public readonly record struct AssetName<T> : IChecked
    where T : class
{
    readonly string? name;

    public AssetName(string? name) => this.name = name == "" ? null : name;

    public bool IsEmpty => name == null;

    public static implicit operator string(AssetName<T> asset) => asset.ToString();

    public static implicit operator AssetName<T>(string? name) => new(name);

    public static AssetName<T> Parse(string text) => new(text);

    public string? FindProblem()
    {
        var assets = GameHost.Current.Assets;
        return name == null || assets.Has(assets.WithPrefix(name, typeof(T)), typeof(T))
            ? null
            : assets.WhyMissing(assets.WithPrefix(name, typeof(T)), typeof(T));
    }

    public override string ToString() => name ?? "";
}
