using System.Numerics;
using Clipcaster.Game.Characters;
using Clipcaster.Game.Dialogues;
using Clipcaster.Game.Input;
using Clipcaster.Game.Trends;

namespace Clipcaster.Game.Npcs;

/// <summary>What only the town's people do with the player: they leave their routine for a while, can be followed, and kiss.</summary>
public sealed partial class StoryNPCController
{
    /// <summary>Once for each time that the player comes near, since the hints ask in every frame.</summary>
    LocaleKey? followOffer;

    /// <summary>They have already stopped on this way for the player, who has not gone away since.</summary>
    bool hasWaited;

    /// <summary>How they leave their seat to the player, while both are at home.</summary>
    public Action? GetUp { get; set; }

    /// <summary>Whether they are on their feet and nothing else needs them.</summary>
    bool CanTurnToPlayer => !Walk.IsLocked && !CharBase.IsOnOrMovingToAnchor;

    /// <summary>On their way they have no time for what belongs to the place that they head to.</summary>
    protected override DialogueGraph? RoutineDialogue => (Walk.IsBusy() ? Walk.GetDefaultCalendar() : Walk.GetActiveCalendar())?.Dialogue;

    protected override LocaleKey? SecondOffer =>
        Row.relation_level >= SocialRelationLevel.Mate && PlayerManager.get.EquippedItem == null ? NPCTexts.Kiss : base.SecondOffer;

    public void Kiss() => Approach(() => GameStateKiss.Begin(clipcasterID));

    protected override void AddOffers()
    {
        base.AddOffers();
        var keys = InputManager.inputs.Walking;
        Offers.AddListener(keys.InteractionEast, () => GetUp != null && CharBase.isAnchored ? NPCTexts.AskForSeat.key : null, () => GetUp?.Invoke());
        Offers.AddListener(keys.InteractionNorth, () => followOffer?.key, Follow);
        Offers.Entered += () =>
            followOffer =
                !Row.IsKnown || !Gates.SocivaApp.IsSet ? null
                : SocivaFollowerDAO.IsFollowing(clipcasterID) ? NPCTexts.Unfollow
                : NPCTexts.Follow;
    }

    protected override void TakeSecondOffer()
    {
        if (PlayerManager.get.EquippedItem == null)
            Kiss();
        else
            base.TakeSecondOffer();
    }

    protected override void WhenHeld()
    {
        bool turns = CanTurnToPlayer;
        Walk.LockStoryNPC(Object.Id, 0);
        if (turns)
            LookAtPlayer();
    }

    /// <summary>
    /// Nobody whom a sign points out walks off through a door from a player who comes running, nor from one who was sent to
    /// them and has just come. Once on each way is enough for one who only goes the same way.
    /// </summary>
    protected override void WaitForPlayer()
    {
        const float Near = 3,
            NearWhenSought = 14,
            Towards = 0.7f;
        bool isSought = Get<World.InteractiveSpot>()!.IsSought;
        float near = isSought ? NearWhenSought : Near;
        // Between two places there is no player for a moment.
        if (PlayerManager.get.ThirdPersonCharacter.OrNull() is not { } runner)
            return;
        var player = runner.Object;
        var way = (Object.Position - player.Position) with { Y = 0 };
        float distance = way.Length();
        hasWaited &= distance < 2 * near && Walk.IsFollowingPath();
        bool comes = runner.GetForwardAmount > 0.1f && Vector3.Dot(player.Forward, way) > Towards * distance;
        // Whoever only comes in, or crosses the room, can still be found here.
        bool leaves = isSought && Walk.HasPlayerJustCome && Walk.GetSceneOfDestination() != World.SceneManager.get.currentScene;
        if (hasWaited || !(comes || leaves) || distance > near || !CanTurnToPlayer || !Walk.IsFollowingPath())
            return;
        hasWaited = true;
        Hold();
        if (!isSought)
            InteractionExit();
    }

    protected override void WhenReleased()
    {
        Walk.UnlockStoryNPC(Object.Id, restorePosition: false);
        if (!Walk.IsFollowingPath() || Walk.IsLocked)
            Walk.Resume();
    }

    void Follow()
    {
        SocivaFollowerDAO.ToggleFollowing(clipcasterID);
        GameStateManager.get.ChangeGameState(SocivaStates.App);
    }
}
