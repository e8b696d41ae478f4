using Clipcaster.Game.Core;
using Clipcaster.Game.Data;

namespace Clipcaster.Game.Tests;

public sealed class ContentTests
{
    [Fact]
    public void The_content_has_no_slips()
    {
        using var game = TestGame.Empty();
        Assert.Empty(game.Assets.CheckAll());
        Assert.Empty(TableSources.Check());
        Assert.Empty(LocaleSources.Check());
    }
}
