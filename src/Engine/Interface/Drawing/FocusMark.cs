using System.Numerics;
using Clipcaster.Engine.Scenes;
using SkiaSharp;

namespace Clipcaster.Engine.Interface.Drawing;

/// <summary>
/// The four viewfinder brackets around the selected control. They glide to the next one, then breathe. They show only
/// while the player steers by keys or gamepad; a pointer needs none.
/// </summary>
sealed class FocusMark(InterfaceStage stage)
{
    const float Apart = 6;
    const float Leg = 15;
    const float Breath = 1.6f;

    SKRect shown;
    SKRect from;
    SKRect to;
    float glided = 1;
    float breathed;
    Canvas? canvas;
    Area? layerTop;
    SKColor colour;

    public Selectable? Target { get; private set; }
    public bool IsVisible { get; set; }

    public void Set(Selectable? target)
    {
        if (Target == target)
            return;
        bool glides = Target.Exists() && target != null && !shown.IsEmpty;
        Target = target;
        (from, glided, breathed) = (shown, glides ? 0 : 1, 0);
    }

    public void Step(float seconds)
    {
        if (!IsVisible || !Target.Exists() || !Target.IsActive || Target.Area.canvas is not { } root || !Target.ShowsFocus || IsFadedOut(Target.Area))
        {
            Clear();
            return;
        }
        (canvas, layerTop) = (root, TopOf(Target.Area));
        to = Geometry.Map(new SKRect(0, 0, Target.Area.extent.X, Target.Area.extent.Y), Target.Area.matrix);
        colour = GroundOf(Target.Area).IsLight ? Theme.Amber : Theme.Sun;
        glided = MathF.Min(1, glided + seconds / Theme.FocusTime);
        float share = 1 - MathF.Pow(1 - glided, 3);
        var now = new SKRect(
            Mix(from.Left, to.Left, share),
            Mix(from.Top, to.Top, share),
            Mix(from.Right, to.Right, share),
            Mix(from.Bottom, to.Bottom, share)
        );
        if (glided >= 1)
            breathed += seconds;
        float wider = 1 - MathF.Cos(breathed / Breath * MathF.Tau);
        now.Inflate(Apart + wider, Apart + wider);
        if (now == shown)
            return;
        Damage();
        shown = now;
        Damage();
    }

    public void Draw(Painter painter, Area top, SKRect dirty)
    {
        if (shown.IsEmpty || top != layerTop)
            return;
        for (int i = 0; i < 4; i++)
        {
            bool right = i is 1 or 2;
            bool bottom = i >= 2;
            if (!Geometry.Touch(CornerRect(right, bottom), dirty))
                continue;
            painter.Enter(new Matrix3x2(right ? -1 : 1, 0, 0, bottom ? -1 : 1, right ? shown.Right : shown.Left, bottom ? shown.Bottom : shown.Top), default);
            painter.Bracket(Leg, 4, colour);
        }
    }

    void Clear()
    {
        if (shown.IsEmpty)
            return;
        Damage();
        shown = default;
    }

    void Damage()
    {
        if (shown.IsEmpty || canvas is not { IsRoot: true })
            return;
        for (int i = 0; i < 4; i++)
            stage.Damage(canvas, CornerRect(i % 2 == 1, i >= 2));
    }

    SKRect CornerRect(bool right, bool bottom)
    {
        float x = right ? shown.Right - Leg : shown.Left;
        float y = bottom ? shown.Bottom - Leg : shown.Top;
        return new SKRect(x - 3, y - 3, x + Leg + 3, y + Leg + 3);
    }

    static bool IsFadedOut(Area area)
    {
        for (var above = area; above != null; above = above.parent)
            if (above.fade is { Alpha: 0 })
                return true;
        return false;
    }

    static Area TopOf(Area area)
    {
        while (area.parent != null && area.layer is not { OwnOrder: true })
            area = area.parent;
        return area;
    }

    /// <summary>The ground around the control, not the control's own fill.</summary>
    static Ground GroundOf(Area area)
    {
        for (var above = area.parent; above != null; above = above.parent)
            if (above.ground is { } ground)
                return ground;
        return Theme.OnGlass;
    }

    static float Mix(float a, float b, float share) => a + (b - a) * share;
}
