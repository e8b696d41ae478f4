namespace Clipcaster.Engine.Interface;

/// <summary>
/// Keeps what a player typed from being read as a tag, a placeholder, a text key or an escape of the save file. An
/// invisible mark follows each character that could begin one, and travels with the text wherever it is put.
/// <see cref="TextField"/> does this, so nobody else has to.
/// </summary>
public static class PlainText
{
    /// <summary>The word joiner: no width, no picture, no place to break a line.</summary>
    public const string Mark = "\u2060";

    public static string Of(string typed) =>
        string.Concat(AsTyped(typed).Select((letter, i) => letter is '<' or '{' or '\\' || (letter == '_' && i == 0) ? letter + Mark : letter.ToString()));

    /// <summary>Without the marks, to edit it or count its letters.</summary>
    public static string AsTyped(string text) => text.Replace(Mark, "", StringComparison.Ordinal);
}
