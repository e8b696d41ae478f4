using Clipcaster.Game.World;

namespace Clipcaster.Game.Npcs;

/// <summary>Tells the content check that somebody can be met at a walk point.</summary>
public readonly record struct Haunt(ClipcasterID Who, WalkPointName Point);
