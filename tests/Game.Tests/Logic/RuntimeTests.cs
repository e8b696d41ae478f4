/*
 * Runs authored logic inside a live game and checks what lasts and what ends with a run, an object
 * or a reload. Scene objects and graphs are read from XML, then driven by player actions, raised
 * events or direct runs. Where a graph holds Noting steps, the game is started through
 * Noting.Start so that the node type is known, and Noting.Taken returns the notes and empties them
 * for the next check. The last two tests use the game's own coach and missions in place of noted
 * steps.
 */
using System.Numerics;
using Clipcaster.Game.Items;
using Clipcaster.Game.Logic;
using Clipcaster.Game.World;

namespace Clipcaster.Game.Tests.Logic;

public class RuntimeTests
{
    /// <summary>
    /// Entering greets behind a FirstTimeCondition, while interacting calls Open, which turns the
    /// Lid child named by tapa.
    /// </summary>
    const string Chest = """
        <Object name='Chest'>
          <InteractiveLogicInteraction label='_dialogue_yes'>
            <logic>
              <ChestVisualLogic>
                <EntryInteraction interactionType='Enter'><FirstTimeCondition id='once'><Noting what='hello' /></FirstTimeCondition></EntryInteraction>
                <EntryInteraction interactionType='Interact'><ObjectCustomAction methodName='Open' /></EntryInteraction>
              </ChestVisualLogic>
            </logic>
          </InteractiveLogicInteraction>
          <InteractiveSpot />
          <ChestLogic tapa='Lid' interactive='this' />
          <Object name='Lid' />
        </Object>
        """;

    [Fact]
    public void A_chest_stays_open_and_a_greeting_comes_once_across_a_reload()
    {
        using var game = Noting.Start();
        var lid = Place();
        game.Use("Yes.");
        Assert.Equal("hello", Noting.Taken());
        Assert.NotEqual(Quaternion.Identity, lid.LocalRotation);

        game.Reload();
        // The lid of the newly placed chest is turned before anyone uses it, so the opening comes
        // from what was saved and not from the old object.
        lid = Place();
        Assert.NotEqual(Quaternion.Identity, lid.LocalRotation);
        game.Use("Yes.");
        Assert.Equal("", Noting.Taken());

        // Builds a new chest from the same text and lets two frames pass, so that its components
        // are set up before the lid is looked at.
        SceneObject Place()
        {
            var chest = ((Template)game.Assets.ReadText(Chest)!).Instantiate();
            game.Frames(2);
            return chest.Find("Lid")!;
        }
    }

    [Fact]
    public void A_listener_hears_events_while_it_is_there_and_its_nodes_read_the_payload()
    {
        using var game = Noting.Start();
        var channel = game.Author<IntEvent>("<IntEvent name='Counted' />");
        // Two entries listen to the same event: one notes the payload, the other lights the object
        // bound to the key 'lamp'. The listener's gameObjectsBinding ties that key to the Lamp
        // child, which starts inactive.
        game.Author<VisualLogic>(
            """
            <GameLogic name='hearing'>
              <EntryEvent eventTriggered='Counted'><Noting what='@entry.value' /></EntryEvent>
              <EntryEvent eventTriggered='Counted'><SetActiveObjectAction gameObjectBindKey='lamp' active='true' /></EntryEvent>
            </GameLogic>
            """
        );
        var template = (Template)
            game.Assets.ReadText(
                """
                <Object>
                  <VisualLogicListener logic='hearing'><gameObjectsBinding><Entry key='lamp' value='Lamp' /></gameObjectsBinding></VisualLogicListener>
                  <Object name='Lamp' active='false' />
                </Object>
                """
            )!;
        var owner = template.Instantiate();
        game.Frames(2);
        // The second raise names no value and still notes 7, hence "7 7".
        game.RunSteps("<RaiseEventAction gameEvent='Counted' value='7' /><RaiseEventAction gameEvent='Counted' />");
        Assert.Equal("7 7", Noting.Taken());
        Assert.True(owner.Find("Lamp")!.ActiveSelf);

        // An inactive owner must stop listening although it still exists. The broadcast of 8 below
        // would otherwise leave a note.
        owner.SetActive(false);
        // This one goes before it was ever set up.
        template.Instantiate().DestroyNow();
        channel.Broadcast(new IntEventData(8));
        Assert.Equal("", Noting.Taken());
    }

