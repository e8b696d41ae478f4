/*
 * Opens and shuts a door through the animator's "activate" flag, which is also where its state is
 * read back. Entering the trigger leads to Swing, at once or, where the player must run, through a
 * task that checks the speed each frame. When the player leaves, that task stops and the door
 * shuts.
 */
using Clipcaster.Engine.Animation;
using Clipcaster.Engine.Physics;
using Clipcaster.Engine.Rendering;
using Clipcaster.Game.Characters;
using Clipcaster.Game.Npcs;

namespace Clipcaster.Game.World;

/// <summary>A door that opens for the player, and for others who mean to go through it, while they stand in its trigger.</summary>
public sealed class AnimationColliderTrigger : Component
{
    const float Running = 0.4f;

    [Authored]
    Animator myAnimationController = null!;

    /// <summary>Sounds whenever it opens or closes; empty for none.</summary>
    [Authored]
    SoundName audioName;

    /// <summary>The player must come at it with some speed.</summary>
    [Authored]
    bool activateWhenRunning;

    [Authored]
    bool onlyOpenForPlayerAndRoomate;

    [Authored]
    PlayerSoundManager? playerSoundManager;

    List<ModelRenderer> renderers = [];
    WalkPoint? doorWP;
    bool isPlayerInTrigger;
    FrameTask? speedCheck;

    public bool IsOpen => myAnimationController.GetBool("activate");

    /// <summary>
    /// False without renderers or a main camera, and then nobody but the player makes the door open
    /// by entering.
    /// </summary>
    bool IsVisible
    {
        get
        {
            foreach (var renderer in renderers)
                if (Camera.Main?.Sees(renderer.Bounds) == true)
                    return true;
            return false;
        }
    }

    public void Activate(bool activate) => myAnimationController.SetBool("activate", activate);

    /// <summary>
    /// Silent until the controller is initialized. Without an authored sound manager it looks for
    /// one on this object and keeps it.
    /// </summary>
    public void PlayAudio()
    {
        if (QuorelController.Instance.OrNull() is { IsInitialized: true } && !audioName.IsEmpty)
            (playerSoundManager ??= Get<PlayerSoundManager>())?.playSound(audioName);
    }

    protected override void WhenStarted()
    {
        renderers = Object.GetAllInChildren<ModelRenderer>();
        doorWP = Object.GetInParents<WalkPoint>();
    }

    protected override void WhenTriggerEntered(Collider other)
    {
        if (other.Object.Tag == Tags.Player)
        {
            isPlayerInTrigger = true;
            if (activateWhenRunning)
                speedCheck = Run(OpenOnceRunning());
            else
                Swing(open: true);
        }
        else if (other.Object.Tag == Tags.NPC && OpensFor(other.Object) && IsVisible)
            Swing(open: true);
    }

    protected override void WhenTriggerLeft(Collider other)
    {
        if (other.Object.Tag == Tags.Player)
        {
            isPlayerInTrigger = false;
            // Otherwise the task would go on, and a player who ran elsewhere later would open the
            // door.
            speedCheck?.Stop();
        }
        // Others who leave do not shut the door on a player still inside.
        if (!isPlayerInTrigger && other.Object.Tag is Tags.Player or Tags.NPC)
            Swing(open: false);
    }

    bool OpensFor(SceneObject person)
    {
        var named = person.Get<StoryNPCController>();
        if (onlyOpenForPlayerAndRoomate)
            return named != null && named.clipcasterID == DataManager.get.saveGame.home_companion;
        // A passer-by must be bound for this door: the names of both walk points have to match,
        // and without doorWP it stays shut to them.
        if (person.Get<RandomCharacterController>() is { } passerby)
            return doorWP != null && passerby.finalWalkpoint?.Name == doorWP.Name;
        return named != null;
    }

    IEnumerator<Wait?> OpenOnceRunning()
    {
        // Ends without opening once the player's character is gone. A forward amount of exactly
        // 0.4 is not enough.
        while (PlayerManager.get.ThirdPersonCharacter.OrNull() is { } mover)
        {
            if (mover.GetForwardAmount > Running)
            {
                Swing(open: true);
                yield break;
            }
            yield return null;
        }
    }

    /// <summary>A door that stays as it is makes no sound, as when somebody walks past it.</summary>
    void Swing(bool open)
    {
        if (open == IsOpen)
            return;
        Activate(open);
        PlayAudio();
    }
}
