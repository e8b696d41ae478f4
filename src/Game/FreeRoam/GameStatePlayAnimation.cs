using Clipcaster.Engine.Assets;
using Clipcaster.Game.Core;

namespace Clipcaster.Game.FreeRoam;

/// <summary>Lets the player do one thing to its end, then goes on to the next state.</summary>
public sealed class GameStatePlayAnimation : GameStateBase
{
    /// <summary>Empty for free roam.</summary>
    [Authored]
    string NextGameState = "";

    public override void OnEnterImpl() => GameStateManager.get.ChangeGameState(string.IsNullOrWhiteSpace(NextGameState) ? "GameStateIdle" : NextGameState);

    public override void OnUpdateImpl() { }

    public override void OnExitImpl() { }
}
