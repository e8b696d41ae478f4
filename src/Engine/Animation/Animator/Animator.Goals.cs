using System.Numerics;
using Clipcaster.Engine.Scenes;

namespace Clipcaster.Engine.Animation;

public enum BodySide
{
    Left,
    Right,
}

/// <summary>Look and hand goals. They hold for one frame: whoever wants them sets them in each <see cref="IBodyGoals"/> call.</summary>
public sealed partial class Animator
{
    /// <summary>Metres that a body gains on its toes.</summary>
    public const float HighestOnToes = 0.03f;

    float lag;

    /// <summary>Turns head and trunk towards a point of the world; all weights run from 0 to 1.</summary>
    public void LookAt(Vector3 point, float weight, float body = 0.2f, float head = 0.8f)
    {
        TurnEyes(point);
        TurnHead(point, weight * head);
        TurnBody(point, weight * body);
    }

    /// <summary>Pupils alone, as with whoever glances at something.</summary>
    public void TurnEyes(Vector3 point) => Skeleton?.Goals.TurnEyes(point);

    public void TurnHead(Vector3 point, float weight) => Skeleton?.Goals.TurnHead(point, weight);

    public void TurnBody(Vector3 point, float weight) => Skeleton?.Goals.TurnBody(point, weight);

    /// <summary>Stands on tiptoe, or below 0 with bent knees.</summary>
    public void Rise(float metres) => Skeleton?.Goals.Rise = Math.Min(metres, HighestOnToes);

    public void SetHandGoal(BodySide side, Vector3 position, float weight = 1) => Skeleton?.Goals.SetHand(side, position, weight);

    public void SetHandRotation(BodySide side, Quaternion rotation, float weight = 1) => Skeleton?.Goals.SetHandRotation(side, rotation, weight);

    /// <summary>A point that the elbow leans towards.</summary>
    public void SetElbowHint(BodySide side, Vector3 position, float weight = 1) => Skeleton?.Goals.SetElbow(side, position, weight);

    /// <summary>Gives a body that rested unseen its present pose.</summary>
    internal void CatchUp()
    {
        if (lag <= 0 || Skeleton.OrNull() is not { } body || layers.Count == 0)
            return;
        Pose(body, lag);
    }

    void Pose(Skeleton body, float seconds)
    {
        if (Culling == CullingMode.WhenUnseen && !body.IsSeen)
        {
            lag += seconds;
            return;
        }
        lag = 0;
        ReadPose();
        controller?.Posture?.Apply(pose);
        body.Goals.Clear();
        var components = Object.Components;
        for (int i = 0; i < components.Count; i++)
            if (components[i] is IBodyGoals goals && components[i].IsActive)
                goals.WhenPosing(this);
        body.Take(pose, seconds);
    }
}
