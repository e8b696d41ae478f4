namespace Clipcaster.Game.Core;

/// <summary>The tags by which a trigger or a seat recognises who has come.</summary>
public static class Tags
{
    public const string Player = "Player";
    public const string NPC = "NPC";

    public static string? FindProblem(string tag) => KnownNames.Missing("tag", tag, [Player, NPC]);
}
