using System.Numerics;
using Clipcaster.Engine.Navigation;
using Clipcaster.Game.Characters;
using Clipcaster.Game.FreeRoam;
using Clipcaster.Game.Missions;
using Clipcaster.Game.World;

namespace Clipcaster.Game.Tests.House;

public class MayorTests
{
    [Fact]
    public void Her_brochure_takes_a_posted_photo_of_each_of_three_sights()
    {
        using var game = TestGame.StartAt(SceneType.CityHall_Office, 11, 2);
        game.OpenMission("friend_alcaldesa");
        game.PlayUntil(() => game.IsTalking, what: "Her request");
        Assert.Contains(game.ReadTalk(), line => line.Contains("lighthouse"));

        game.Travel(SceneType.Street_CityHall);
        game.PlayUntil(() => game.Scenes.Find<MissionSignpost>()!.Marked?.Get<InterestObject>() != null, what: "The arrow over the fountain");
        Post(new Vector3(6, 0, -1.9f));
        Post(new Vector3(6, 0, -1.9f));
        Post(new Vector3(0, 0, -2.4f));
        Assert.NotNull(MissionManager.get.GetOpenMissionByName("friend_alcaldesa"));
        game.Travel(SceneType.Street_CityPort);
        Post(new Vector3(16, 0, -5.6f));
        game.Play(1);
        Assert.True(DataManager.get.db.MissionState.First(state => state.mission_name == "friend_alcaldesa")!.complete);

        void Post(Vector3 sight)
        {
            Assert.True(NavigationWorld.SamplePosition(sight + Vector3.UnitZ * 3, 3, out var before));
            PlayerManager.get.ThirdPersonCharacter!.Warp(before.Position, Quaternion.Identity);
            game.Play(1.5f);
            game.PostPhoto();
        }
    }
}
