using Clipcaster.Engine.Scenes;

namespace Clipcaster.Game.Ui.Tooltips;

/// <summary>The pool of what stands over things in the world.</summary>
public sealed class UIWorldTooltips : Component;
