using Clipcaster.Game.Npcs;

namespace Clipcaster.Game.Dialogues;

/// <summary>A few lines that one character says in passing.</summary>
public sealed class UITalkingPopupData
{
    [Authored]
    public ClipcasterID speaker { get; set; }

    [Authored]
    public List<LocaleKey> lines { get; set; } = [];
}
