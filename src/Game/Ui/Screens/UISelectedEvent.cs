namespace Clipcaster.Game.Ui;

public sealed class UISelectedEvent : GameEvent<UISelectedEventData>;

public sealed class UISelectedEventData : GameEventData
{
    public SceneObject? Selected;
}
