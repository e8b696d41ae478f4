using System.Text.RegularExpressions;
using Clipcaster.Engine.Graphs;
using Clipcaster.Game.Logic;

namespace Clipcaster.Game.Tests.Logic;

public class WritersGuideTests
{
    [Fact]
    public void The_scripts_that_the_guide_shows_read_without_a_slip()
    {
        using var game = TestGame.Empty();
        // One of them names itself.
        game.Author<MissionLogic>("<MissionLogic name='side_parcel' />");
        string guide = File.ReadAllText(Path.Combine(GameFolders.FindContent(), "README.md"));
        var scripts = Regex.Matches(guide, @"^```xml\n(<\w*(Graph|Logic) .*?)^```", RegexOptions.Singleline | RegexOptions.Multiline);
        Assert.NotEmpty(scripts);
        Assert.All(scripts, script => Assert.IsAssignableFrom<NodeGraph>(game.Assets.ReadText(script.Groups[1].Value)));
    }
}
