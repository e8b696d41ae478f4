using Clipcaster.Engine.Scenes;

namespace Clipcaster.Engine.Animation;

/// <summary>Leads one value from where it is when the tween begins to <see cref="End"/>.</summary>
public sealed class ValueTween<T> : Tween
{
    readonly Func<T> get;
    readonly Action<T> set;
    readonly Func<T, T, float, T> mix;
    bool knowsStart;

    internal ValueTween(IDestroyable? target, Func<T> get, Action<T> set, T to, float seconds, Func<T, T, float, T> mix)
        : base(target, seconds) => (this.get, this.set, this.mix, End) = (get, set, mix, to);

    public T? From { get; private set; }
    public T End { get; private set; }
    internal Ease Ease { get; set; } = Ease.OutQuad;

    /// <summary>Leads the value from where it is now to a new end, in the time the tween has always taken.</summary>
    public void Retarget(T end)
    {
        (End, knowsStart) = (end, false);
        Reset();
        Begin();
        Restart();
    }

    protected override void Begin()
    {
        if (!knowsStart)
            From = get();
        knowsStart = true;
    }

    protected override void PlaceStart() => set(From!);

    protected override void Place(float position)
    {
        float share = Duration <= 0 ? 1 : position / Duration;
        set(mix(From!, End, Ease.At(share)));
    }
}
