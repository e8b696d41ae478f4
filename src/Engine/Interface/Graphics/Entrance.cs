using System.Numerics;
using Clipcaster.Engine.Assets;

namespace Clipcaster.Engine.Interface;

public enum EntranceKind
{
    /// <summary>Rises a little while it appears.</summary>
    Panel,

    /// <summary>Grows into place and overshoots its full size a little.</summary>
    Popup,

    /// <summary>Slides in from the left.</summary>
    Toast,
    Fade,
}

/// <summary>Brings an object in when it is shown, and takes it out again.</summary>
public sealed class Entrance : AreaPart, IAnimated
{
    float time;
    bool leaving;
    Action? done;

    [Authored]
    public EntranceKind Kind { get; set; }

    /// <summary>Whether it starts by itself each time the object is shown.</summary>
    [Authored]
    public bool PlaysWhenShown { get; set; } = true;

    public bool IsMoving { get; private set; }

    float Duration =>
        leaving ? Theme.PanelOutTime
        : Kind == EntranceKind.Popup ? Theme.PopupTime
        : Kind == EntranceKind.Toast ? Theme.ToastTime
        : Theme.PanelInTime;

    public void Play() => Start(leave: false, null);

    /// <summary>Takes it out, then hides the object and calls <paramref name="whenGone"/>.</summary>
    public void Leave(Action? whenGone = null) => Start(leave: true, whenGone);

    protected override void WhenEnabled()
    {
        base.WhenEnabled();
        if (PlaysWhenShown)
            Play();
    }

    protected override void WhenDisabled()
    {
        base.WhenDisabled();
        Pose(1);
        IsMoving = false;
    }

    bool IAnimated.Animate(float seconds)
    {
        if (!IsMoving)
            return false;
        time += seconds;
        float share = Math.Clamp(time / Duration, 0, 1);
        Pose(leaving ? 1 - share : share);
        if (share < 1)
            return true;
        IsMoving = false;
        if (leaving)
        {
            Object.SetActive(false);
            if (done is { } call)
                Host.Guard(call, this);
        }
        return IsMoving;
    }

    void Start(bool leave, Action? whenGone)
    {
        (leaving, done, time, IsMoving) = (leave, whenGone, 0, true);
        Pose(leave ? 1 : 0);
        Host.Get<InterfaceStage>().Animate(this);
    }

    /// <summary>0 is gone, 1 is in place.</summary>
    void Pose(float share)
    {
        Object.GetOrAdd<CanvasGroup>().Alpha = MathF.Min(1, share * 1.5f);
        if (Kind == EntranceKind.Fade)
            return;
        float eased = 1 - MathF.Pow(1 - share, 3);
        if (Kind == EntranceKind.Popup)
        {
            // Passes its full size by a hundredth on the way.
            float grown = 0.94f + 0.06f * eased + 0.015f * MathF.Sin(share * MathF.PI) * share;
            Object.LocalScale = share >= 1 ? Vector3.One : new Vector3(grown, grown, 1);
        }
        else
            Object.LocalPosition = Kind == EntranceKind.Toast ? new Vector3(-48 * (1 - eased), 0, 0) : new Vector3(0, 24 * (1 - eased), 0);
    }
}
