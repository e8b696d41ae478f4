/*
 * Evaluates value and condition nodes one at a time and compares their results as text.
 * AssertTells places each node in the 'what' port of a Noting step, runs it and takes the note.
 * Several tests first set up inventory, energy, relations or video counts through DataManager, and
 * the expected texts depend on that state and on the clock of a new game. Some conditions change
 * what they are asked about, so the order of cases can matter.
 */
using Clipcaster.Game.Items;

namespace Clipcaster.Game.Tests.Logic;

/// <summary>What values tell and conditions decide, in a game on its first morning.</summary>
public class ValueTests
{
    /// <summary>
    /// Results are written in the invariant culture: a bool reads "True" or "False", and null reads
    /// "nothing". Taking the note after each run keeps one case from leaking into the next.
    /// </summary>
    static void AssertTells(TestGame game, params (string Node, string Expected)[] cases) =>
        Assert.All(
            cases,
            value =>
            {
                game.RunSteps($"<Noting><what>{value.Node}</what></Noting>");
                Assert.Equal(value.Expected, Noting.Taken());
            }
        );

    [Fact]
    public void Operators_reckon_and_convert()
    {
        using var game = Noting.Start();
        // Division cuts towards zero, so 7 / -2 is -3, and a remainder keeps the sign of its
        // dividend. A missing divisor counts as 0 and does not throw: Div gives 0 and Mod gives
        // back the 7. Overflow wraps round, and the smallest int divided by -1 stays as it is,
        // where plain C# division would throw. An unknown number or an empty list of trends gives
        // None, while the price of no item is null and is noted as "nothing".
        AssertTells(
            game,
            ("<ArithmeticOp operation='Div' inputAInt='7' inputBInt='-2' />", "-3"),
            ("<ArithmeticOp operation='Mod' inputAInt='-7' inputBInt='2' />", "-1"),
            ("<ArithmeticOp operation='Div' inputAInt='7' />", "0"),
            ("<ArithmeticOp operation='Mod' inputAInt='7' />", "7"),
            ("<ArithmeticOp operation='Add' inputAInt='2147483647' inputBInt='1' />", "-2147483648"),
            ("<ArithmeticOp operation='Div' inputAInt='-2147483648' inputBInt='-1' />", "-2147483648"),
            ("<FloatToClipcasterOperator inputFloat='20.9' />", "Xavier"),
            ("<FloatToClipcasterOperator inputFloat='999' />", "None"),
            ("<FloatToStringOperator inputFloat='1234.567' formatting='Decimal' />", "1,234.57"),
            ("<GetTrendBySubType trends='Rain, MadDucks, Moonbound' subType='VideoGame' />", "MadDucks"),
            ("<GetTrendBySubType subType='VideoGame' />", "None"),
            ("<ExposeParamsTime out='dayOfSeason'><Time><TimeValue /></Time></ExposeParamsTime>", "1"),
            ("<ExposeParamsTime out='clock'><Time><TimeValue /></Time></ExposeParamsTime>", "8:00am"),
            ("<ExposeItemParams itemID='item_food_sandwich' out='itemName' />", "Sandwich"),
            ("<ExposeItemParams out='price' />", "nothing"),
            ("<ExposeSetupHomeRankParams currentHomeRank='false' getRank='S' out='points' />", "2147483647"),
            (
                "<KeyStringValue key='_drone_trend_message_sport_1'><p0><ItemValue value='item_food_sandwich' /></p0></KeyStringValue>",
                "Sandwich is trending. I'll film. You do the sweating."
            )
        );
    }

