/*
 * Checks the world's path graph, ScenePaths, in two ways. Walk points placed in a scene must match
 * its nodes, and paths must take the expected steps and respect locked homes.
 */
using System.Numerics;
using Clipcaster.Game.World;

namespace Clipcaster.Game.Tests.World;

/// <summary>The walk points of the world and the ways between them.</summary>
public class WalkPointTests
{
    [Theory]
    [InlineData("Home_Basic")]
    [InlineData("Street_CityCenter")]
    [InlineData("Street_CityPort")]
    [InlineData("Street_CityHall")]
    public void Every_walk_point_of_a_place_is_known_to_the_world(string scene)
    {
        using var game = TestGame.Start("Scenes/" + scene);
        var missing = new List<string>();
        foreach (var point in game.Scenes.FindAll<WalkPoint>())
        {
            // Nodes hold a flat position, so X and Z are compared and height is ignored.
            var at = new Vector2(point.Object.Position.X, point.Object.Position.Z);
            // A point counts as missing if it has no node, if its node belongs to another scene,
            // or if the two lie more than 0.1 apart.
            if (ScenePaths.get!.Find(point.wpName) is not { } node || node.scene.ToString() != scene || Vector2.Distance(node.at, at) > 0.1f)
                missing.Add(point.Name);
        }
        Assert.Empty(missing);
    }

    [Fact]
    public void Ways_lead_through_doors_in_few_steps_and_homes_of_other_towns_are_shut()
    {
        using var game = TestGame.Start("Scenes/Home_Basic");
        var paths = ScenePaths.get!;
        var seat = new WalkPointName("StreetCenter_Bench_1");
        var window = new WalkPointName("StreetPort_Window_Brisa");
        Assert.Null(paths.GetPath(seat, seat));
        // The steps name only where each one leads, so the start is not among them.
        Assert.Equal(["StreetCenter_Bench_2"], paths.GetPath(seat, new WalkPointName("StreetCenter_Bench_2"))!.nodes.Select(step => step.next.ToString()));

        // Nobody goes to another town through the player's home.
        var way = paths.GetPath(seat, window)!;
        Assert.Equal(["StreetCenter_Tram", "StreetPort_Tram", "StreetPort_Window_Brisa"], way.nodes.Select(step => step.next.ToString()));
        Assert.InRange(way.GetPathDistance(), 50, 150);

        var (home, door) = (new WalkPointName("Home_Basic_Exit"), new WalkPointName("Home_StreetPort_Enter"));
        // Locking does not remove a path but makes its distance infinite. The home is reachable
        // from the Center first, and from the Port's door only after the second call.
        paths.LockOtherHomePaths(Town.Center);
        Assert.True(float.IsFinite(paths.GetPath(seat, home)!.GetPathDistance()));
        Assert.Equal(float.PositiveInfinity, paths.GetPath(door, home)!.GetPathDistance());
        paths.LockOtherHomePaths(Town.Port);
        Assert.True(float.IsFinite(paths.GetPath(door, home)!.GetPathDistance()));

        Assert.Null(paths.GetPath(seat, new WalkPointName("Nowhere")));
        // The count covers the whole test, as no errors were taken earlier.
        Assert.Equal(2, game.TakeErrors().Length);
    }
}
