using Clipcaster.Game.Npcs;

namespace Clipcaster.Game.Trends;

/// <summary>What one visit of photo mode is for.</summary>
/// <param name="Clipcasters">Who is asked into the picture, however far away they stand.</param>
public sealed record UIPhotoData(PhotoMode Mode, params ClipcasterID[] Clipcasters);
