using Clipcaster.Engine.Animation;
using Clipcaster.Engine.Rendering;

namespace Clipcaster.Game.Characters;

/// <summary>Lets a character dissolve and appear, with all it wears and holds.</summary>
public sealed class PlayerVisibility : Component
{
    public const float DefaultTimeVanish = 0.4f;

    /// <summary>Seconds in which somebody makes way for a camera, which is on its way already.</summary>
    const float TimeToClearView = 0.2f;

    readonly RepeatedTask fade;
    readonly WaitForObjectVanish waiter = new();
    readonly List<ModelRenderer> things = new(8);
    readonly List<Skeleton> bodies = new(1);
    float prevVanish = -1;
    float veil;
    Action? whenFaded;

    public PlayerVisibility() => fade = new(this, Fade());

    /// <summary>How far the character has dissolved: 0 is fully there, 1 is gone.</summary>
    public float vanish { get; set; }

    /// <summary>Hides the character from the picture without changing how far they have dissolved.</summary>
    public bool IsVeiled { get; set; }

    public bool IsFading => fade.IsRunning;

    /// <summary>Dissolves or appears. A second call before the end takes over, and both call back at its end.</summary>
    public void Vanish(bool isHide, Action? onComplete = null)
    {
        waiter.Begin(this, DefaultTimeVanish, isHide);
        whenFaded = fade.IsRunning ? whenFaded + onComplete : onComplete;
        if (!fade.IsRunning)
            fade.Start();
    }

    /// <summary>Applies the present state to everything that the body has put on since.</summary>
    public void LoadRenderers() => prevVanish = -1;

    protected override void WhenEnabled() => LoadRenderers();

    protected override void EachFrame()
    {
        veil = Math.Clamp(veil + Host.Clock.RealDelta / (IsVeiled ? TimeToClearView : -DefaultTimeVanish), 0, 1);
        float gone = MathF.Max(vanish, veil);
        if (gone == prevVanish)
            return;
        prevVanish = gone;
        // Looked up each time, since the hands may have taken something up.
        bodies.Clear();
        foreach (var body in Object.GetAllInChildren(includeInactive: true, bodies))
            body.Vanish = gone;
        things.Clear();
        foreach (var thing in Object.GetAllInChildren(includeInactive: true, things))
            thing.Vanish = gone;
    }

    IEnumerable<Wait?> Fade()
    {
        yield return waiter;
        var then = whenFaded;
        whenFaded = null;
        // Stopped before the callbacks, since these may begin the next fade.
        fade.Stop();
        then?.Invoke();
    }
}
