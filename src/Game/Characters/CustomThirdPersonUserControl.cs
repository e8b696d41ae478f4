using Clipcaster.Engine.Scenes;

namespace Clipcaster.Game.Characters;

/// <summary>Walks the player's character.</summary>
public sealed class CustomThirdPersonUserControl : Component { }
