namespace Clipcaster.Engine.Assets;

/// <summary>The tag or layer that content gives an object. Which ones there are is the game's to say, so the content check hands them to it.</summary>
public readonly record struct ObjectMark(string? Tag = null, string? Layer = null);
