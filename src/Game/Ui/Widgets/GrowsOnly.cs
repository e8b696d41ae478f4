using System.Numerics;
using Clipcaster.Engine.Interface;

namespace Clipcaster.Game.Ui;

/// <summary>Lets a panel grow for more content and then keeps it so, that what stands around it holds still while one looks through a list.</summary>
public sealed class GrowsOnly : AreaPart
{
    protected override void EachFrameLate()
    {
        if (Area.Height > Area.Minimum.Y)
            Area.Minimum = new Vector2(Area.Minimum.X, Area.Height);
    }
}
