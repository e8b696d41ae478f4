/*
 * Checks how XML steps are turned into a graph: which step follows which, which slips are reported
 * on reading, and how nodes are linked and fail. Flow is observed through Noting, whose notes show
 * the steps that ran and their order. The slips are found by reading alone, without running the
 * graph.
 */
using Clipcaster.Game.Logic;

namespace Clipcaster.Game.Tests.Logic;

/// <summary>How what an author writes becomes flow and values.</summary>
public class ScriptTests
{
    /// <summary>
    /// Nested steps run first and the flow then carries on behind the condition, unless a Stop ends
    /// it. A BoolCondition without a value takes its falsePort. NaN meets no comparison, so even
    /// the step after that condition stays silent. Of two next branches, the first runs to its end
    /// before the second begins. In the loop, a goes from 0 to 1, 2 and 3, where 'less than 3'
    /// fails and the flow ends.
    /// </summary>
    [Fact]
    public void Order_and_nesting_give_the_flow()
    {
        using var game = Noting.Start();
        (string Steps, string Expected)[] cases =
        [
            ("<BoolCondition value='true'><Noting what='in' /></BoolCondition><Noting what='after' />", "in after"),
            ("<BoolCondition value='false'><Noting what='in' /></BoolCondition><Noting what='after' />", "after"),
            ("<BoolCondition><Noting what='in' /><falsePort><Noting what='else' /><Stop /></falsePort></BoolCondition><Noting what='after' />", "else"),
            ("<NumericCondition a='3' b='2' is='A_Equals_B, A_Greater_Than_B'><Noting what='enough' /></NumericCondition>", "enough"),
            ("<NumericCondition a='NaN' /><Noting what='after' />", ""),
            ("<Noting what='1'><next><Noting what='2' /><Noting what='3' /></next><next><Noting what='4' /></next></Noting>", "1 2 3 4"),
            (
                """
                <SetLocalVariable id='again' varName='a'>
                  <value><ArithmeticOp inputBInt='1'><inputAInt><FloatToIntOperator inputFloat='@a' /></inputAInt></ArithmeticOp></value>
                </SetLocalVariable>
                <LocalVariable id='a' varName='a' />
                <Noting what='@a' />
                <NumericCondition a='@a' b='3' is='A_Less_Than_B'><GoTo node='again' /></NumericCondition>
                """,
                "1 2 3"
            ),
        ];
        Assert.All(
            cases,
            script =>
            {
                // Every case runs in a graph of the same name, so a variable kept from an earlier
                // one could spoil the count that has to start at 0.
                DataManager.get.db.Variable.DeleteData();
                game.RunSteps(script.Steps);
                Assert.Equal(script.Expected, Noting.Taken());
            }
        );
    }

    /// <summary>
    /// Each row pairs a faulty script with a part of the message it must cause.
    /// </summary>
    [Theory]
    [InlineData("<AddMonyAction />", "Did you mean 'AddMoneyAction'?")]
    [InlineData("<AddMoneyAction amout='3' />", "no port or field 'amout'. Did you mean 'amount'?")]
    [InlineData("<AddMoneyAction><amount><StringValue /></amount></AddMoneyAction>", "takes Int32, but StringValueNode gives String")]
    [InlineData("<AddMoneyAction><amount><ChannelStatus /></amount></AddMoneyAction>", "Say which output")]
    [InlineData("<AddMoneyAction amount='@price' />", "no node with the id 'price'")]
    [InlineData("<AddMoneyAction><amount><RandomValueAction /></amount></AddMoneyAction>", "would never run")]
    [InlineData("<Stop /><AddMoneyAction /><AddMoneyAction />", "Nothing leads to this AddMoneyAction")]
    [InlineData("<BoolCondition is='maybe' />", "no outcome 'maybe'")]
    [InlineData("<SetLocalVariable varName='lives' />", "'lives' is not among the defaultLocalVariables")]
    [InlineData("<CreateMissionAction mission='no_such' /><Stop />", "no MissionLogic 'no_such'")]
    [InlineData("<ObjectCustomAction methodName='Fly' />", "has no operation 'Fly'")]
    [InlineData("<Line en='Hello' />", "words in 'es' are missing")]
    [InlineData("<Line en='Hello {0}' es='Hola {0}' />", "Nothing fills {0}")]
    [InlineData("<Line who='Nobody' text='_dialogue_yes' />", "no value 'Nobody'")]
    [InlineData("<Answers><Answer text='_dialogue_yes' /></Answers>", "leads nowhere")]
    [InlineData("<FirstTimeCondition />", "needs an id")]
    [InlineData("<DelayAction />", "cannot wait")]
    public void A_slip_is_told_with_its_line(string steps, string told)
    {
        using var game = TestGame.Empty();
        game.Assets.ReadText($"<DialogueGraph name='talk'>\n{steps}</DialogueGraph>");
        Assert.Contains(game.TakeErrors(), error => error.Contains("(2): error") && error.Contains(told));
    }

    [Fact]
    public void A_copy_has_its_own_nodes_linked_to_each_other()
    {
        using var game = Noting.Start();
        var original = game.Author<VisualLogic>(
            """
            <VisualLogic name='counting'>
              <IntValue id='number' value='1' />
              <EntryInitLogic>
                <NumericCondition a='@number' is='A_Greater_Than_B'><Noting what='@number' /></NumericCondition>
              </EntryInitLogic>
            </VisualLogic>
            """
        );
        var copy = (VisualLogic)original.Copy();
        // Changes the number in the copy alone. Were its condition or Noting still linked to the
        // original's node, the copy would note 1. Were the node shared, both would note 2.
        copy.GetNodes<IntValueNode>().Single().value = 2;
        copy.Run(isNew: false);
        original.Run(isNew: false);
        Assert.Equal("2 1", Noting.Taken());
    }

    [Fact]
    public void A_node_that_fails_or_loops_is_logged_with_its_place_and_ends_only_its_flow()
    {
        using var game = Noting.Start();
        // The exception does not reach the caller: it is logged with the graph's name and the
        // node's id, and the step behind the failed one never runs.
        game.RunSteps("<Noting id='bad' what='fail' /><Noting what='after' />");
        Assert.Contains("graph test failed at Noting 'bad'", Assert.Single(game.TakeErrors()));
        Assert.Equal("", Noting.Taken());

        // Without a value the condition passes on to GoTo, which leads straight back. The run has
        // to be cut off for RunSteps to return at all, and the endless round counts as one error.
        game.RunSteps("<BoolCondition id='round' /><GoTo node='round' />");
        Assert.Contains("failed at BoolCondition 'round'", Assert.Single(game.TakeErrors()));
    }
}
