namespace Clipcaster.Game.World;

public abstract class CustomCondition
{
    /// <summary>False asks for the condition to fail.</summary>
    [Authored]
    public bool Valid = true;

    public abstract bool IsValid(object[] context);
}
