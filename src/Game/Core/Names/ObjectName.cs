namespace Clipcaster.Game.Core;

/// <summary>
/// Names an object that is looked up while the game is played. Happenings, missions and furniture add theirs to a place,
/// so the content check can only tell that some scene or template has one of this name.
/// </summary>
public readonly record struct ObjectName(string? Name) : IChecked
{
    public static implicit operator string(ObjectName name) => name.ToString();

    public static ObjectName Parse(string text) => new(text);

    public string? FindProblem() => KnownNames.Missing("object", Name, KnownNames.Current.Objects);

    public override string ToString() => Name ?? "";
}
