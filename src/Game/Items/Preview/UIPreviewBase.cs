using System.Numerics;
using Clipcaster.Engine.Interface;
using Clipcaster.Engine.Rendering;
using Clipcaster.Game.Input;
using SkiaSharp;

namespace Clipcaster.Game.Items;

/// <summary>
/// Shows a model on a turntable within a screen. It turns slowly by itself, and as the player wishes by stick, keys or
/// dragging. The table stands far below the town, where a camera of its own sees nothing else.
/// </summary>
public abstract class UIPreviewBase : Component, IDrag
{
    const string Layer = Layers.ItemPreview;
    const float Easing = 4;
    const float IdleSpeed = 24;
    const float DegreesPerPixel = 0.6f;
    const float StickThreshold = 0.4f;

    static readonly Vector3 place = new(0, -300, 0);
    static readonly Vector3 viewpoint = Vector3.Normalize(new Vector3(0, 0.3f, 1));

    SceneObject? rig;
    SceneObject pivot = null!;
    SceneObject holder = null!;
    bool limitRot;
    bool isDragged;
    float side;

    /// <summary>What the camera must take in, in metres: across, at the widest turn, and in height.</summary>
    Vector2 needed;

    [Authored]
    WorldView rawImage = null!;

    /// <summary>The turn that a push of the stick aims at, in degrees; the model makes four times that in a second.</summary>
    [Authored]
    float speed = 45;

    /// <summary>How far it tilts, and how far a thing without a back turns to either side.</summary>
    [Authored]
    float maxAngle = 35;

    public Camera prevCamera { get; private set; } = null!;

    /// <summary>How far the model is turned, in degrees.</summary>
    public float Turn { get; private set; }
    public float Tilt { get; private set; }

    /// <summary>What the model is put under.</summary>
    protected SceneObject Holder
    {
        get
        {
            if (!rig.Exists())
                BuildRig();
            return holder;
        }
    }

    protected virtual bool HearsPlayer => true;

    public void Show(bool visible)
    {
        rawImage.Enabled = visible;
        rig.OrNull()?.SetActive(visible);
    }

    public void DragStarted(PointerEvent pointer) => isDragged = true;

    public void Dragged(PointerEvent pointer)
    {
        Turn += pointer.Delta.X * DegreesPerPixel;
        if (limitRot)
            side = Turn = Math.Clamp(Turn, -maxAngle, maxAngle);
    }

    public void DragEnded(PointerEvent pointer) => isDragged = false;

    /// <summary>Centres what was put under the <see cref="Holder"/> and fits the camera to it.</summary>
    /// <param name="bounds">Of the model, as the holder sees it.</param>
    /// <param name="lean">Degrees by which it leans towards the viewer.</param>
    /// <param name="onlyFront">It is never seen from behind.</param>
    protected void Present(SceneObject model, Bounds bounds, float lean, bool onlyFront)
    {
        model.LocalPosition -= bounds.Centre;
        holder.LocalRotation = Quaternion.CreateFromAxisAngle(Vector3.UnitX, float.DegreesToRadians(lean));
        needed = new Vector2(new Vector2(bounds.Size.X, bounds.Size.Z).Length(), 2 * 0.5575f * MathF.Max(bounds.Longest * 1.05f, 0.0125f));
        (limitRot, side, Tilt, Turn) = (onlyFront, -maxAngle / 2, 0, onlyFront ? 0 : -45);
        Pose();
        Show(true);
    }

    protected override void WhenEnabled() => Show(rig.Exists() && holder.Children.Count > 0);

    protected override void WhenDisabled() => rig.OrNull()?.SetActive(false);

    protected override void WhenDestroyed() => rig.OrNull()?.Destroy();

    protected override void EachFrame()
    {
        if (!rawImage.Enabled)
            return;
        var stick = HearsPlayer ? InputManager.inputs.UI.Orbit.Vector : default;
        float step = MathF.Min(1, Host.Clock.RealDelta * Easing);
        bool looksFromAbove = InputManager.get.ControllerActive && stick.Y < -StickThreshold;
        Tilt = float.Lerp(Tilt, looksFromAbove ? maxAngle * MathF.Min(-stick.Y, 1) : 0, step);
        if (limitRot)
        {
            side = stick.X == 0 ? side : MathF.Sign(stick.X) * maxAngle;
            Turn = float.Lerp(Turn, side, step);
        }
        else if (stick.X != 0)
            Turn += stick.X * speed * step;
        else if (!isDragged)
            Turn += IdleSpeed * Host.Clock.RealDelta;
        Pose();
    }

    void Pose()
    {
        pivot.LocalRotation =
            Quaternion.CreateFromAxisAngle(Vector3.UnitX, float.DegreesToRadians(Tilt))
            * Quaternion.CreateFromAxisAngle(Vector3.UnitY, float.DegreesToRadians(Turn));
        // The picture changes its shape with the text beside it.
        var picture = rawImage.Get<Area>()!.Extent;
        prevCamera.OrthographicHeight = MathF.Max(needed.Y, picture.X > 0 ? needed.X * picture.Y / picture.X : 0);
    }

    void BuildRig()
    {
        rig = new SceneObject("Item preview") { Position = place };
        pivot = new SceneObject("Pivot", rig);
        holder = new SceneObject("Holder", pivot) { Layer = Layer };
        var eye = new SceneObject("Camera", rig) { LocalPosition = viewpoint * 8 };
        eye.LookAt(place);
        prevCamera = eye.Add<Camera>();
        prevCamera.Order = int.MinValue;
        prevCamera.Far = 16;
        prevCamera.Layers = LayerMask.Of(Layer);
        prevCamera.Background = SKColors.Transparent;
        prevCamera.Look = Host.Assets.Load<EnvironmentLook>("ItemStudio");
        rawImage.Camera = prevCamera;
    }
}
