using Clipcaster.Game.World;

namespace Clipcaster.Game.Tests.Core;

public class ServicesTests
{
    [Fact]
    public void Achievements_add_up_and_presences_count()
    {
        using var game = TestGame.Start("Scenes/Home_Basic");
        var goal = DataManager.get.db.Achievements.Fill().First(row => !row.LessIsBetter && row.Events > 1);
        Assert.False(AchievementsManager.Get.UpdateAchievementProgress(goal.id, goal.Events - 1));
        Assert.True(AchievementsManager.Get.UpdateAchievementProgress(goal.id, 1));

        DataManager.get.db.Load("###Presences\nid\trepeatable\t\nach_notif_1\tTrue\t\nach_notif_2\tFalse\t\n\n");
        foreach (var (presence, repeatable) in new[] { (PresenceID.ach_notif_1, true), (PresenceID.ach_notif_2, false) })
        {
            Assert.True(PresenceManager.Get.ActivatePresence(presence));
            Assert.Equal(repeatable, PresenceManager.Get.ActivatePresence(presence));
        }
    }

    [Fact]
    public void The_full_screen_key_is_remembered()
    {
        string saves = Directory.CreateTempSubdirectory("clipcaster-test").FullName;
        using (var game = TestGame.Start(saves: saves))
        {
            Assert.False(game.Device.FullScreen);
            game.Device.FullScreen = true;
            game.Frames(2);
        }
        using (var game = TestGame.Start(saves: saves))
            Assert.True(game.Device.FullScreen);
        Directory.Delete(saves, recursive: true);
    }

    [Fact]
    public void A_place_that_does_not_exist_is_told_and_the_player_stays()
    {
        using var game = TestGame.Start("Scenes/Home_Basic");
        SceneManager.get.LoadScene(SceneType.Any);
        game.Play(1);
        Assert.Equal(["There is no scene Scenes/Any."], game.TakeErrors());
        Assert.Equal((SceneType.Home_Basic, false), (SceneManager.get.currentScene, QuorelController.IsLoading));
    }
}
