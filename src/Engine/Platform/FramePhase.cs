namespace Clipcaster.Engine.Platform;

/// <summary>The steps of one frame, in their order. Engine services hook into them.</summary>
public enum FramePhase
{
    /// <summary>Raw device events become actions and pointer events.</summary>
    Input,

    /// <summary>Runs zero or more times a frame, each a fiftieth of a second of game time.</summary>
    Fixed,
    Update,

    /// <summary>Frame tasks resume here, right after the updates.</summary>
    Tasks,
    Animation,
    LateUpdate,
    Layout,
    Draw,
    EndOfFrame,
}
