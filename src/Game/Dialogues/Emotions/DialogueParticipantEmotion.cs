using Clipcaster.Game.Npcs;

namespace Clipcaster.Game.Dialogues;

/// <summary>One character's emotion, for a while.</summary>
public sealed class DialogueParticipantEmotion : DataAsset
{
    [Authored]
    ClipcasterID character;

    [Authored]
    DialogueEmotion emotion = null!;

    /// <summary>Seconds.</summary>
    [Authored]
    float delay = 2;

    /// <summary>Without anybody to show it, nothing happens and nobody is called back.</summary>
    public void PlayEmotion(Action? callback) =>
        (character == ClipcasterID.None ? null : CharacterBodies.Present(character))?.PlayEmotion(emotion, delay, 0, callback);
}
