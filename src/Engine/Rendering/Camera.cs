using System.Numerics;
using Clipcaster.Engine.Animation;
using Clipcaster.Engine.Assets;
using Clipcaster.Engine.Scenes;
using SkiaSharp;

namespace Clipcaster.Engine.Rendering;

/// <summary>
/// Looks along its object's +Z. The enabled camera of the highest order without a <see cref="Target"/> fills the
/// window; one with a target draws into it each frame.
/// </summary>
public sealed class Camera : Component
{
    /// <summary>Width over height. No narrower picture shows less to the left and right.</summary>
    public const float Wide = 16f / 9;

    /// <summary>Degrees from the bottom to the top of a wide picture; narrower pictures show more height, not less width.</summary>
    [Authored]
    public float FieldOfView { get; set; } = 40;

    [Authored]
    public float Near { get; set; } = 0.1f;

    [Authored]
    public float Far { get; set; } = 600;

    /// <summary>Metres from the bottom to the top of a picture without perspective; 0 for the usual view.</summary>
    [Authored]
    public float OrthographicHeight { get; set; }

    [Authored]
    public int Order { get; set; }

    /// <summary>Layers this camera sees.</summary>
    [Authored]
    public LayerMask Layers { get; set; } = LayerMask.Everything;

    /// <summary>Colour behind everything, clear ones included; null for the sky.</summary>
    [Authored]
    public SKColor? Background { get; set; }

    /// <summary>Light of its own for pictures that are not of the place; null for the light of the place.</summary>
    public EnvironmentLook? Look { get; set; }

    /// <summary>What the picture is about, such as the player: still things between it and the viewer open up.</summary>
    public Vector3? Focus { get; set; }

    /// <summary>Metres before the lens in which smaller things open up too, while there is a focus.</summary>
    public float Foreground { get; set; } = 0.5f;

    public RenderTexture? Target { get; set; }

    /// <summary>The camera that fills the window, if any.</summary>
    public static Camera? Main => Platform.GameHost.Current.Get<RenderWorld>().MainCamera;

    /// <summary>Width over height of the picture.</summary>
    public float Aspect => Target is { } target ? (float)target.Width / target.Height : (float)Host.Device.Width / Math.Max(1, Host.Device.Height);

    public Matrix4x4 View => Matrix4x4.CreateLookAt(Object.Position, Object.Position + Object.Forward, Object.Up);

    public Matrix4x4 Projection
    {
        get
        {
            float aspect = Aspect;
            if (OrthographicHeight > 0)
                return Matrix4x4.CreateOrthographic(OrthographicHeight * aspect, OrthographicHeight, Near, Far);
            float half = MathF.Tan(Math.Clamp(FieldOfView, 1, 170) * MathF.PI / 360);
            if (Target == null && aspect < Wide)
                half *= Wide / aspect;
            return Matrix4x4.CreatePerspectiveFieldOfView(2 * MathF.Atan(half), aspect, Near, Far);
        }
    }

    /// <summary>Factor by which the lens changes apparent distance: 1 for the usual lens, less for a long one, 0 without perspective.</summary>
    internal float Lens => OrthographicHeight > 0 ? 0 : MathF.Tan(Math.Clamp(FieldOfView, 1, 170) * MathF.PI / 360) / 0.364f;

    /// <summary>
    /// Where a point of the world appears: x and y from 0 to 1 starting at the top left, z its distance, negative
    /// behind the camera.
    /// </summary>
    public Vector3 WorldToViewport(Vector3 point)
    {
        var seen = Vector3.Transform(point, View);
        var clip = Vector4.Transform(new Vector4(seen, 1), Projection);
        float w = MathF.Abs(clip.W) < 1e-6f ? 1e-6f : clip.W;
        return new(clip.X / w * 0.5f + 0.5f, 0.5f - clip.Y / w * 0.5f, -seen.Z);
    }

    /// <summary>Whether this body is gone from the picture, since it stands before the <see cref="Focus"/>.</summary>
    public bool SeesThroughBody(Skeleton body) =>
        SeesThrough(Gpu.Viewer.CrownOf(body.Object.World, body.Bounds), body.Shown is { Veil: > 0 } ? Gpu.Viewer.Breath : 0);

    /// <summary>The same for a body whose head ends at this place.</summary>
    /// <param name="margin">Metres that it must be higher in the picture to be seen.</param>
    public bool SeesThrough(Vector3 crown, float margin = 0)
    {
        if (Focus is not { } focus)
            return false;
        var eye = Object.Position;
        if (!Gpu.Viewer.IsBefore(crown, eye, focus) && !Gpu.Viewer.IsCutOff(crown, eye, focus, new(View * Projection), margin))
            return false;
        foreach (var body in Host.Get<RenderWorld>().Solid)
            if (Vector2.Distance(new(body.Object.Position.X, body.Object.Position.Z), new(crown.X, crown.Z)) < 0.3f)
                return false;
        return true;
    }

    /// <summary>Whether any of this box lies in the picture.</summary>
    public bool Sees(in Bounds box) => new Gpu.Frustum(View * Projection).Sees(box);

    /// <summary>The line of sight through a place of the picture, given as in <see cref="WorldToViewport"/>.</summary>
    public (Vector3 Origin, Vector3 Direction) ViewportRay(Vector2 at)
    {
        Matrix4x4.Invert(View * Projection, out var back);
        var near = Unproject(0);
        return (near, Vector3.Normalize(Unproject(1) - near));

        Vector3 Unproject(float depth)
        {
            var point = Vector4.Transform(new Vector4(at.X * 2 - 1, 1 - at.Y * 2, depth, 1), back);
            return new Vector3(point.X, point.Y, point.Z) / point.W;
        }
    }

    protected override void WhenEnabled() => Host.Get<RenderWorld>().Add(this);

    protected override void WhenDisabled() => Host.Get<RenderWorld>().Remove(this);
}
