using Clipcaster.Engine.Scenes;

namespace Clipcaster.Game.Ui;

/// <summary>A full screen of the interface. At most one is open.</summary>
public class UIScreen : Component;
