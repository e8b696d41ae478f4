using Clipcaster.Game.FreeRoam;
using Clipcaster.Game.World;

namespace Clipcaster.Game.Tests.WholeGame;

/// <summary>The part of <c>./play --tour</c> that needs neither a window nor a watch.</summary>
public class GarbageTests
{
    const int BalconyDay = 20;

    [Fact]
    public void At_a_festival_only_the_frames_in_which_something_happens_make_garbage()
    {
        using var game = TestGame.StartAt(SceneType.Street_CityCenter, 17, BalconyDay);
        Assert.NotNull(game.Scenes.FindObject("BalconyDayFestival"));
        game.OpenMission("errand", "missionType='Main'", "<MissionStep id='go' text='_ui_quest_none' npc='Noor' />");
        game.Play(20);
        Assert.NotNull(game.Scenes.Find<MissionSignpost>()!.Marked);
        int dirty = 0;
        for (int frame = 0; frame < 600; frame++)
        {
            long before = GC.GetAllocatedBytesForCurrentThread();
            game.Step(1 / 60f);
            dirty += GC.GetAllocatedBytesForCurrentThread() > before ? 1 : 0;
        }
        // Somebody arrives, sits down or takes the word; the clock shows another time.
        Assert.InRange(dirty, 0, 30);
    }
}