    /// <summary>
    /// The fraction is cut towards zero, so -2.9 becomes -2 and not -3. 5e9 stops at int.MaxValue,
    /// whereas positive infinity comes out as int.MinValue.
    /// </summary>
    [Theory]
    [InlineData(2.75f, 2)]
    [InlineData(-2.9f, -2)]
    [InlineData(5e9f, int.MaxValue)]
    [InlineData(float.PositiveInfinity, int.MinValue)]
    public void A_local_variable_is_saved_as_a_whole_number(float value, int saved)
    {
        using var game = TestGame.Start();
        const string Xml = "<VisualLogic name='counter' defaultLocalVariables='x=5' />";
        game.Author<VisualLogic>(Xml).SetLocalVariable("x", value);
        // A second graph of the same name stands in for a later session. It shows its default of 5
        // until Run with isNew false brings in the saved number.
        var later = game.Author<VisualLogic>(Xml);
        Assert.Equal(5, later.GetLocalVariable("x"));
        later.Run(isNew: false);
        Assert.Equal(saved, later.GetLocalVariable("x"));
    }

    [Fact]
    public void A_template_has_the_callers_values_only_while_it_runs()
    {
        using var game = Noting.Start();
        game.Author<TemplateLogic>(
            """
            <TemplateLogic name='echo'>
              <StringLogicParam id='word' value='usual' />
              <EntryInitLogic><Noting what='@word' /><ObjectCustomAction methodName='ReturnCode' code='3' /></EntryInitLogic>
            </TemplateLogic>
            """
        );
        // In the first call the word 'fail' makes Noting throw before ReturnCode is reached, so
        // the call yields -1 and logs the one error. The second call gives no word and gets
        // 'usual', not the word of the call before. The third notes 'given' and returns 3.
        game.RunSteps(
            """
            <ExecuteLogicAction id='broken' template='echo' word='fail' /><Noting what='@broken' />
            <ExecuteLogicAction template='echo' />
            <ExecuteLogicAction id='call' template='echo' word='given' /><Noting what='@call' />
            """
        );
        Assert.Equal("-1 usual given 3", Noting.Taken());
        Assert.Single(game.TakeErrors());
    }

    [Fact]
    public void The_coach_tells_his_news_once_and_his_lamp_goes_out()
    {
        using var game = TestGame.Start("Scenes/Home_Basic");
        DataManager.get.vidoraChannel.followers = 3_000_000;
        // The first visit finds the news and a button state of 1. The second, with the same
        // followers, finds neither, because the talk in between used the news up.
        foreach (bool hasNews in new[] { true, false })
        {
            game.Visit(SceneType.Network_Depot, 9);
            Assert.Equal(hasNews ? 1 : 0, DataManager.get.db.Variable.GetVariable("NetworkCoachButton_State"));
            game.Use("Ring for Xavier");
            Assert.Equal(hasNews, game.ReadTalk()[0].Contains("more followers"));
            game.Answer(game.Answers()[^1]);
            // The last answer may or may not lead to more lines. Any that follow are read so that
            // the talk is over before the next visit.
            if (game.IsTalking)
                game.ReadTalk();
        }
        game.Visit(SceneType.Network_Depot, 13);
        game.Use("Ring for Xavier");
        Assert.Contains("behind you", game.ReadTalk()[0]);
    }

    [Fact]
    public void A_locked_item_opens_by_either_of_its_missions()
    {
        using var game = TestGame.Start("Scenes/Home_Basic");
        var (first, second) = (game.OpenMission("first", ""), game.OpenMission("second", ""));
        // Conditions inside one filter must hold together, while the filters are alternatives.
        // Completing 'first' satisfies the first filter as long as 'second' is merely started.
        // Completing 'second' breaks it again, and starting 'side_post' opens the item through the
        // other filter.
        const string Locked = """
            <Object>
              <ItemMissionChecker>
                <MissionFilterConditionChecker>
                  <MissionConditionChecker mission='Missions/first' state='Completed' /><MissionConditionChecker mission='Missions/second' state='Started' />
                </MissionFilterConditionChecker>
                <MissionFilterConditionChecker><MissionConditionChecker mission='side_post' state='Started' /></MissionFilterConditionChecker>
              </ItemMissionChecker>
            </Object>
            """;
        var item = ((Template)game.Assets.ReadText(Locked)!).Instantiate().Get<ItemMissionChecker>()!;
        Assert.False(item.IsAvailable());
        first.Complete();
        Assert.True(item.IsAvailable());
        second.Complete();
        Assert.False(item.IsAvailable());
        game.OpenMission("side_post");
        Assert.True(item.IsAvailable());
    }
}
