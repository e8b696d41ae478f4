using System.Numerics;
using Clipcaster.Engine.Animation;
using Clipcaster.Engine.Graphs;
using Clipcaster.Game.Characters;
using Clipcaster.Game.FreeRoam;
using Clipcaster.Game.Items;
using Clipcaster.Game.Logic;
using Clipcaster.Game.Npcs;
using Clipcaster.Game.World;

namespace Clipcaster.Game.Dialogues;

/// <summary>A direction of a scene. The scene goes on when it is carried out, unless the player has left it by then.</summary>
public abstract class HeartSceneNode : WaitingNode
{
    protected static GameStateHeartScene Stage => GameStateHeartScene.Instance;
    protected static CharacterBase Player => PlayerManager.get.CharacterBase!;

    public sealed override void Execute()
    {
        if (States.IsInHeartScene)
            Stage.Run(Direct());

        IEnumerator<Wait?> Direct()
        {
            // A direction that fails is logged, and the scene still comes to its end.
            yield return Stage.Run(Play());
            GoOn();
        }
    }

    protected abstract IEnumerator<Wait?> Play();

    protected override string? FindProblem() => Needs(Graph is HeartSceneGraph, "a heart scene around it");
}

/// <summary>The camera finds its view, and the two talk.</summary>
public sealed class MomentNode : HeartSceneNode
{
    readonly InPort<DialogueGraph> dialogue = new();

    [Authored]
    HeartSceneShot shot;

    /// <summary>In place of a shot: where the camera stands and what it looks at. All stay turned as the scene has placed them.</summary>
    [Authored]
    Vector3? from;

    [Authored]
    Vector3 towards;

    /// <summary>Seconds that the camera takes; none make it a cut.</summary>
    [Authored]
    float glide = 0.9f;

    protected override IEnumerator<Wait?> Play()
    {
        if (from is { } place)
            Stage.Camera.Look(place, towards, glide);
        else if (Stage.Actor(ClipcasterID.None) is { } partner)
            Stage.Camera.Frame(shot, Player, partner, glide);
        yield return Wait.Seconds(glide * 0.7f);
        if (dialogue.Value is not { } talk)
            yield break;
        (talk.focus, talk.isPosed) = (from == null && shot == HeartSceneShot.Two, from != null);
        yield return Wait.Callback(over => GameStateDialogue.LaunchDialogue(talk, Stage.Partner, whenOver: over));
    }
}

/// <summary>A part of the scene's set appears, or rolls to another place, and the scene waits some seconds for it.</summary>
public sealed class CueNode : HeartSceneNode
{
    [Authored]
    ObjectName prop;

    /// <summary>In the set's own coordinates.</summary>
    [Authored]
    Vector3? to;

    [Authored]
    float seconds;

    [Authored]
    Ease ease = Ease.OutCubic;

    /// <summary>The scene goes on while it moves.</summary>
    [Authored]
    bool meanwhile;

    protected override IEnumerator<Wait?> Play()
    {
        var thing = Stage.Prop(prop);
        thing.SetActive(true);
        if (to is { } goal)
            Tween.Value(thing, () => thing.LocalPosition, Move, goal, seconds).Eased(ease);
        if (!meanwhile)
            yield return Wait.Seconds(seconds);

        void Move(Vector3 place)
        {
            thing.LocalPosition = place;
            thing.Get<PositionAnchor>()?.Occupant?.Position = thing.Position;
        }
    }
}

/// <summary>Somebody shows an emotion or dances for a while, without a word. Nobody means the partner.</summary>
public sealed class PerformNode : HeartSceneNode
{
    [Authored]
    List<ClipcasterID> who = [ClipcasterID.None];

    [Authored]
    DialogueEmotion? emotion;

    [Authored]
    DanceID dance;

    [Authored]
    float seconds = 2;

    protected override IEnumerator<Wait?> Play()
    {
        foreach (var body in who.Select(Stage.Actor).OfType<CharacterBase>())
            if (Data.db.Dances.GetByID(dance) is { } steps && emotion == null)
                body.PlayDance(steps, seconds);
            else
                body.PlayEmotion(emotion, seconds, 0, null);
        yield return Wait.Seconds(seconds + 0.1f);
    }
}

/// <summary>One of the town's people walks to a spot of the place; nobody means the partner. They can come from out of sight, and go there.</summary>
public sealed class StepNode : HeartSceneNode
{
    [Authored]
    ClipcasterID who;

    [Authored]
    Vector3 to;

    /// <summary>Where one who is not in sight appears; without it, where they vanished.</summary>
    [Authored]
    Vector3? from;

    /// <summary>Where they look when they are there; without it, at the player.</summary>
    [Authored]
    Vector3? towards;

    [Authored]
    bool andVanish;

