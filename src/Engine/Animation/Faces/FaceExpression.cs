using System.Numerics;
using Clipcaster.Engine.Assets;

namespace Clipcaster.Engine.Animation.Faces;

public enum MouthForm
{
    /// <summary>A closed line.</summary>
    Line,

    /// <summary>Open with teeth and tongue.</summary>
    Open,

    /// <summary>A small ring.</summary>
    Round,
}

/// <summary>A mood that faces can show.</summary>
[NamePrefix("face_")]
public sealed class FaceExpression : DataAsset
{
    /// <summary>How far the lids are down, left and right eye: 0 open, 1 closed; 2 is closed upwards, as in a laugh.</summary>
    [Authored]
    public Vector2 Lids { get; set; }

    /// <summary>Size of the pupils.</summary>
    [Authored]
    public float Pupils { get; set; } = 1;

    /// <summary>Where the eyes look: to the left, up.</summary>
    [Authored]
    public Vector2 Gaze { get; set; }

    /// <summary>Brows: raised, then tilted; above 0 the inner ends go up, as in sorrow.</summary>
    [Authored]
    public Vector2 Brows { get; set; }

    [Authored]
    public MouthForm Mouth { get; set; }

    /// <summary>Corners up or down, how wide, how far open.</summary>
    [Authored]
    public Vector3 MouthShape { get; set; } = new(1, 1, 1);

    /// <summary>How red the cheeks are.</summary>
    [Authored]
    public float Blush { get; set; } = 1;

    /// <summary>Beside the face: heart, drop or nothing.</summary>
    [Authored]
    public string Mark { get; set; } = "";
}
