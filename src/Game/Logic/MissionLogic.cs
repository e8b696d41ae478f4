using Clipcaster.Engine.Assets;
using Clipcaster.Game.World;

namespace Clipcaster.Game.Logic;

/// <summary>A mission. It is known by its name.</summary>
public sealed class MissionLogic : DataAsset
{
    /// <summary>Where the mission takes place.</summary>
    [Authored] public EMapSpot worldMapSpot;
}