    protected override IEnumerator<Wait?> Play()
    {
        var npc = Stage.Actor(who)!.Get<StoryNPCController>()!;
        if (from is { } start)
            npc.WarpToPosition(start, NPCInteractor.GetDesiredRotation(start, to));
        npc.ShowNPC(immediately: false);
        var facing = andVanish
            ? NPCInteractor.GetDesiredRotation(npc.Object.Position, to)
            : NPCInteractor.GetDesiredRotation(to, towards ?? Player.Object.Position);
        yield return Wait.Callback(arrived => npc.ForceMoveNPC(Stage.GetHashCode(), to, facing, arrived));
        if (andVanish)
            yield return Wait.Callback(gone => npc.HideNPC(immediately: false, gone));
    }
}

/// <summary>
/// The two take places of the set, each a <see cref="PositionAnchor"/> with its pose. These may lie where nobody can walk,
/// and a <see cref="CueNode"/> that moves one carries its occupant along. Whoever is given none gets up from the one they have.
/// </summary>
public sealed class PlacesNode : HeartSceneNode
{
    [Authored]
    ObjectName you,
        partner;

    protected override IEnumerator<Wait?> Play()
    {
        int moving = 2;
        Send(Player, you.Name);
        Send(Stage.Actor(ClipcasterID.None)!, partner.Name);
        yield return Wait.Until(() => moving == 0);

        void Send(CharacterBase body, string? place)
        {
            if (place == null)
                body.RestoreFromPositionAnchor(() => moving--);
            else
                body.MoveToPositionAnchor(Stage.Prop(place).Get<PositionAnchor>(), () => moving--);
        }
    }
}

/// <summary>A drone flies to a spot, turns to the camera and stays there. It is the player's, unless it has a look of its own.</summary>
public sealed class FlyNode : HeartSceneNode
{
    /// <summary>Seconds after which the scene goes on without its having arrived.</summary>
    const float LongestFlight = 5;

    [Authored]
    ItemID? look;

    /// <summary>Where somebody else's drone comes from, the first time that it flies.</summary>
    [Authored]
    Vector3 from;

    [Authored]
    Vector3 to;

    /// <summary>Brings it down among the faces, where a close shot has it in the picture.</summary>
    [Authored]
    float? height;

    protected override IEnumerator<Wait?> Play()
    {
        if ((look is null ? Data.drone.GetDrone() : Stage.ExtraDrone(look, from)) is not { } drone)
            yield break;
        var clock = GameHost.Current.Clock;
        double end = clock.Time + LongestFlight;
        bool arrived = false;
        drone.SetTarget(to, Quaternion.Identity, () => arrived = true, height);
        yield return Wait.Until(() => arrived || clock.Time >= end);
    }
}

/// <summary>The player is given a garment and wears it at once. A cut to another view right after it hides the change.</summary>
public sealed class WearNode : HeartSceneNode
{
    [Authored]
    WornItem garment;

    protected override IEnumerator<Wait?> Play()
    {
        var body = PlayerManager.get.PlayerCustomizer!;
        if (!Data.inventory.HasItem(garment.Item, InventorySpace.CurrentDressing))
            Data.db.Inventory.AddItem(garment.Item, space: InventorySpace.CurrentDressing, variant: garment.Variant);
        Wardrobe.PutOn(body, garment.Item, garment.Variant);
        body.SaveCurrentCustom(deletePreviousClothes: false);
        yield break;
    }
}

/// <summary>The two kiss.</summary>
public sealed class KissNode : HeartSceneNode
{
    protected override IEnumerator<Wait?> Play()
    {
        var partner = Stage.Actor(ClipcasterID.None)!;
        yield return Stage.Run(States.GetGameState<GameStateKiss>(GameStateKiss.State)!.Perform(Player, partner, isReady: true));
        Player.PlayGrounded();
        partner.PlayGrounded();
    }
}

/// <summary>The player walks freely until something resumes the scene, or the seconds are over if there are any.</summary>
public sealed class PlayerControlNode : HeartSceneNode
{
    [Authored]
    float seconds;

    protected override IEnumerator<Wait?> Play()
    {
        var timer = seconds > 0 ? Stage.After(seconds, Stage.ResumeHeartScene) : null;
        yield return Wait.Callback(Stage.GivePlayerControl);
        timer?.Stop();
    }
}

/// <summary>The camera draws back, and the scene is over.</summary>
public sealed class CurtainNode : HeartSceneNode
{
    const float Takes = 1.8f;

    /// <summary>The camera stays where it is, for a scene whose last shot is already its closing picture.</summary>
    [Authored]
    bool keepsView;

    protected override IEnumerator<Wait?> Play()
    {
        if (!keepsView && Stage.Actor(ClipcasterID.None) is { } partner)
            Stage.Camera.Frame(HeartSceneShot.Wide, Player, partner, Takes);
        yield return Wait.Seconds(Takes);
        Stage.Finish();
    }
}

/// <summary>With whom the scene is played.</summary>
public sealed class PartnerValueNode : BaseVariableNode
{
    [Output]
    ClipcasterID value => GameStateHeartScene.Instance.Partner;
}
