namespace Clipcaster.Game.FreeRoam;

/// <summary>The hub of play: on foot, hands free.</summary>
public sealed class GameStateIdle : GameStateIdleBase;
