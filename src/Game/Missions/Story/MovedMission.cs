namespace Clipcaster.Game.Missions;

/// <summary>Tells the content check that something brings a mission to its next step.</summary>
/// <param name="Name">The mission's, or that of the talk of a step.</param>
public readonly record struct MovedMission(string Name)
{
    public override string ToString() => Name;
}
