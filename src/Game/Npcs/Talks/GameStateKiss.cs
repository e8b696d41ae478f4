/*
 * Plays a kiss, or a refused try, as a game state of its own. Begin stores the partner and
 * switches to the state; entering it locks the character, frames the camera and starts Kiss. Kiss
 * decides the outcome, sends the partner round an obstacle if need be, leaves the movement to
 * Perform and then returns to free roam. A timer forces the same return if that takes too long,
 * and OnExitImpl releases input, camera and character on either way out.
 */
using System.Numerics;
using Clipcaster.Engine.Animation;
using Clipcaster.Engine.Assets;
using Clipcaster.Engine.Navigation;
using Clipcaster.Game.Characters;
using Clipcaster.Game.Dialogues;
using Clipcaster.Game.FreeRoam;
using Clipcaster.Game.Input;
using Clipcaster.Game.Ui;

namespace Clipcaster.Game.Npcs;

/// <summary>The player kisses their partner. On a day without any luck, one who has not married them turns away.</summary>
public sealed class GameStateKiss : GameStateBase
{
    public static readonly StateName State = new("GameStateKiss");

    const float TIME_IN_STATE = 20,
        Fade = 0.2f;

    /// <summary>Metres between the two, from which leaning brings the faces together.</summary>
    const float Distance = 0.5f;

    /// <summary>Metres by which one mouth may stay higher than the other: a tilted head makes up for them.</summary>
    const float Tilted = 0.03f;

    /// <summary>How much each looks at the other's mouth, over the length of the kiss.</summary>
    [Authored]
    Curve _lookAtWeightCurve = new();

    [Authored]
    AnimationDefinition _animPlayerPositiveKiss = new(),
        _animPlayerNegativeKiss = new(),
        _animClipcasterPositiveKiss = new(),
        _animClipcasterNegativeKiss = new();

    ClipcasterID ClipcasterId;
    StoryNPCController? _npc;
    TwoShotCamera? camera;

    /// <summary>Shows the two from the side.</summary>
    [Authored]
    Template view = null!;

    public static void Begin(ClipcasterID partner)
    {
        // The partner has to be set before the state changes, because OnEnterImpl looks the
        // character up by it.
        GameStateManager.get.GetGameState<GameStateKiss>(State)!.ClipcasterId = partner;
        GameStateManager.get.ChangeGameState(State);
    }

    public override void OnEnterImpl()
    {
        // Comes before the lookup, since OnExitImpl restores the inputs even when no character was
        // found.
        InputManager.get.PauseInputs();
        _npc = NPCManager.get.GetStoryNPCByID(ClipcasterId);
        if (_npc == null)
        {
            GameStateManager.get.ChangeGameState(FreeRoamStates.Idle);
            return;
        }
        // The hash code identifies this state as holder of the lock; ForceMoveNPC and
        // ReturnToPlayer are given the same one.
        _npc.LockStoryNPC(GetHashCode(), 0);
        UIManager.get.HideHUD();
        camera = view.Instantiate<TwoShotCamera>()!;
        camera.Frame(PlayerManager.get.CharacterBase!, _npc.CharBase);
        Run(Kiss(PlayerManager.get.CharacterBase!, _npc.CharBase));
        // Kiss waits for callbacks from turning and walking. Should one never come, this ends the
        // state after 20 seconds, so the inputs don't stay paused.
        After(
            TIME_IN_STATE,
            () =>
            {
                Log.Error("GameStateKiss: ChangeGameState by Time");
                GameStateManager.get.ChangeGameState(FreeRoamStates.Idle);
            }
        );
    }

    public override void OnExitImpl()
    {
        InputManager.get.RestoreInputs();
        camera.OrNull()?.Object.Destroy();
        if (_npc == null)
            return;
        // Perform clears these targets itself, but a kiss cut short by the timer would leave both
        // heads drawn to a mouth.
        foreach (var body in (CharacterBase?[])[PlayerManager.get.CharacterBase, _npc.CharBase])
            body.OrNull()?.ikControl?.SetKissTarget(null, 0);
        _npc.CharBase.EnableWalking(tired: false, Fade, resumeMovement: true);
        _npc.ReturnToPlayer(GetHashCode());
    }

