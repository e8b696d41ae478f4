/*
 * Plays the field tracks of a clip on the objects below a root. The constructor resolves each
 * track to an owner and field once, Start records the values found there, and Apply samples the
 * keys and writes the result. Start has to come before Apply, since both the blend by weight and
 * the time before the first key build on the recorded values.
 */
using System.Numerics;
using Clipcaster.Engine.Platform;
using Clipcaster.Engine.Scenes;

namespace Clipcaster.Engine.Animation;

/// <summary>The field tracks of one clip, bound to the objects below one animator.</summary>
sealed class FieldPlayer
{
    readonly List<Binding> bindings = [];

    public FieldPlayer(AnimationClip clip, SceneObject root)
    {
        // A track whose target or field is not found is logged and left out; the others still
        // play. Keys are sorted here because Sample relies on rising times.
        foreach (var track in clip.Tracks)
            if (track.Follow(root, out string? problem) is var (owner, field))
                bindings.Add(
                    new Binding(
                        owner,
                        field,
                        [.. track.Keys.OrderBy(key => key.At).Select(key => (key.At, AnimatedField.Parse(key.Value), key.Ease, key.Jump))]
                    )
                );
            else
                Log.Warning($"Clip {clip.Name} {problem}", root);
    }

    /// <summary>Remembers the present values, from which tracks without a first key start.</summary>
    public void Start()
    {
        foreach (var binding in bindings)
            binding.Start = binding.Field.Read(binding.Owner);
    }

    public void Apply(float time, float weight)
    {
        foreach (var binding in bindings)
        {
            if (binding.Owner is IDestroyable { IsDestroyed: true })
                continue;
            var value = binding.Sample(time);
            // Below full weight the value lies between the recorded one and the sample: from 2 to
            // 10 at weight 0.25 gives 4.
            binding.Field.Write(binding.Owner, weight >= 1 ? value : Vector4.Lerp(binding.Start, value, weight));
        }
    }

    sealed class Binding(object owner, AnimatedField moved, (float At, Vector4 Value, Ease Ease, bool Jump)[] keys)
    {
        public object Owner => owner;
        public AnimatedField Field => moved;
        public Vector4 Start { get; set; }

        public Vector4 Sample(float time)
        {
            if (keys.Length == 0)
                return Start;
            if (time >= keys[^1].At)
                return keys[^1].Value;
            // The recorded value acts as a key at 0. With a first linear key of 10 at second 2 and
            // a start of 4, second 1 gives 7.
            var before = (At: 0f, Value: Start, Ease: Ease.Linear, Jump: true);
            foreach (var key in keys)
            {
                if (key.At > time)
                {
                    if (key.Jump)
                        return before.Value;
                    // Not clamped, so that a value may swing past its key.
                    return before.Value + (key.Value - before.Value) * key.Ease.At((time - before.At) / (key.At - before.At));
                }
                before = key;
            }
            return before.Value;
        }
    }
}
