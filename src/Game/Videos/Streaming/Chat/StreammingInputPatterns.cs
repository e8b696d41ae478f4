namespace Clipcaster.Game.Videos;

/// <summary>The words of <see cref="StreammingInputPatterns"/>.</summary>
public enum PatternInput
{
    Left,
    Right,
    Up,
    Down,
}

/// <summary>A sequence of inputs asked for during a stream.</summary>
public sealed class StreammingInputPatterns : DAOData<int>
{
    [Names(typeof(PatternInput))]
    public string FirstInput { get; init; } = "";

    [Names(typeof(PatternInput))]
    public string SecondInput { get; init; } = "";

    [Names(typeof(PatternInput))]
    public string ThirdInput { get; init; } = "";

    [Names(typeof(PatternInput))]
    public string ForthInput { get; init; } = "";

    [Names(typeof(PatternInput))]
    public string FifthInput { get; init; } = "";

    [Names(typeof(PatternInput))]
    public string SixthInput { get; init; } = "";

    [Names(typeof(PatternInput))]
    public string SeventhInput { get; init; } = "";

    [Names(typeof(PatternInput))]
    public string EighthInput { get; init; } = "";
}

public sealed class StreammingInputPatternsDAO(DAO db) : DAOTable<StreammingInputPatterns, int>(db, isReadOnly: true);
