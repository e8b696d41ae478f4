namespace Clipcaster.Game.Career;

/// <summary>Why the next level of an upgrade cannot be ordered.</summary>
public enum UpgradeObstacle
{
    None,
    BeingBuilt,
    Complete,
    Room,
    Fame,
    Money,
}
