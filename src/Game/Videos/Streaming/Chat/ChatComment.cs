using Clipcaster.Engine.Input;

namespace Clipcaster.Game.Videos;

/// <summary>One line of a stream's chat, and what it asks of the player.</summary>
public sealed record ChatComment(StreamingChatLog Row, int donation)
{
    /// <summary>The key of its text; a blank line has none.</summary>
    public string Words { get; init; } = "";

    /// <summary>The key that the line asks for; null for a line that lets the player breathe.</summary>
    public InputAction? Asks { get; init; }

    public int Lane { get; init; }
    public bool IsOfPattern { get; init; }

    /// <summary>A blank line, which only keeps two real ones apart.</summary>
    public bool IsBlank { get; init; }

    public bool IsResponded { get; set; }
}
