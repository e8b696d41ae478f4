using Clipcaster.Game.FreeRoam;

namespace Clipcaster.Game.Videos;

/// <summary>Work on a video that only takes time and energy.</summary>
public sealed class GameStateCreateVideoProgress : GameStateWorkProgress;
