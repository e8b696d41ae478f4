using Clipcaster.Game.Core;

namespace Clipcaster.Game.FreeRoam;

/// <summary>The player can only watch.</summary>
public sealed class GameStateNoControl : GameStateBase
{
    public override void OnEnterImpl() { }

    public override void OnUpdateImpl() { }

    public override void OnExitImpl() { }
}
