/*
 * Shows a particle effect in the world with one mesh instance for each living particle. EachFrame
 * moves the swarm on, and Refresh, called through the render world, copies its state into the
 * instances in drawn. Particles live in the space of the object, so they move and turn with it.
 * The render world knows the emitter only between WhenEnabled and WhenDisabled.
 */
using System.Numerics;
using Clipcaster.Engine.Assets;
using Clipcaster.Engine.Rendering;
using Clipcaster.Engine.Scenes;

namespace Clipcaster.Engine.Particles;

/// <summary>Lets a particle effect fly from its object into the world.</summary>
public sealed class ParticleEmitter : Component, IDrawn
{
    /// <summary>Metres from the eye at which a particle is gone, and has its full size: a petal before the lens would cover the picture.</summary>
    const float Gone = 0.4f,
        Whole = 1.4f;

    readonly Swarm swarm = new();
    readonly List<MeshInstance> drawn = [];

    [Authored]
    public ParticleEffect? Effect { get; set; }

    [Authored]
    public bool PlayOnEnable { get; set; } = true;

    /// <summary>Makes all particles larger or smaller.</summary>
    [Authored]
    public float SizeFactor { get; set; } = 1;

    public bool IsPlaying => !swarm.IsOver;
    public int Count => swarm.Count;

    public void Play()
    {
        // Living particles of an earlier call stay, and the burst is added to them.
        if (Effect != null)
            swarm.Play(Effect, Host.Random);
    }

    /// <summary>No new particles; the living fly on.</summary>
    public void Stop() => swarm.Stop();

    /// <summary>Removes all living particles.</summary>
    public void Clear() => swarm.Clear();

    protected override void WhenEnabled()
    {
        Host.Get<RenderWorld>().Add(this);
        if (PlayOnEnable)
            Play();
    }

    protected override void WhenDisabled()
    {
        swarm.Stop();
        swarm.Clear();
        // The instances were added to the render world one by one and must leave it the same way,
        // before the list forgets them.
        foreach (var instance in drawn)
            Host.Get<RenderWorld>().Remove(instance);
        drawn.Clear();
        Host.Get<RenderWorld>().Remove(this);
    }

    protected override void EachFrame()
    {
        if (Effect != null && IsPlaying)
            swarm.Advance(Effect, Host.Random, Host.Clock.Delta);
    }

    void IDrawn.Refresh(RenderWorld world)
    {
        if (Effect?.Model is not { } model)
            return;
        // The pool only grows here; instances without a particle are hidden below and used again
        // later.
        while (drawn.Count < swarm.Count)
        {
            var instance = new MeshInstance(model.Mesh()) { Restless = true, Shadow = ShadowMode.None };
            drawn.Add(instance);
            world.Add(instance);
        }
        var eye = world.MainCamera?.Object.Position;
        for (int i = 0; i < drawn.Count; i++)
        {
            var instance = drawn[i];
            instance.Visible = i < swarm.Count;
            if (!instance.Visible)
                continue;
            var one = swarm[i];
            var place = Vector3.Transform(one.Position, Object.World);
            // At 0.9 metres from the eye the share is (0.9 - 0.4) / 1 = 0.5, so half the size.
            // Without a camera it is 1.
            float share = eye is { } seenFrom ? Math.Clamp((Vector3.Distance(place, seenFrom) - Gone) / (Whole - Gone), 0, 1) : 1;
            instance.Layer = Object.Layer;
            instance.Tint = one.Colour;
            // Applied from left to right: size and turn come before the move, or the particle
            // would swing around the origin of the object.
            instance.World =
                Matrix4x4.CreateScale(Swarm.SizeOf(one, Effect) * SizeFactor * share)
                * Matrix4x4.CreateFromQuaternion(ValueText.Turn(one.Angle * 0.6f, one.Angle, 0))
                * Matrix4x4.CreateTranslation(one.Position)
                * Object.World;
        }
    }
}
