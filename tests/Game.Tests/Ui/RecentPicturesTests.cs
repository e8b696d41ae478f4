using Clipcaster.Engine.Interface;
using Clipcaster.Game.Ui;

namespace Clipcaster.Game.Tests.Ui;

public class RecentPicturesTests
{
    [Fact]
    public void What_was_not_asked_for_the_longest_makes_room()
    {
        using var pictures = new RecentPictures<int>(most: 3);
        var first = new Sprite();
        pictures.Add(1, first);
        pictures.Add(2, new Sprite());
        pictures.Add(3, null);
        Assert.True(pictures.TryGet(1, out var found) && found == first);
        pictures.Add(4, new Sprite());
        Assert.Equal([true, false, true, true], new[] { 1, 2, 3, 4 }.Select(key => pictures.TryGet(key, out _)));
        // A screen may still show it.
        pictures.Add(5, null);
        Assert.False(pictures.TryGet(1, out _));
        Assert.False(first.IsDestroyed);
    }
}
