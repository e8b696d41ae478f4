using Clipcaster.Engine.Scenes;

namespace Clipcaster.Game.FreeRoam;

/// <summary>What the player sees of money, time and missions while roaming freely.</summary>
public sealed class UIHUD : Component
{
    public void ShowUnequipItem(bool show) { }
}
