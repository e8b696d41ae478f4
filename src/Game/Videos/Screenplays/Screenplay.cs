using Clipcaster.Engine.Interface;

namespace Clipcaster.Game.Videos;

/// <summary>The script of a kind of video. It is known by its name.</summary>
public sealed class Screenplay : DataAsset
{
    [Authored]
    public Sprite? icon;

    [Authored]
    public LocaleKey screenplayName = new();

    [Authored]
    public ScreenplayDiscoveryType discoveryType;

    /// <summary>From now on the player may choose it.</summary>
    public void Discover()
    {
        var known = DataManager.get.db.ScreenplayDiscovery;
        if (known.GetByID(Name) == null)
            known.Save(new ScreenplayDiscovery { id = Name, level = 1 });
    }
}
