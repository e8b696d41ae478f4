namespace Clipcaster.Engine.Interface;

/// <summary>The text styles of the game; <see cref="Theme"/> holds their sizes and weights.</summary>
public enum TextStyle
{
    Body,
    Display,
    Title,
    Heading,

    /// <summary>Buttons and figures.</summary>
    Value,

    /// <summary>Secondary lines, in the quieter colour.</summary>
    Caption,

    /// <summary>Chart axes, badges and key caps only.</summary>
    Small,
}

public enum FontWeight
{
    Regular,
    Medium,
    SemiBold,
    Bold,

    /// <summary>Drawn with a thin round stroke, which softens it.</summary>
    ExtraBold,
}
