using Clipcaster.Engine.Interface;

namespace Clipcaster.Game.FreeRoam;

/// <summary>On a card that comes down at the top of the HUD: hints and signs make way for it while it shows.</summary>
public sealed class UIHUDNewsCard : Component
{
    protected override void WhenEnabled() => Object.GetInParents<UIHUD>()?.NewsCard = Get<Area>();
}
