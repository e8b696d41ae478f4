using Clipcaster.Game.Characters;
using Clipcaster.Game.Dialogues;
using Clipcaster.Game.FreeRoam;
using Clipcaster.Game.World;

namespace Clipcaster.Game.Npcs;

/// <summary>A cue before something begins: the player makes a gesture, or one of the town's people comes to a spot.</summary>
public sealed class HappnConfigNPC
{
    [Authored]
    ClipcasterID character;

    /// <summary>What the player does, on foot and while riding.</summary>
    [Authored]
    DialogueEmotion? emotion,
        emotionScooter,
        emotionMonocycle;

    [Authored]
    DialogueGraph? forcedDialogue;

    /// <summary>Where the other goes: to this walk point, or else to the object of this name below the one that gives the cue.</summary>
    [Authored]
    WalkPointName? walkPoint;

    [Authored]
    ObjectName anchor;

    StoryNPCController? locked;

    /// <summary>Seconds that the player's gesture takes.</summary>
    [Authored]
    public float emotionWaitTime { get; private set; }

    public void Play(SceneObject? parent, Action? onComplete)
    {
        if (character == ClipcasterID.you && PlayerManager.get.CharacterBase.OrNull() is { } player)
        {
            player.PlayEmotion(PlayerEmotion(), 0, 0, null);
            player.Run(Utils.DelayedFunction(() => onComplete?.Invoke(), emotionWaitTime));
            return;
        }

        if (character == ClipcasterID.None)
        {
            onComplete?.Invoke();
            return;
        }
        locked = NPCManager.get.GetStoryNPCByID(character) is { } npc && npc.IsInscene(SceneManager.get.currentScene) ? npc : null;
        locked?.LockStoryNPC(GetHashCode(), WalkManager.Scripted);
        locked?.SetForcedDialogue(forcedDialogue);
        if (locked != null && (walkPoint?.FindWalkPoint()?.Object ?? parent?.Find(anchor)) is { } spot)
            locked.ForceMoveNPC(GetHashCode(), spot.Position, spot.Rotation, onComplete);
        else
            onComplete?.Invoke();
    }

    public void UnlockNPC()
    {
        locked.OrNull()?.SetForcedDialogue(null);
        locked.OrNull()?.ReturnToPlayer(GetHashCode());
        locked = null;
    }

    /// <summary>The cue belongs to a screen, so the ride is the state that the player has just left.</summary>
    DialogueEmotion? PlayerEmotion() =>
        GameStateManager.get.previousState?.Name switch
        {
            var name when name == GameStateScooter.State => emotionScooter,
            var name when name == GameStateMonocycle.State => emotionMonocycle,
            _ => emotion,
        };
}
