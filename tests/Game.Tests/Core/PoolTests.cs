using System.Numerics;

namespace Clipcaster.Game.Tests.Core;

public class PoolTests
{
    [Fact]
    public void Members_are_used_again_and_lost_ones_replaced()
    {
        using var game = TestGame.Empty();
        var template = (Template)game.Assets.ReadText("<Object name='Bird'><PoolMember /></Object>")!;
        PoolMember Spawn() => SimplePool.Spawn(template, Vector3.UnitX, Quaternion.Identity);
        SimplePool.Preload(template, 2);
        Assert.Empty(SimplePool.GetActiveInstances(template));

        var (first, second, third) = (Spawn(), Spawn(), Spawn());
        Assert.Equal(["Bird (2)", "Bird (1)", "Bird (3)"], new[] { first, second, third }.Select(member => member.Name));
        SimplePool.Despawn(first);
        SimplePool.Despawn(second);
        second.Object.DestroyNow();
        Assert.Same(first, Spawn());
        Assert.Equal(Vector3.UnitX, first.Object.Position);

        game.Scenes.Unload(game.Scenes.Active);
        var afterTrip = Spawn();
        Assert.True(afterTrip.Object.ActiveInHierarchy);
        Assert.Equal([afterTrip], SimplePool.GetActiveInstances(template));
    }
}
