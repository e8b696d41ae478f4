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
        foreach (var track in clip.Tracks)
        {
            var target = track.Target == "" || track.Target == root.Name ? root : root.Find(track.Target);
            if (target == null)
            {
                Log.Warning($"Clip {clip.Name} moves '{track.Target}', which {root.Path} does not have.", root);
                continue;
            }
            int dot = track.Field.IndexOf('.');
            object? owner =
                dot < 0 ? target : target.Components.FirstOrDefault(part => part.GetType().Name.Equals(track.Field[..dot], StringComparison.OrdinalIgnoreCase));
            var field =
                dot < 0 ? AnimatedField.OfObject(track.Field)
                : owner == null ? null
                : AnimatedField.Of(owner.GetType(), track.Field[(dot + 1)..]);
            if (owner == null || field == null)
                Log.Warning($"Clip {clip.Name} moves '{track.Field}', which {target.Path} does not have.", target);
            else
                bindings.Add(
                    new Binding(
                        owner,
                        field,
                        [.. track.Keys.OrderBy(key => key.At).Select(key => (key.At, AnimatedField.Parse(key.Value), key.Ease, key.Jump))]
                    )
                );
        }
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
