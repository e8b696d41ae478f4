using Clipcaster.Engine.Interface;
using Clipcaster.Game.Npcs;

namespace Clipcaster.Game.Dialogues;

/// <summary>A few lines that one character says in passing.</summary>
public sealed class UITalkingPopupData
{
    [Authored]
    public ClipcasterID speaker { get; set; }

    [Authored]
    public List<LocaleKey> lines { get; set; } = [];

    /// <summary>Takes the place of the lines for players with a gamepad, where those are about keys and mouse.</summary>
    [Authored]
    public LocaleKey? withPad { get; set; }

    /// <summary>For lines about a screen: the edge or corner of it where they hide nothing. Without one they wait for free roam.</summary>
    [Authored]
    public Anchor? place { get; set; }

    /// <summary>Tells when the lines have been overtaken by events, and are better left unsaid.</summary>
    public Func<bool>? IsStale { get; init; }
}
