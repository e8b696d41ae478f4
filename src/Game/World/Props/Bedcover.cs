using System.Numerics;
using Clipcaster.Engine.Rendering;
using Clipcaster.Game.Characters;

namespace Clipcaster.Game.World;

/// <summary>The rise in a blanket under which somebody sleeps: it shows while the place below it is taken.</summary>
public sealed class Bedcover : Component
{
    const float SameSpot = 0.2f;

    PositionAnchor? sleeper;

    protected override void WhenStarted() => Run(FindSleeper());

    protected override void EachFrame() => Get<ModelRenderer>()!.Visible = Covers(sleeper.OrNull()?.Occupant) || Covers(PlayerManager.get.OrNull()?.Player);

    bool Covers(SceneObject? body) => body.Exists() && Vector3.Distance(body.Position, Object.Position) < SameSpot;

    // The place belongs to the frame of the bed, which is an item of its own and may be put up later.
    IEnumerator<Wait?> FindSleeper()
    {
        yield return Wait.Seconds(0.5f);
        sleeper = Host.Scenes.FindAll<PositionAnchor>().Find(place => Vector3.Distance(place.GetPosition(), Object.Position) < SameSpot);
    }
}
