namespace Clipcaster.Game.Characters;

public enum EWalkSpeed
{
    Walking = 0,
    Running = 1,
}
