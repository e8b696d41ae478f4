/*
 * Swells a part and lets it settle, and can turn it once around as well. Pointer, selection and
 * press events all lead to the same start, which resets the clock and registers with the stage;
 * each animation step then poses the part until its share of the time reaches 1. That last pose
 * also clears the moving flag, which ends the animation.
 */
using System.Numerics;
using Clipcaster.Engine.Assets;
using Clipcaster.Engine.Scenes;

namespace Clipcaster.Engine.Interface;

/// <summary>Has a part of a control hop when the player turns to it. Dice also roll when they are pressed.</summary>
public sealed class Hop : Component, IAnimated, IPointerEnter, ISelect, IPointerClick, ISubmit
{
    const float HopTime = 0.22f;
    const float RollTime = 0.45f;
    const float Growth = 0.16f;

    float time;
    bool moving;
    bool rolling;

    [Authored]
    public SceneObject? Part { get; set; }

    [Authored]
    public bool Rolls { get; set; }

    public void PointerEntered(PointerEvent pointer) => Start(roll: false);

    public void Selected()
    {
        // Focus that came by pointer is left out, since the pointer's entering starts a hop
        // itself.
        if (Get<Selectable>() is not { HasFocusByPointer: true })
            Start(roll: false);
    }

    public void PointerClicked(PointerEvent pointer) => Press();

    public void Submitted() => Press();

    bool IAnimated.Animate(float seconds)
    {
        if (!moving)
            return false;
        time += seconds;
        Pose(Math.Clamp(time / (rolling ? RollTime : HopTime), 0, 1));
        return moving;
    }

    /// <summary>
    /// The end pose restores scale, and rotation after a roll, so nothing stays frozen halfway.
    /// </summary>
    protected override void WhenDisabled() => Pose(1);

    void Press()
    {
        if (Rolls)
            Start(roll: true);
    }

    void Start(bool roll)
    {
        // A hop never restarts a running motion, but a roll cuts in on either. Without a
        // Selectable the part still moves.
        if ((moving && !roll) || !Part.Exists() || Get<Selectable>() is { IsInteractable: false })
            return;
        (time, moving, rolling) = (0, true, roll);
        Host.Get<InterfaceStage>().Animate(this);
    }

    void Pose(float share)
    {
        moving = share < 1;
        if (!Part.Exists())
            return;
        // The sine is 0 at both ends; halfway the scale is 1 + 0.16 * 0.85 = 1.136.
        float grown = 1 + Growth * MathF.Sin(share * MathF.PI) * (1 - 0.3f * share);
        Part.LocalScale = moving ? new Vector3(grown, grown, 1) : Vector3.One;
        // One full turn that slows down: at half time 1 - 0.125 = 0.875 of it is done.
        if (rolling)
            Part.LocalRotation = moving ? Quaternion.CreateFromAxisAngle(Vector3.UnitZ, MathF.Tau * (1 - MathF.Pow(1 - share, 3))) : Quaternion.Identity;
    }
}
