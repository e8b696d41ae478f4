using Clipcaster.Engine.Assets;
using Clipcaster.Game.Channels;
using Clipcaster.Game.Core;
using Clipcaster.Game.Items;

namespace Clipcaster.Game.Data;

public sealed class DroneDataManager
{
    public string DroneName => DataManager.get.saveGame?.drone_name ?? "";
}
