/*
 * Plays missions written as XML through their life in a running game: progress, reload, dialogue,
 * completion and expiry. Open reads a mission, hands it to MissionManager and returns the one the
 * manager then holds under that name. The tests drive that mission directly or through raised
 * events, then look at its missionState or at what is being said. After a reload the mission has
 * to be fetched by name again before it is asked anything.
 */
using Clipcaster.Game.FreeRoam;
using Clipcaster.Game.Logic;
using Clipcaster.Game.Missions;
using Clipcaster.Game.Npcs;

namespace Clipcaster.Game.Tests.Logic;

public class MissionLogicTests
{
    /// <summary>
    /// Alcaldesa appears twice, once without an item and once for the sandwich. The two entries are
    /// viewed separately, so one of them can still be due after the other was heard.
    /// </summary>
    const string Errand = """
        <NPCMissionLogic name='errand' clipcasterGiver='Xavier'>
          <startingDialogue><Line en='Off you go.' es='Anda.' /></startingDialogue>
          <completeDialogue><Line en='Well done.' es='Bien.' /></completeDialogue>
          <NPCMissionExtraCharacter npc='Alcaldesa'><extraDialogue><Line text='_dialogue_yes' /></extraDialogue></NPCMissionExtraCharacter>
          <NPCMissionExtraCharacter npc='Alcaldesa' questItem='item_food_sandwich'>
            <extraDialogue><Line text='_dialogue_thanks' /></extraDialogue>
          </NPCMissionExtraCharacter>
        </NPCMissionLogic>
        """;

    static T Open<T>(TestGame game, string xml)
        where T : MissionLogic
    {
        var mission = game.Author<T>(xml, "Missions/");
        MissionManager.get.AddMission(mission, sendNotif: false);
        return (T)MissionManager.get.GetOpenMissionByName(mission.Name)!;
    }

    /// <summary>
    /// With a goal of 5, going from 3 back to 2 leaves 3/5 = 0.6 where progress may not fall, and
    /// gives 2/5 = 0.4 where it may.
    /// </summary>
    [Theory]
    [InlineData(false, 0.6f)]
    [InlineData(true, 0.4f)]
    public void Progress_falls_only_where_it_may(bool canDecrease, float progress)
    {
        using var game = TestGame.Start("Scenes/Home_Basic");
        var mission = Open<MissionLogic>(game, $"<MissionLogic name='five' goal='5' canDecrease='{canDecrease}' />");
        mission.SetProgress(3);
        mission.SetProgress(2);
        Assert.Equal(progress, mission.missionState!.progress);
        // Overshooting the goal of 5 completes the mission as a success, just as reaching it
        // would.
        mission.SetProgress(6);
        Assert.True(mission.missionState is { complete: true, successful: true });
    }

    [Fact]
    public void A_half_done_mission_is_as_far_after_a_reload()
    {
        using var game = TestGame.Start("Scenes/Home_Basic");
        Open<MissionLogic>(
            game,
            """
            <MissionLogic name='earn'>
              <EntryInitLogic><FirstTimeCondition id='once'><SetLocalVariable varName='goal' value='4' /></FirstTimeCondition></EntryInitLogic>
              <EntryEvent eventTriggered='HouseBought'><ObjectCustomAction methodName='IncrementProgress' /></EntryEvent>
            </MissionLogic>
            """
        );
        // Two events against the goal of 4, which the mission sets for itself when it first runs,
        // make the 2 and 0.5 expected after the reload.
        game.RunSteps("<RaiseEventAction gameEvent='HouseBought' /><RaiseEventAction gameEvent='HouseBought' />");
        game.Reload();
        var mission = MissionManager.get.GetOpenMissionByName("earn")!;
        Assert.Equal((2, 0.5f), (mission.value, mission.progress));
        // A step from 2 to exactly 3 shows that the reloaded mission still listens, and that it
        // hears the event once.
        game.RunSteps("<RaiseEventAction gameEvent='HouseBought' />");
        Assert.Equal(3, mission.missionState!.value);
    }

    [Fact]
    public void Who_was_talked_to_is_remembered_and_the_giver_thanks_once()
    {
        using var game = TestGame.Start("Scenes/Home_Basic");
        var mission = Open<NPCMissionLogic>(game, Errand);
        Assert.Equal(["Off you go."], game.ReadTalk());
        var sandwich = new ItemID("item_food_sandwich");
        Assert.NotNull(mission.HasDialogueForMe(ClipcasterID.Alcaldesa, sandwich));

        game.Reload();
        Assert.False(game.IsTalking);
        mission = (NPCMissionLogic)MissionManager.get.GetOpenMissionByName("errand")!;
        // The sandwich line was asked for before the reload, so the item is no longer required.
        // The line without an item is still due.
        Assert.False(mission.HasRequiredItem(sandwich));
        Assert.False(mission.ViewedAllRequiredNPCExtraCharacters());
        // Asking for the dialogue is what marks it as viewed, so this assertion also changes the
        // state that the next one reads.
        Assert.NotNull(mission.HasDialogueForMe(ClipcasterID.Alcaldesa, null));
        Assert.True(mission.ViewedAllRequiredNPCExtraCharacters());

        // The ending waits while the phone is out and starts on the return to Idle. Completing
        // twice must still give a single "Well done."
        GameStateManager.get.ChangeGameState(FreeRoamStates.Phone);
        mission.Complete();
        mission.Complete();
        Assert.False(game.IsTalking);
        GameStateManager.get.ChangeGameState(FreeRoamStates.Idle);
        Assert.Equal(["Well done."], game.ReadTalk());
    }

    [Fact]
    public void An_expired_mission_neither_completes_nor_plays_its_ending()
    {
        using var game = TestGame.Start("Scenes/Home_Basic");
        var mission = Open<NPCMissionLogic>(game, Errand);
        // Reads the opening lines away, so that talk found at the end could come only from the
        // ending.
        game.ReadTalk();
        TimeManager.get.TimeLeap(0.01f);
        // Puts the expiry behind the clock, which has just leapt by 0.01.
        mission.missionState!.date_expiry = 0.005f;
        mission.Complete();
        Assert.False(mission.missionState.complete || game.IsTalking);
    }
}
