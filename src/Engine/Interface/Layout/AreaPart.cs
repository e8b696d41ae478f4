using Clipcaster.Engine.Scenes;

namespace Clipcaster.Engine.Interface;

/// <summary>A component that works on the rectangle of its object.</summary>
public abstract class AreaPart : Component
{
    Area? area;

    /// <summary>The rectangle; an object without one gets one that fills its parent.</summary>
    public Area Area => area ??= AreaOf(Object);

    internal static Area AreaOf(SceneObject item)
    {
        if (item.Get<Area>() is { } found)
            return found;
        var made = item.Add<Area>();
        made.Anchor = Anchor.Fill;
        return made;
    }

    protected override void WhenEnabled() => PartsChanged();

    protected override void WhenDisabled() => PartsChanged();

    void PartsChanged()
    {
        Area.seenStructure = -1;
        Host.Scenes.Changes++;
    }
}
