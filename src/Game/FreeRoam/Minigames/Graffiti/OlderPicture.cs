using Clipcaster.Engine.Interface;
using Clipcaster.Engine.Rendering;

namespace Clipcaster.Game.FreeRoam;

/// <summary>While it is switched on, this is what somebody else has left on a wall, beneath the player's paint.</summary>
public sealed class OlderPicture : Component
{
    [Authored]
    WorldPicture wall = null!;

    [Authored]
    Drawing picture = null!;

    protected override void WhenEnabled() => wall.Beneath = picture;
}
