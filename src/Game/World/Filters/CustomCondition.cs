namespace Clipcaster.Game.World;

public abstract class CustomCondition
{
    /// <summary>If false, the condition has to fail.</summary>
    [Authored]
    public bool Valid = true;

    /// <summary>The hours for which it asks, if it does.</summary>
    public virtual ShownHours? Hours => null;

    public abstract bool IsValid(object[] context);
}