    /// <summary>The kiss itself, or the try, between two who stand face to face.</summary>
    public IEnumerator<Wait?> Perform(CharacterBase player, CharacterBase partner, bool isReady)
    {
        var (own, theirs) = isReady ? (_animPlayerPositiveKiss, _animClipcasterPositiveKiss) : (_animPlayerNegativeKiss, _animClipcasterNegativeKiss);
        player.DisableWalking(disableNavMesh: false);
        partner.DisableWalking(disableNavMesh: false);
        var (a, b) = (player.Object.Position, partner.Object.Position);
        var towards = NPCInteractor.GetDesiredRotation(a, b);
        // Half of Distance, 0.25 m, towards the partner. With the player at 0 and the partner at 1
        // m, they step to 0.25 and 0.75.
        var half = Vector3.Transform(Vector3.UnitZ, towards) * Distance / 2;
        ShortWay way = new(player),
            theirWay = new(partner);
        if (isReady)
        {
            // Only the partner's step is waited for, so that the two move at the same time.
            way.Step(player.animator!, player.Object, (a + b) / 2 - half, towards);
            yield return theirWay.Step(partner.animator!, partner.Object, (a + b) / 2 + half, partner.Object.Rotation);
        }
        else
            player.Object.TurnTo(towards, Fade);
        player.animator!.CrossFade(own.animation, Fade);
        partner.animator!.CrossFade(theirs.animation, Fade);

        // Positive if the partner's mouth is the higher one. The curve's value at half time serves
        // as divisor below, so that rising or stooping is complete in the middle of the kiss; it
        // must not be zero.
        float taller = partner.hooksManager!.mouth.Position.Y - player.hooksManager!.mouth.Position.Y,
            most = _lookAtWeightCurve.Evaluate(0.5f);
        for (float played = 0; played < own.Duration; played += GameHost.Current.Clock.Delta)
        {
            // A refused try keeps the weight at 0, so neither leans in nor changes height.
            float weight = isReady ? _lookAtWeightCurve.Evaluate(played / own.Duration) : 0;
            // The two heights complement each other. If HighestOnToes were 0.1 and the partner 0.2
            // m taller, the player would rise 0.1 and the partner stoop 0.07, with the tilt
            // covering the last 0.03.
            player.ikControl!.SetKissTarget(partner.hooksManager.mouth, weight, Rise(taller) * weight / most);
            partner.ikControl!.SetKissTarget(player.hooksManager.mouth, weight, Rise(-taller) * weight / most);
            yield return null;
        }
        player.ikControl?.SetKissTarget(null, 0);
        partner.ikControl?.SetKissTarget(null, 0);
        if (!isReady)
            yield break;
        // Both return to the places they had before stepping together, which a refused try never
        // left.
        way.Step(player.animator, player.Object, a, player.Object.Rotation);
        yield return theirWay.Step(partner.animator, partner.Object, b, partner.Object.Rotation);
    }

    /// <summary>Where the other comes to stand before the player if something lies between them, such as a counter or a chair.</summary>
    static Vector3? WayRound(Vector3 player, Vector3 partner)
    {
        const float Apart = 0.8f,
            Longest = 9;
        // Null also comes back when no place qualifies, and Kiss treats both cases alike: the
        // partner stays put.
        if (NavigationWorld.IsClear(player, partner))
            return null;
        (Vector3 Place, float Length)? nearest = null;
        // Tries eight places in a circle around the player, 45 degrees apart.
        for (int degrees = 0; degrees < 360; degrees += 45)
        {
            var place = player + Vector3.Transform(Vector3.UnitZ, ValueText.Turn(0, degrees, 0)) * Apart;
            // The place must be in clear reach of the player, and the partner must be able to walk
            // all the way there.
            if (!NavigationWorld.IsClear(player, place) || NavigationWorld.FindPath(partner, place) is not { Status: NavPathStatus.Complete } path)
                continue;
            float length = 0;
            for (int i = 1; i < path.Corners.Count; i++)
                length += Vector3.Distance(path.Corners[i - 1], path.Corners[i]);
            // The first candidate is measured against Longest, so a walk of 9 m or more is
            // refused; of equal walks the earlier one stays.
            if (length < (nearest?.Length ?? Longest))
                nearest = (place, length);
        }
        return nearest?.Place;
    }

    /// <summary>How much somebody rises to one who is taller by so much, or stoops to one who is shorter.</summary>
    static float Rise(float othersAdvantage) =>
        othersAdvantage > 0 ? MathF.Min(othersAdvantage, Animator.HighestOnToes) : MathF.Min(0, othersAdvantage + Animator.HighestOnToes + Tilted);

    IEnumerator<Wait?> Kiss(CharacterBase player, CharacterBase partner)
    {
        yield return Wait.Callback(faces => _npc!.LookAtPlayer(faces));
        var level = _npc!.GetRelationLevel();
        // Married partners always agree, a Mate only with luck above 0.5, so exactly 0.5 is
        // refused, as is every other level.
        bool isReady = level == SocialRelationLevel.Married || (level == SocialRelationLevel.Mate && DataManager.get.saveGame.luck > 0.5f);
        Log.Info($"{ClipcasterId} is ready for kiss: {isReady}");
        if (isReady && WayRound(player.Object.Position, partner.Object.Position) is { } place)
        {
            var towards = NPCInteractor.GetDesiredRotation(place, player.Object.Position);
            yield return Wait.Callback(there => _npc.ForceMoveNPC(GetHashCode(), place, towards, there));
            // The partner now stands elsewhere, so the shot has to be framed anew.
            camera.OrNull()?.Frame(player, partner);
        }

        yield return Run(Perform(player, partner, isReady));
        // A refused try uses up no daily or weekly limit and earns no points.
        if (isReady)
            _npc.Row.ApplySocialInteraction(SocialInteraction.Kiss);
        GameStateManager.get.ChangeGameState(FreeRoamStates.Idle);
    }
}
