using Clipcaster.Engine.Scenes;
using Clipcaster.Game.Core;

namespace Clipcaster.Game.Characters;

/// <summary>The player's body in the world.</summary>
public sealed class PlayerManager : ManagerSingleton<PlayerManager>
{
    /// <summary>What the player holds in their hands.</summary>
    public Component? EquippedItem { get; set; }

    /// <summary>Looks into the camera, or no longer.</summary>
    public void ToggleLookAtCam() { }

    /// <summary>Empties the player's hands.</summary>
    public void UnEquipItem() => EquippedItem = null;
}
