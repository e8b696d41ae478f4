using Clipcaster.Engine.Rendering;
using Clipcaster.Game.Npcs;
using Clipcaster.Game.World;

namespace Clipcaster.Game.Tests.Characters;

public class UmbrellaTests
{
    [Fact]
    public void They_are_up_in_the_rain_over_all_heads_and_closed_at_doors()
    {
        using var game = TestGame.StartAt(SceneType.Street_CityCenter, 12, day: 9, Weather.Rain);
        var canopies = 0;
        for (int i = 0; i < 60; i++)
        {
            game.Play(1);
            foreach (var person in NPCManager.get.randomNPC.People)
            {
                // One that opens or closes may be on its way past a door.
                if (
                    person.Object.GetAllInChildren<ModelRenderer>().Find(thing => thing.Name == "umbrella")
                    is not { Visible: true, Object.LocalScale.X: 1 } canopy
                )
                    continue;
                canopies++;
                Assert.InRange(canopy.Object.Position.Y, 1.9f, 2.2f);
                Assert.False(ScenePaths.get!.IsNearShelter(person.Object.Position, 0.3f));
            }
        }
        Assert.InRange(canopies, 10, 400);
    }
}
