using Clipcaster.Game.DevTools;
using Clipcaster.Game.Trends;
using Clipcaster.Game.Ui;
using Clipcaster.Game.World;

namespace Clipcaster.Game.Tests.DevTools;

public sealed class MemoryTests
{
    [Fact]
    public void Travel_frees_the_pictures_of_posts_and_leaves_the_icons()
    {
        using var game = TestGame.Start("Scenes/Home_Basic");
        var post = game.Assets.LoadAll<PostPicture>("Trends/Pictures")[0];
        var (picture, icon) = (post.Sprite, IconsManager.get.GetWeatherIcon(Weather.Rain));
        Assert.Same(picture, post.Sprite);
        SceneManager.get.LoadScene(SceneType.Shop_Lumen);
        game.PlayUntilLoaded();
        Assert.Equal((false, true), (picture.Exists(), icon.Exists()));
        Assert.NotNull(post.Sprite.Image);
    }

    [Theory]
    [InlineData(1L << 21, "2097152")]
    [InlineData(1L << 31, "2048MB")]
    [InlineData(9L << 28, "2.25GB")]
    public void Sizes_take_the_unit_that_suits_them(long bytes, string shown) => Assert.Equal("Heap: " + shown, UIMemoryTracker.Describe("Heap", bytes));
}
