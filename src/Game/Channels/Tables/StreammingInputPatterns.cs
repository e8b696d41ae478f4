namespace Clipcaster.Game.Channels;

/// <summary>A sequence of inputs asked for during a stream.</summary>
public sealed class StreammingInputPatterns : DAOData<int>
{
    public string FirstInput { get; init; } = "";
    public string SecondInput { get; init; } = "";
    public string ThirdInput { get; init; } = "";
    public string ForthInput { get; init; } = "";
    public string FifthInput { get; init; } = "";
    public string SixthInput { get; init; } = "";
    public string SeventhInput { get; init; } = "";
    public string EighthInput { get; init; } = "";
}

public sealed class StreammingInputPatternsDAO(DAO db) : DAOTable<StreammingInputPatterns, int>(db, isReadOnly: true);
