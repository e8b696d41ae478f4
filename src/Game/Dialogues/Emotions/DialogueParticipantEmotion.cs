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

    /// <summary>If the character is not here, nothing happens and the callback is not called.</summary>
    public void PlayEmotion(Action? callback) =>
        (character == ClipcasterID.None ? null : CharacterBodies.Present(character))?.PlayEmotion(emotion, delay, 0, callback);
}
