using System.Numerics;
using Clipcaster.Engine.Assets;
using Clipcaster.Engine.Scenes;

namespace Clipcaster.Engine.Cameras;

/// <summary>
/// A way to look at the scene. The one whose object was activated last steers the real camera, which glides over
/// to it. Its pose comes from the stages on its object; without any, it looks from where the object stands.
/// </summary>
public class VirtualCamera : Component
{
    /// <summary>Metres above the ground on which a person stands: where cameras look unless told otherwise.</summary>
    public const float ChestHeight = 1.1f;

    /// <summary>What of its target no wall may hide.</summary>
    static readonly Vector3 chest = new(0, ChestHeight, 0);

    readonly List<CameraStage> stages = [];
    readonly WallGuard guard = new();
    long updated = -1;

    /// <summary>Degrees from the bottom to the top of a wide picture.</summary>
    [Authored]
    public float FieldOfView { get; set; } = 40;

    /// <summary>What the body stage goes with.</summary>
    [Authored]
    public SceneObject? Follow { get; set; }

    /// <summary>What the aim stage turns to.</summary>
    [Authored]
    public SceneObject? LookAt { get; set; }

    /// <summary>A camera of a higher priority stays in charge when others are activated.</summary>
    [Authored]
    public int Priority { get; set; }

    /// <summary>Seconds in which the real camera glides here; negative for the usual time.</summary>
    [Authored]
    public float BlendTime { get; set; } = -1;

    /// <summary>Comes closer to its target rather than look through a wall or from inside one.</summary>
    [Authored]
    public bool AvoidsWalls { get; set; } = true;

    /// <summary>What stands between it and its target fades.</summary>
    [Authored]
    public bool ClearsView { get; set; } = true;

    /// <summary>Metres before it in which smaller things fade too, though they hide only the ground.</summary>
    [Authored]
    public float Foreground { get; set; } = 0.5f;

    /// <summary>
    /// Degrees around the vertical axis in which "up" steers, however the camera swings; without it, where the camera looks.
    /// </summary>
    [Authored]
    public float? SteeringYaw { get; set; }

    /// <summary>The pose of the last frame.</summary>
    public CameraPose Pose { get; private set; }

    /// <summary>The number of its last activation, counted over all cameras: the latest one has the highest.</summary>
    internal long Turn { get; private set; }

    /// <summary>Whether the next pose should stand at once instead of gliding there.</summary>
    protected internal bool IsFresh { get; set; } = true;

    /// <summary>Moves with one object and turns to another. Counts as a new beginning for gliding stages.</summary>
    public void SetTargets(SceneObject? follow, SceneObject? lookAt)
    {
        (Follow, LookAt) = (follow, lookAt);
        IsFresh = true;
    }

    protected override void WhenEnabled()
    {
        IsFresh = true;
        Turn = Host.Get<CameraDirectory>().Add(this);
    }

    protected override void WhenDisabled() => Host.Get<CameraDirectory>().Remove(this);

    /// <summary>Where the camera would like to be before the stages on its object have their say.</summary>
    protected virtual void Begin(ref CameraPose pose, float delta) { }

    /// <summary>How many metres from its target it could stand on the way to this place, before the first wall.</summary>
    protected internal float RoomTowards(SceneObject target, Vector3 place)
    {
        var way = place - target.Position - chest;
        return guard.RoomTowards(target.Position + chest, way, Vector3.Normalize(Vector3.Cross(way, Vector3.UnitY)), Vector3.UnitY);
    }

    internal CameraPose Update(LayerMask visible)
    {
        if (updated == Host.Clock.Frame && !IsFresh)
            return Pose;
        updated = Host.Clock.Frame;
        float delta = IsFresh ? -1 : Host.Clock.Delta;
        var pose = new CameraPose(Object.Position, Object.Rotation, FieldOfView);
        Begin(ref pose, delta);
        stages.Clear();
        var components = Object.Components;
        for (int i = 0; i < components.Count; i++)
            if (components[i] is CameraStage { IsDestroyed: false } stage)
                stages.Add(stage);
        for (var kind = CameraStageKind.Body; kind <= CameraStageKind.Finish; kind++)
            foreach (var stage in stages)
                if (stage.Kind == kind && stage.IsValid)
                    stage.Apply(ref pose, delta);
        (Object.Position, Object.Rotation) = (pose.Position, pose.Rotation);
        if (AvoidsWalls && (LookAt.OrNull() ?? Follow.OrNull()) is { } target)
            pose.Position = guard.Clear(target.Position + chest, pose, visible, delta);
        IsFresh = false;
        return Pose = pose;
    }
}
