using Clipcaster.Engine.Assets;
using Clipcaster.Engine.Interface;
using Clipcaster.Game.Channels;
using Clipcaster.Game.Core;
using Clipcaster.Game.Items;

namespace Clipcaster.Game.Data;

public sealed class DroneDataManager
{
    /// <summary>How the drone looks now; none while there is none.</summary>
    public Sprite? DroneIcon { get; set; }

    public string DroneName => DataManager.get.saveGame?.drone_name ?? "";
}
