namespace Clipcaster.Game.DevTools;

/// <summary>One thing that the testers' screen offers to change.</summary>
public sealed class CheatTemplate
{
    [Authored]
    public CheatTemplateType templateType { get; private set; }

    [Authored]
    public CheatType type { get; private set; }

    /// <summary>Whether it can be set as well as added to.</summary>
    [Authored]
    public bool showChangeButton { get; private set; } = true;
}
