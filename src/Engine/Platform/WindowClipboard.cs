using Raylib_cs;

namespace Clipcaster.Engine.Platform;

/// <summary>The system's clipboard, shared with other programs.</summary>
sealed class WindowClipboard : Clipboard
{
    public override string Text
    {
        // There is no text when a picture was copied, or nothing.
        get => Raylib.GetClipboardText_() ?? "";
        set => Raylib.SetClipboardText(value);
    }
}
