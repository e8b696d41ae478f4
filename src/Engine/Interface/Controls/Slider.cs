using System.Numerics;
using Clipcaster.Engine.Assets;
using Clipcaster.Engine.Input;
using Clipcaster.Engine.Scenes;

namespace Clipcaster.Engine.Interface;

/// <summary>A value between two ends that the player drags, or steps with the keys. Its bar, fill and handle follow.</summary>
public class Slider : Selectable, IDrag
{
    float minimum;
    float maximum = 1;
    float value;
    bool wholeSteps;

    [Authored]
    public AuthoredEvent<float> OnChanged { get; set; } = new();

    [Authored]
    public float Minimum
    {
        get => minimum;
        set
        {
            minimum = value;
            Value = this.value;
        }
    }

    [Authored]
    public float Maximum
    {
        get => maximum;
        set
        {
            maximum = value;
            Value = this.value;
        }
    }

    [Authored]
    public bool WholeSteps
    {
        get => wholeSteps;
        set
        {
            wholeSteps = value;
            Value = this.value;
        }
    }

    [Authored]
    public float Value
    {
        get => value;
        set => Set(value, tell: true);
    }

    /// <summary>How much one press of a key changes it; 0 for a tenth, or one whole step.</summary>
    [Authored]
    public float Step { get; set; }

    /// <summary>Whether a step beyond one end leads to the other.</summary>
    [Authored]
    public bool Wraps { get; set; }

    /// <summary>Whether it goes to where the pointer presses; off for what is stepped with arrows.</summary>
    [Authored]
    public bool FollowsPointer { get; set; } = true;

    /// <summary>Shows the value; the nearest bar below if not said.</summary>
    [Authored]
    public Bar? Bar { get; set; }

    /// <summary>Stretched from the start to the value.</summary>
    [Authored]
    public Area? Fill { get; set; }

    /// <summary>Moved to the value.</summary>
    [Authored]
    public Area? Handle { get; set; }

    /// <summary>The value as a share of the way from minimum to maximum.</summary>
    public float Share
    {
        get => maximum > minimum ? (value - minimum) / (maximum - minimum) : 0;
        set => Value = minimum + value * (maximum - minimum);
    }

    public void SetSilently(float newValue) => Set(newValue, tell: false);

    public override void PointerPressed(PointerEvent pointer)
    {
        base.PointerPressed(pointer);
        if (pointer.Button == MouseButton.Left)
            Follow(pointer);
    }

    public void DragStarted(PointerEvent pointer) => Follow(pointer);

    public void Dragged(PointerEvent pointer) => Follow(pointer);

    public void DragEnded(PointerEvent pointer) { }

    public override void Moved(MoveDirection direction)
    {
        int way = direction switch
        {
            MoveDirection.Left => -1,
            MoveDirection.Right => 1,
            _ => 0,
        };
        if (way == 0 || !IsInteractable)
            base.Moved(direction);
        else
            TakeStep(way);
    }

    /// <param name="way">1 towards the maximum, -1 towards the minimum.</param>
    public void TakeStep(int way)
    {
        float step =
            Step > 0 ? Step
            : wholeSteps ? 1
            : (maximum - minimum) / 10;
        float wanted = value + way * step;
        Value =
            !Wraps ? wanted
            : wanted > maximum ? minimum
            : wanted < minimum ? maximum
            : wanted;
    }

    protected override void WhenCreated() => Set(value, tell: false);

    protected override void WhenEnabled()
    {
        base.WhenEnabled();
        Show();
    }

    void Follow(PointerEvent pointer)
    {
        if (!IsInteractable || !FollowsPointer)
            return;
        var area = (Bar.OrNull() ?? Object.GetInChildren<Bar>())?.Area ?? Area;
        if (area.Canvas is not { } canvas || !Matrix3x2.Invert(area.Matrix, out var inverse))
            return;
        var point = Vector2.Transform(pointer.Position / canvas.Scale, inverse);
        Share = Math.Clamp(point.X / area.Width, 0, 1);
    }

    void Set(float wanted, bool tell)
    {
        // While content is read the range may come after the value.
        if (!IsAwake)
        {
            value = wanted;
            return;
        }
        wanted = maximum > minimum ? Math.Clamp(wanted, minimum, maximum) : minimum;
        if (wholeSteps)
            wanted = MathF.Round(wanted);
        if (wanted == value)
            return;
        value = wanted;
        Show();
        if (tell)
            OnChanged.Invoke(value);
    }

    void Show()
    {
        if ((Bar.OrNull() ?? Object.GetInChildren<Bar>(includeInactive: true)) is { } bar)
            bar.Value = Share;
        if (Fill.Exists())
            Fill.AnchorMax = Fill.AnchorMax with { X = Share };
        if (Handle.Exists())
            (Handle.AnchorMin, Handle.AnchorMax) = (Handle.AnchorMin with { X = Share }, Handle.AnchorMax with { X = Share });
    }
}
