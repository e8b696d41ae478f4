using Clipcaster.Engine.Assets;

namespace Clipcaster.Engine.Interface;

/// <summary>Hides whatever lies below this object in the tree and outside of its rectangle.</summary>
public sealed class Mask : AreaPart
{
    float radius;

    [Authored]
    public float Radius
    {
        get => radius;
        set
        {
            radius = value;
            Area.Redraw();
        }
    }
}
