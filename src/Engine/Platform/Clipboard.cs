namespace Clipcaster.Engine.Platform;

/// <summary>A text to copy and paste, known to this game alone.</summary>
public class Clipboard
{
    public virtual string Text { get; set; } = "";
}
