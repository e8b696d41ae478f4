namespace Clipcaster.Game.World;

public abstract class CustomCondition
{
    /// <summary>If false, the condition has to fail.</summary>
    [Authored]
    public bool Valid = true;

    public abstract bool IsValid(object[] context);
}
