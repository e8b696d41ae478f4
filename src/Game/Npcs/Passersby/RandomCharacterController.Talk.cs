using Clipcaster.Game.Characters;
using Clipcaster.Game.Dialogues;
using Clipcaster.Game.Input;
using Clipcaster.Game.Logic;
using Clipcaster.Game.Missions;
using Clipcaster.Game.Trends;
using Clipcaster.Game.Ui;
using Clipcaster.Game.Videos;
using Clipcaster.Game.World;

namespace Clipcaster.Game.Npcs;

/// <summary>Stopping for the player, answering, and being worth a picture.</summary>
public sealed partial class RandomCharacterController
{
    DialogueGraph? ForcedDialogue;

    /// <summary>The mission that sends the player here, whose sign they wear.</summary>
    MissionLogic? errand;
    bool isHeard;
    UIWorldTooltipsBase? trendIcon;

    /// <summary>Raised when they go on after the player has left them.</summary>
    public event Action? onReactiveWalk;

    public bool IsInteracting => Patience.IsWaiting;

    DialogueGraph? Dialogue => ForcedDialogue ?? SceneManager.get.sceneConfig.OrNull()?.dialogueRandomNPC;

    /// <summary>The action behind "Talk". Made once, since it is offered by everybody who passes.</summary>
    public Action Talk => field ??= OnInteractionTalk;

    public bool HasSomethingToSay => Dialogue != null;

    /// <summary>Whether the person has nothing to say that anybody would come for.</summary>
    public bool HasOnlySmallTalk => ForcedDialogue == null;

    /// <summary>Whether the person sits. Then their seat offers the talk, beside the free places on it.</summary>
    bool IsOnSeat => (charBase.currentPositionAnchor ?? charBase.desiredPositionAnchor).OrNull()?.Get<InteractiveContextual>() != null;

    InteractiveMultipleContextualCustom Offers => field ??= Get<InteractiveMultipleContextualCustom>()!;
    Patience Patience => field ??= new(this, () => false);
    NPCMarker Marker => field ??= new(Object);

    /// <summary>Gives them something of their own to say, and a sign that tells so.</summary>
    public void SetForcedDialogue(DialogueGraph? dialogue, bool onlyEmptyHands, MissionLogic? mission = null)
    {
        (ForcedDialogue, errand, isHeard) = (dialogue, mission, false);
        InitInteractions(onlyEmptyHands);
    }

    /// <summary>Makes them the person of the day, with a sign.</summary>
    public void SetTrendName(TrendName trend)
    {
        SetTrendNamesAndScreenplays([trend], []);
        var icon = UIManager.get.WorldTooltips?.GetWorldIcon(Object.Id, Object.Position);
        icon?.Position.OnlyInView = true;
        icon?.SetTooltipIcon(Object, IconsManager.get.iconTrendTooltip, autoHide: false);
        trendIcon = icon;
    }

    public void SetTrendNamesAndScreenplays(IEnumerable<TrendName> trends, IEnumerable<Screenplay> screenplays)
    {
        var interest = Get<InterestObject>()!;
        (interest.trends, interest.screenplays, interest.Enabled) = ([.. trends], [.. screenplays], true);
    }

    public void OnInteractionTalk()
    {
        isHeard = true;
        ShowSign();
        // One who sits stays seated.
        if (charBase is not { isAnchored: true, currentPositionAnchor.anchorPosition: not null })
        {
            Hold();
            life.Stop();
            charBase.RestorePositionAnchorImmediate();
            agent.ResetTarget();
        }
        GameStateDialogue.LaunchDialogue(Dialogue ?? Manager.DefaultDialogue, ClipcasterID.None, body: charBase, applyTalk: true);
    }

    protected override void WhenCreated()
    {
        Get<InterestObject>()!.Enabled = false;
        Offers.Entered += OnInteractionEnter;
        Offers.Exited += Patience.PlayerLeft;
    }

    protected override void WhenEnabled() => ShowSign();

    protected override void WhenDisabled()
    {
        Marker.Show(null);
        trendIcon.OrNull()?.Hide();
    }

    void InitInteractions(bool onlyEmptyHands)
    {
        var (key, talk) = (InputManager.inputs.Walking.InteractionSouth, NPCTexts.Talk.key);
        if (Dialogue == null)
            Offers.RemoveListener(key);
        else
            Offers.AddListener(key, () => IsOnSeat || (onlyEmptyHands && PlayerManager.get.EquippedItem != null) ? null : talk, Talk);
        ShowSign();
        Get<InteractiveSpot>()!.IsMarked = !HasOnlySmallTalk;
    }

    void ShowSign()
    {
        Marker.Show(
            HasOnlySmallTalk || isHeard ? null
            : errand == null ? NPCTooltipIcon.Meet
            : NPCTooltipIcon.Mission
        );
        if (Marker.Shown is UIWorldTooltipsQuest sign && MissionManager.get.GetOpenMissionByName(errand!.Name) is { } open)
            sign.Show(open);
    }

    /// <summary>One who walks stops for a player who stands and looks at them; nobody stops for one who hurries past.</summary>
    void OnInteractionEnter()
    {
        var player = PlayerManager.get.ThirdPersonCharacter!;
        if (
            !agent.hasTarget
            || player.GetForwardAmount > 0.6f
            || ThirdPersonCharacter.Angle(player.Object.Forward, Object.Position - player.Object.Position) > 60
        )
            return;
        life.Stop();
        Hold();
        Get<Attention>()!.Face(player.Object);
    }

    void Hold() => Patience.Wait(Patience.OfStrangers, ReactiveWalking);

    void ReactiveWalking()
    {
        if (IsStreetRandom && !life.IsRunning)
            GoOn(fromPlace: false);
        onReactiveWalk?.Invoke();
    }
}
