using System.Numerics;
using Clipcaster.Engine.Assets;
using Clipcaster.Game.Core;

namespace Clipcaster.Game.Tests.Core;

public class PoolTests
{
    static PoolMember Take(Template template) => SimplePool.Spawn(template, Vector3.UnitX, Quaternion.Identity);

    [Fact]
    public void What_is_put_away_comes_back_before_another_is_made()
    {
        using var game = TestGame.Empty();
        var template = (Template)game.Assets.ReadText("<Object name='Cup' />")!;
        var (a, b) = (Take(template), Take(template));
        Assert.Equal(("Cup (1)", "Cup (2)", Vector3.UnitX), (a.Name, b.Name, a.Object.Position));
        SimplePool.Despawn(a);
        SimplePool.Despawn(b);
        Assert.Empty(SimplePool.GetActiveInstances(template));
        Assert.Same(b, Take(template));

        // One that went with its place is passed over.
        a.Object.Destroy();
        game.Frames(2);
        Assert.Equal("Cup (3)", Take(template).Name);
        SimplePool.Preload(template, 4);
        var shelf = new SceneObject("Shelf");
        Assert.Equal(("Cup (7)", shelf), (SimplePool.Spawn(template, shelf).Name, shelf.Children[0].Parent));
    }

    [Fact]
    public void A_sorted_list_puts_each_element_into_its_place()
    {
        SortedList<int> list = [5, 1, 3];
        Assert.Equal([1, 3, 5], list);
        list[0] = 9;
        Assert.Equal([3, 5, 9], list);
        Assert.Equal((true, false, -1, 1), (list.Remove(5), list.Remove(4), list.IndexOf(5), list.IndexOf(9)));
        Assert.Throws<InvalidOperationException>(() => list.Insert(0, 1));
    }
}
