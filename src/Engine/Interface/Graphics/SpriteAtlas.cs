using Clipcaster.Engine.Assets;

namespace Clipcaster.Engine.Interface;

/// <summary>A set of sprites that are asked for by name.</summary>
public sealed class SpriteAtlas : DataAsset
{
    [Authored]
    public List<Sprite> Sprites { get; set; } = [];

    /// <summary>The sprite of this name, or null.</summary>
    public Sprite? Find(string name)
    {
        foreach (var sprite in Sprites)
            if (sprite.Name == name)
                return sprite;
        return null;
    }
}
