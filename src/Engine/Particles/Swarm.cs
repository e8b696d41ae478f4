/*
 * Simulates the particles of one effect for AreaParticles and ParticleEmitter, which draw them.
 * Play starts the supply and adds the burst; Advance, called once a frame, ages and moves the
 * living and then adds new ones by Rate. An infinite time means that the supply is off. The effect
 * is passed in with each call and not kept.
 */
using System.Numerics;
using Clipcaster.Engine.Platform;
using SkiaSharp;

namespace Clipcaster.Engine.Particles;

struct Particle
{
    public Vector3 Position;
    public Vector3 Velocity;
    public float Age;
    public float Life;
    public float Size;
    public float Angle;
    public float Spin;
    public SKColor Colour;
}

/// <summary>The living particles of one effect.</summary>
sealed class Swarm
{
    readonly List<Particle> particles = [];
    /// <summary>
    /// Fraction of a particle still owed, carried from frame to frame.
    /// </summary>
    float due;
    float time = float.PositiveInfinity;

    public int Count => particles.Count;
    /// <summary>
    /// Play sets time to 0, so even an effect without a burst is not over before the next Advance.
    /// </summary>
    public bool IsOver => particles.Count == 0 && time == float.PositiveInfinity;
    public Particle this[int index] => particles[index];

    public void Play(ParticleEffect effect, GameRandom random)
    {
        (time, due) = (0, 0);
        for (int i = 0; i < effect.Burst; i++)
            Add(effect, random);
    }

    /// <summary>No new ones; the living live on.</summary>
    public void Stop() => time = float.PositiveInfinity;

    /// <summary>
    /// Leaves time alone, so a running supply goes on.
    /// </summary>
    public void Clear() => particles.Clear();

    public void Advance(ParticleEffect effect, GameRandom random, float delta)
    {
        // A power of delta makes drag independent of the frame rate: Drag 0.75 keeps 0.5 in half a
        // second and 0.25 in a whole one.
        float keep = MathF.Pow(Math.Clamp(1 - effect.Drag, 0, 1), delta);
        for (int i = particles.Count - 1; i >= 0; i--)
        {
            var one = particles[i];
            one.Age += delta;
            if (one.Age >= one.Life)
            {
                // The last one fills the gap. Going backwards, it has already been moved in this
                // call, so none is skipped or moved twice; the order is not kept.
                particles[i] = particles[^1];
                particles.RemoveAt(particles.Count - 1);
                continue;
            }
            one.Velocity = (one.Velocity + effect.Gravity * delta) * keep;
            one.Position += one.Velocity * delta;
            one.Angle += one.Spin * delta;
            // A particle is a struct, so the changed copy has to be written back.
            particles[i] = one;
        }
        if (time == float.PositiveInfinity)
            return;
        time += delta;
        if (effect.Rate <= 0 || (effect.Duration > 0 && time > effect.Duration))
        {
            Stop();
            return;
        }
        // At Rate 10 and a delta of 0.25, 2.5 are due: two appear and 0.5 waits for the next
        // frame.
        for (due += effect.Rate * delta; due >= 1; due--)
            Add(effect, random);
    }

    /// <summary>The size now: quickly there, then towards its end.</summary>
    public static float SizeOf(in Particle one, ParticleEffect effect)
    {
        float share = one.Age / one.Life;
        // Grows during the first tenth of its life. Half way through, with EndSize 0, it has 1 -
        // 0.25 = 0.75 of its size.
        return one.Size * Math.Min(1, share * 10) * float.Lerp(1, effect.EndSize, share * share);
    }

    void Add(ParticleEffect effect, GameRandom random)
    {
        var aside = new Vector3(random.Range(-1f, 1f), random.Range(-1f, 1f), random.Range(-1f, 1f));
        // The tiny addition turns a zero direction into straight up, where Normalize would give
        // NaN.
        var straight = Vector3.Normalize(effect.Direction + new Vector3(0, 1e-6f, 0));
        // An even distribution over the cone around the direction.
        float spread = float.DegreesToRadians(random.Value * Math.Clamp(effect.Spread, 0, 180));
        var across = Vector3.Cross(straight, aside.LengthSquared() < 1e-4f ? Vector3.UnitX : aside);
        across = across.LengthSquared() < 1e-6f ? Vector3.UnitX : Vector3.Normalize(across);
        particles.Add(
            new Particle
            {
                Position = effect.Area * new Vector3(random.Value - 0.5f, random.Value - 0.5f, random.Value - 0.5f),
                Velocity = (straight * MathF.Cos(spread) + across * MathF.Sin(spread)) * random.Range(effect.Speed.X, effect.Speed.Y),
                Life = Math.Max(0.01f, random.Range(effect.Life.X, effect.Life.Y)),
                Size = random.Range(effect.Size.X, effect.Size.Y),
                Angle = random.Range(0f, 360f),
                Spin = random.Range(-effect.Spin, effect.Spin),
                Colour = effect.Colours.Count > 0 ? random.Pick(effect.Colours) : SKColors.White,
            }
        );
    }
}
