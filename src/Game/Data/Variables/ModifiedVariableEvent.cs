/*
 * VariableDAO.SetVariable broadcasts this after the row has changed, so listeners already read the
 * new value.
 */
namespace Clipcaster.Game.Data;

public sealed class ModifiedVariableEvent : GameEvent<ModifiedVariableEventData>;

public sealed class ModifiedVariableEventData : GameEventData
{
    [Authored]
    public string? key;

    [Authored]
    public int value;
}
