using System.Numerics;
using Clipcaster.Engine.Navigation;
using Clipcaster.Game.Characters;
using Clipcaster.Game.Input;
using Clipcaster.Game.World;

namespace Clipcaster.Game.FreeRoam;

/// <summary>The morning: the player stretches, sits up, and gets out of bed. Whoever cannot wait for that hurries by walking off or pressing on.</summary>
public sealed class GameStateWakeUp : GameStateBase
{
    const string Sleeping = "Sleep",
        Waking = "WakeUp";

    /// <summary>Seconds after which one sits and has seen enough of the morning.</summary>
    const float Stretching = 2.1f;

    /// <summary>Seconds in which the legs come out of the bed, and metres a second to its edge.</summary>
    const float SwingOut = 0.5f,
        Scooting = 1.2f;

    /// <summary>Metres from the edge of the bed down to the floor, for one who sits there.</summary>
    const float SeatHeight = 0.46f;

    /// <summary>Metres from the sleeper at which the floor may begin.</summary>
    const float Nearest = 0.5f,
        Farthest = 1.3f,
        Apart = 0.1f;

    /// <summary>Metres to a second sleeper.</summary>
    const float BesideSleeper = 0.6f;

    const float Hurry = 3;

    (Vector3 Position, Quaternion Rotation)? sleptIn;
    (Vector3 Position, Quaternion Rotation) bed;
    Vector3 floor;
    ShortWay? way;
    bool hurries;

    /// <summary>Lets the next visit begin in this bed, with the side on which the player got in as the first choice.</summary>
    public static void BeginIn(PositionAnchor bed)
    {
        var state = GameStateManager.get.GetGameState<GameStateWakeUp>(FreeRoamStates.WakeUp)!;
        (state.sleptIn, state.floor) = ((bed.GetPosition(), bed.GetRotation()), bed.StartPosition);
        GameStateManager.get.SetInitialGameState(FreeRoamStates.WakeUp);
    }

    public override void OnEnterImpl()
    {
        hurries = false;
        bed = sleptIn.GetValueOrDefault();
        bool slept = sleptIn != null;
        sleptIn = null;
        if (!slept || PlayerManager.get.CharacterBase is not { } body || FindFloor() is not { } place)
        {
            GameStateManager.get.ChangeGameState(FreeRoamStates.Idle);
            return;
        }
        floor = place;
        GameStateIdleBase.FollowPlayer();
        InputManager.get.EnableActionMap(InputManager.inputs.Walking);
        way = new(body);
        Run(GetUp(body));
    }

    public override void OnUpdateImpl()
    {
        var keys = InputManager.inputs.Walking;
        hurries |= keys.Move.Vector.Length() > 0.5f || keys.InteractionSouth.IsPressed;
    }

    public override void OnExitImpl()
    {
        way?.Stop();
        if (way == null || PlayerManager.get.CharacterBase is not { animator: { } animator } body)
            return;
        way = null;
        animator.Speed = 1;
        if (animator.IsPlaying(CharacterBase.animGrounded))
            return;
        // Called away, as by somebody who speaks.
        (body.Object.Position, body.Object.Rotation) = (floor, Aside);
        animator.Play(CharacterBase.animGrounded);
    }

    Quaternion Aside => SceneObject.TurnAlong((floor - bed.Position) with { Y = 0 }) ?? bed.Rotation;

    IEnumerator<Wait?> GetUp(CharacterBase body)
    {
        // A body that could not walk from the start would never get ready.
        while (!body.Initialized)
            yield return null;
        var animator = body.animator!;
        PlayerManager.get.DisableWalking();
        PlayerManager.get.Interactor!.Enabled = false;
        (body.Object.Position, body.Object.Rotation) = bed;
        animator.Play(Sleeping);
        while (UILoading.IsActive)
            yield return null;
        animator.CrossFade(Waking, SwingOut / 2);
        for (float left = Stretching; left > 0; left -= GameHost.Current.Clock.Delta * animator.Speed)
        {
            animator.Speed = hurries ? Hurry : 1;
            yield return null;
        }
        var edge = floor - Vector3.Transform(Vector3.UnitZ, Aside) * PositionAnchor.BeforeSeat;
        edge.Y = bed.Position.Y - SeatHeight;
        float seconds = MathF.Max(SwingOut, Vector3.Distance(edge, bed.Position) / Scooting);
        animator.CrossFade(PositionAnchor.Sitting, seconds);
        yield return way!.Glide(body.Object, edge, Aside, seconds / animator.Speed);
        yield return way.Play(animator, "StandUp", body.Object, floor, hurries: true);
        GameStateManager.get.ChangeGameState(FreeRoamStates.Idle);
    }

    /// <summary>The floor beside the bed from which one gets to where the player was in the evening; none if furniture leaves no room.</summary>
    Vector3? FindFloor()
    {
        var right = Vector3.Transform(-Vector3.UnitX, bed.Rotation);
        float side = Vector3.Dot(floor - bed.Position, right) < 0 ? -1 : 1;
        var places = GameHost.Current.Scenes.FindAll<PositionAnchor>();
        foreach (var aside in new[] { right * side, right * -side })
        {
            // Nobody climbs over whoever still sleeps there.
            if (places.Exists(place => place.IsOccupied && Vector3.Distance(place.GetPosition(), bed.Position + aside * BesideSleeper) < BesideSleeper / 2))
                continue;
            for (float metres = Nearest; metres < Farthest; metres += Apart)
                if (
                    NavigationWorld.SamplePosition((bed.Position + aside * metres) with { Y = floor.Y }, Apart, out var ground)
                    && NavigationWorld.FindPath(floor, ground.Position).Corners is [.., var end]
                    && Vector3.Distance(end, ground.Position) < Apart
                )
                    return ground.Position;
        }
        return null;
    }
}
