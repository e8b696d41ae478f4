using Clipcaster.Engine.Interface;
using Clipcaster.Game.Characters;
using Clipcaster.Game.Npcs;

namespace Clipcaster.Game.Dialogues;

/// <summary>One line as the talking screen shows it.</summary>
public sealed record Speech(string Text)
{
    public ClipcasterID Speaker { get; init; }

    /// <summary>In place of the speaker's own.</summary>
    public string? Name { get; init; }

    /// <inheritdoc cref="Name"/>
    public Sprite? Portrait { get; init; }

    public CharacterBase? Body { get; init; }

    public DialogueEmotion? Emotion { get; init; }

    /// <summary>What the camera looks at meanwhile, in place of those who talk.</summary>
    public SceneObject? Subject { get; init; }

    /// <summary>It counts as read as soon as it stands complete, since answers follow.</summary>
    public bool IsQuestion { get; init; }
}
