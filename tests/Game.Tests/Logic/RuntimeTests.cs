using System.Numerics;
using Clipcaster.Game.Logic;

namespace Clipcaster.Game.Tests.Logic;

public class RuntimeTests
{
    const string Chest = """
        <Object name='Chest'>
          <InteractiveLogicInteraction label='_dialogue_yes'>
            <logic>
              <ChestVisualLogic>
                <EntryInteraction interactionType='Enter'><FirstTimeCondition><Noting what='hello' /></FirstTimeCondition></EntryInteraction>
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
        lid = Place();
        Assert.NotEqual(Quaternion.Identity, lid.LocalRotation);
        game.Use("Yes.");
        Assert.Equal("", Noting.Taken());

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
        game.RunSteps("<RaiseEventAction gameEvent='Counted' value='7' /><RaiseEventAction gameEvent='Counted' />");
        Assert.Equal("7 7", Noting.Taken());
        Assert.True(owner.Find("Lamp")!.ActiveSelf);

        owner.SetActive(false);
        // This one goes before it was ever set up.
        template.Instantiate().DestroyNow();
        channel.Broadcast(new IntEventData(8));
        Assert.Equal("", Noting.Taken());
    }

    [Theory]
    [InlineData(2.75f, 2)]
    [InlineData(-2.9f, -2)]
    [InlineData(5e9f, int.MaxValue)]
    [InlineData(float.PositiveInfinity, int.MinValue)]
    public void A_local_variable_is_saved_as_a_whole_number(float value, int saved)
    {
        using var game = TestGame.Start();
        const string xml = "<VisualLogic name='counter' defaultLocalVariables='x=5' />";
        game.Author<VisualLogic>(xml).SetLocalVariable("x", value);
        var later = game.Author<VisualLogic>(xml);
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
}