    [Fact]
    public void Conditions_read_the_game_as_it_is()
    {
        using var game = Noting.Start();
        var data = DataManager.get;
        // Five sandwiches in the bag put the amount conditions on their edge: 5 is enough, 6 is
        // not. The place matters too, since CustomConditionItem finds them only when its spaces
        // name the Bag.
        data.db.Inventory.Save(
            new Inventory
            {
                id_item = "item_food_sandwich",
                amount = 5,
                space = InventorySpace.Bag,
            }
        );
        // Complete but not marked as successful, so 'lost' counts as completed and as failed at
        // once.
        data.db.MissionState.Save(new() { mission_name = "lost", complete = true });
        // The mission must be known before the graphs that name it are read, because a reference
        // to an unknown mission is reported as an error.
        game.Author<Clipcaster.Game.Logic.MissionLogic>("<MissionLogic name='lost' />");
        // Passes the difference to 39, so energy ends at exactly 39 whatever it was before. A
        // threshold of 39 is then met and one of 40 is not.
        data.energy.ModifyEnergy(39 - data.energy.CurrentEnergy, forceExpense: true);
        // Limits include their lower end: at 8:00am the frame 8-9 holds and 9-20 does not. A
        // condition with valid='false' is turned round, so having too few subscribers makes it
        // true.
        AssertTells(
            game,
            ("<ItemInventoryCustomCondition itemId='item_food_sandwich' amount='5' />", "True"),
            ("<ItemInventoryCustomCondition itemId='item_food_sandwich' amount='6' />", "False"),
            ("<ItemCondition />", "True"),
            ("<StringCondition a='abc' b='b' is='A_Contains_B' />", "True"),
            ("<StringCondition a='abc' is='A_Not_Equals_B' />", "True"),
            ("<HasEnoughEnergyCondition energyThreshold='40' />", "False"),
            ("<HasEnoughEnergyCondition energyThreshold='39' />", "True"),
            ("<TimeFrameCondition frame='8-9' />", "True"),
            ("<TimeFrameCondition frame='9-20' />", "False"),
            ("<TrendsListCondition trends='Rain, Rain' requiredTrends='Rain' />", "True"),
            (
                "<TrendListCondition trends='Rain' is='oneTrend'><requiredTags><TrendValue value='Rain' /><TrendValue value='Snow' /></requiredTags></TrendListCondition>",
                "True"
            ),
            ("<TrendsCondition trend2='Rain' tags='Rain, None' is='oneTrend' />", "True"),
            ("<MissionCondition mission='lost' />", "True"),
            ("<MissionCondition mission='lost' is='isFailed' />", "True"),
            ("<ClipcasterRelarionLevelCondition clipcasterID='Xavier' minLevel='Friend' />", "False"),
            ("<FilterCondition><filter><CustomConditionMission mission='lost' state='Completed' /></filter></FilterCondition>", "True"),
            ("<FilterCondition><filter><CustomConditionMission mission='lost' state='NotStarted' /></filter></FilterCondition>", "False"),
            ("<FilterCondition><filter><CustomConditionItem item='item_food_sandwich' /></filter></FilterCondition>", "False"),
            ("<FilterCondition><filter><CustomConditionItem item='item_food_sandwich' spaces='Bag' /></filter></FilterCondition>", "True"),
            ("<FilterCondition><filter><CustomConditionSubscribers subscribersRequired='1000' valid='false' /></filter></FilterCondition>", "True")
        );
    }

    [Fact]
    public void A_level_that_waits_for_its_mission_counts_only_where_it_is_asked_for()
    {
        using var game = Noting.Start();
        // Xavier holds the level Buddy while Friend is waiting as his next one.
        var xavier = DataManager.get.db.Clipcaster.GetByID(Clipcaster.Game.Npcs.ClipcasterID.Xavier)!;
        (xavier.relation_level, xavier.next_relation_level) = (Clipcaster.Game.Npcs.SocialRelationLevel.Buddy, Clipcaster.Game.Npcs.SocialRelationLevel.Friend);
        // With forceBlockedMission the waiting Friend is accepted, but Buddy, the level he already
        // has, is not. The filter ignores the waiting level unless forceCheckBlockedByMission is
        // set. Acquaintance passes through validOnHigherRelation because Buddy ranks above it.
        AssertTells(
            game,
            ("<ClipcasterRelarionLevelCondition clipcasterID='Xavier' minLevel='Friend' forceBlockedMission='true' />", "True"),
            ("<ClipcasterRelarionLevelCondition clipcasterID='Xavier' minLevel='Buddy' forceBlockedMission='true' />", "False"),
            (Filter("relationLevel='Friend|BestFriend'"), "False"),
            (Filter("relationLevel='Friend|BestFriend' forceCheckBlockedByMission='true'"), "True"),
            (Filter("relationLevel='Acquaintance' validOnHigherRelation='true'"), "True")
        );

        static string Filter(string fields) =>
            $"<FilterCondition><filter><CustomConditionRelationLevel clipcaster='Xavier' {fields} /></filter></FilterCondition>";
    }

    [Fact]
    public void A_catalogue_tells_how_much_of_it_was_filmed()
    {
        using var game = Noting.Start();
        var db = DataManager.get.db;
        var shop = game.Assets.LoadAll<StoreCatalogue>("Items").First(list => list.IsItemInCatalogue(new ItemID("item_food_sandwich")));
        // What the shop offers depends on the player's sex and the time, so the list is taken for
        // the present game.
        var offered = shop.GetAvailableItems(DataManager.get.clipcaster.sex, TimeManager.get.Time);
        AssertTells(game, (Used("zeroItems"), "True"));
        db.ItemUseData.Get("item_food_sandwich").num_videos = 1;
        AssertTells(game, (Used("atLeastOneItem"), "True"));
        // Filming the items on offer now is enough for 'EveryItem'. Entries of the catalogue that
        // are not available do not have to be filmed.
        offered.ForEach(entry => db.ItemUseData.Get(entry.Item).num_videos = 1);
        AssertTells(game, (Used("EveryItem"), "True"));

        string Used(string outcome) => $"<ItemsUsedInCatalogueCondition catalogue='{shop.Key}' is='{outcome}' />";
    }

    [Fact]
    public void A_daily_gate_opens_again_the_next_day()
    {
        using var game = Noting.Start();
        // Asking is what closes the gate: the first question gets True and the same question
        // straight after gets False.
        AssertTells(game, ("<FirstTimeDayCondition firstTimeDayID='daily' />", "True"), ("<FirstTimeDayCondition firstTimeDayID='daily' />", "False"));
        // Time is counted in days, so 1.1 lies in the day after the first and the gate opens once
        // more.
        TimeManager.get.CheatForceSetTime(1.1f);
        AssertTells(game, ("<FirstTimeDayCondition firstTimeDayID='daily' />", "True"), ("<FirstTimeDayCondition firstTimeDayID='daily' />", "False"));
    }
}
