using System.Numerics;
using Clipcaster.Engine.Animation;
using Clipcaster.Engine.Input;
using Clipcaster.Game.Characters;
using Clipcaster.Game.Missions;
using Clipcaster.Game.Npcs;
using Clipcaster.Game.Trends;
using Clipcaster.Game.Ui;
using Clipcaster.Game.World;
using static Clipcaster.Game.Npcs.ClipcasterID;
using static Clipcaster.Game.Tests.TestGame;

namespace Clipcaster.Game.Tests.Npcs;

/// <summary>People whom a happening puts somewhere, and what they do there.</summary>
public class SpawnerTests
{
    const string Greeting = "<SFDialogue><Dialogue><Line en='Tickets!' es='¡Billetes!' /></Dialogue></SFDialogue>";

    static readonly Vector3 spot = new(4, 0, 2);

    [Theory]
    [InlineData("SpawnCustomNPC='true' CustomNPCSex='Female'")]
    [InlineData("SpawnCustomNPC='true' CustomNPCSex='Male'")]
    [InlineData("SpawnRandomNPC='true' RandomNPCSex='Male'")]
    [InlineData("SpawnStoryNPC='true' StoryNPCId='Edgar'")]
    [InlineData("SpawnTalentNPC='true' TalentId='Nimbo'")]
    public void Every_kind_of_person_stands_at_the_spot_dressed_and_says_their_line(string who)
    {
        using var game = StartAt(SceneType.Street_CityCenter, 11);

        Person(ClipcasterID.Edgar).Row.ModifyRelationLevel(SocialRelationLevel.Acquaintance);
        var body = Spawn(game, $"<NPCSpawner {who} />{Greeting}<SFEmotion Emotion='bored' />").GetNPCSpawnedCharacterBase()!;

        Assert.InRange(Vector3.Distance(spot, body.Object.Position), 0, 0.1f);
        Assert.Equal((false, "emotion_bored"), (body.IsVanished, body.currentEmotion!.Name));
        game.StandBefore(body.Object, 0.7f);
        game.Press(Key.Space);
        game.PlayUntil(() => game.IsTalking, atMost: 6);
        Assert.Equal(["Tickets!"], game.ReadTalk());
        game.PlayUntil(() => body.currentEmotion?.Name == "emotion_bored", what: "Their going back to it");
    }

    [Fact]
    public void One_of_the_town_is_given_back_as_they_were_though_the_friendship_has_cooled()
    {
        using var game = StartAt(SceneType.Street_CityCenter, 11);
        var edgar = Person(Edgar);
        const string FriendsOnly = "<NPCSpawner SpawnStoryNPC='true' StoryNPCId='Edgar' useRelationLevel='true' minimumRelation='Friend' />";
        Assert.Null(Spawn(game, FriendsOnly).GetNPCSpawnedCharacterBase());

        edgar.Row.ModifyRelationLevel(SocialRelationLevel.Friend);
        var spawner = Spawn(game, FriendsOnly + Greeting + "<SFTrends Trends='Edgar, Fountain' />");
        Assert.Equal([TrendName.Edgar, TrendName.Fountain], edgar.Get<InterestObject>()!.trends);
        edgar.Row.ModifyRelationLevel(SocialRelationLevel.Acquaintance);
        spawner.Object.Destroy();
        game.Play(1);

        Assert.False(edgar.Walk.IsLocked);
        Assert.Equal([TrendName.Edgar], edgar.Get<InterestObject>()!.trends);
        game.Visit(SceneType.Bar_Ancla, 21);
        Assert.DoesNotContain("Tickets!", game.TalkTo(Edgar));
    }

    [Fact]
    public void A_line_and_a_ban_on_talking_end_with_the_spawner()
    {
        using var game = StartAt(SceneType.Street_CityCenter, 11);
        var spawner = Spawn(
            game,
            "<NPCSpawner SpawnStoryNPC='true' StoryNPCId='Edgar' /><SFDisableInteraction /><SFTextTooltip localeKey='_guest_gift' /><SFLookAt lookAtGO='Gull' /><Object name='Gull' position='0 1.5 2' />"
        );
        var edgar = Person(Edgar).CharBase;
        Assert.Equal((false, "Gull", true), (edgar.interactive!.Enabled, edgar.ikControl!.GetTargetLookAt()?.Name, Says()));

        spawner.Object.Destroy();
        game.Step(game.FrameTime);

        Assert.Equal((true, false), (edgar.interactive.Enabled, Says()));

        bool Says() => game.Scenes.FindAll<UIWorldTooltipsText>().Any(line => line.Position.PivotWorldPoint is { X: > 3.5f and < 4.5f, Z: > 1.5f and < 2.5f });
    }

    [Fact]
    public void After_a_talk_they_turn_back_to_their_spot()
    {
        using var game = StartAt(SceneType.Street_CityCenter, 11);
        var edgar = Spawn(game, $"<NPCSpawner SpawnStoryNPC='true' StoryNPCId='Edgar' />{Greeting}<SFRestoreAnchor />").GetNPCSpawnedCharacterBase()!.Object;
        game.StandBefore(edgar, -1.2f);
        game.Press(Key.Space);
        game.PlayUntil(() => game.IsTalking, atMost: 6);
        game.ReadTalk();
        Assert.True(edgar.Forward.Z < -0.8f);

        game.PlayUntil(() => edgar.Forward.Z > 0.95f, atMost: 15, what: "His turning back");

        Assert.InRange(Vector3.Distance(spot, edgar.Position), 0, 0.2f);
    }

    [Fact]
    public void Somebody_made_up_for_a_place_with_nothing_of_their_own_to_say_makes_small_talk()
    {
        using var game = StartAt(SceneType.Street_CityCenter, 11);
        var extra = Spawn(game, "<NPCSpawner SpawnCustomNPC='true' />").GetNPCSpawnedCharacterBase()!.Object;
        game.StandBefore(extra);
        game.Press(Key.Space);
        game.PlayUntil(() => game.IsTalking, atMost: 6);
    }

    [Fact]
    public void Of_those_who_are_made_up_some_men_have_beards_and_no_woman()
    {
        using var game = WithoutScene();
        Assert.Equal((true, false), (HasBeard(ESex.Male), HasBeard(ESex.Female)));

        static bool HasBeard(ESex sex) =>
            Enumerable
                .Range(0, 100)
                .Any(_ => new GeneratedOutfit().GenerateBodyParts(sex).Exists(part => part.ToString().StartsWith("item_beard", StringComparison.Ordinal)));
    }

    [Fact]
    public void Friends_come_in_the_order_of_their_closeness_and_a_spot_without_one_stays_empty()
    {
        using var game = StartAt(SceneType.Street_CityCenter, 11);
        Person(Teo).Row.ModifyRelationLevel(SocialRelationLevel.Friend);
        Person(Noor).Row.ModifyRelationLevel(SocialRelationLevel.BestFriend);

        var came = Enumerable
            .Range(0, 3)
            .Select(index => Spawn(game, $"<NPCSpawner SpawnFriend='true' FriendIndex='{index}' minRelationLevel='Friend' />").GetNPCSpawnedCharacterBase());

        Assert.Equal([Person(Noor).CharBase, Person(Teo).CharBase, null], came);
    }

    [Theory]
    [InlineData("SpawnCustomNPC='true'")]
    [InlineData("SpawnRandomNPC='true' RandomNPCSex='Male'")]
    [InlineData("SpawnStoryNPC='true' StoryNPCId='Edgar'")]
    public void A_sign_comes_after_its_delay_and_goes_with_the_spawner(string who)
    {
        using var game = StartAt(SceneType.Street_CityCenter, 11);
        foreach (var person in NPCManager.get.StoryNPCs)
            person.Row.ModifyRelationLevel(SocialRelationLevel.Acquaintance);
        var spawner = Spawn(game, $"<NPCSpawner {who} /><SFStoryUnkownTooltip showDelay='2' />");
        Assert.False(HasSign());
        game.Play(1.5f);
        Assert.True(HasSign());

        spawner.Object.Destroy();
        game.Play(0.5f);

        Assert.False(HasSign());

        bool HasSign() => game.Scenes.FindAll<UIWorldTooltipsBase>().Any(sign => sign.Position.PivotWorldPoint is { X: > 3 and < 5, Z: > 1 and < 3 });
    }

    [Theory]
    [InlineData("SpawnCustomNPC='true'")]
    [InlineData("SpawnRandomNPC='true' RandomNPCSex='Male'")]
    [InlineData("SpawnStoryNPC='true' StoryNPCId='Edgar'")]
    public void Who_has_something_to_say_stays_in_the_picture_and_keeps_the_key_before_a_passer_by(string who)
    {
        using var game = StartAt(SceneType.Street_CityCenter, 11);
        var speaker = Spawn(game, $"<NPCSpawner {who} />{Greeting}").GetNPCSpawnedCharacterBase()!.Object;
        Assert.True(speaker.GetInChildren<Skeleton>()!.StaysSolid);
        var other = Spawn(game, "<NPCSpawner SpawnRandomNPC='true' RandomNPCSex='Female' />").GetNPCSpawnedCharacterBase()!.Object;
        other.Get<CharacterBase>()!.thirdPersonCharacter!.Warp(speaker.Position + Vector3.UnitX * 0.6f, Quaternion.Identity);
        PlayerManager.get.ThirdPersonCharacter!.Warp(speaker.Position + new Vector3(0.4f, 0, 0.9f), Quaternion.CreateFromAxisAngle(Vector3.UnitY, MathF.PI));
        game.Play(0.5f);
        Assert.Equal(speaker, PlayerManager.get.Interactor!.CurrentIteractive);
    }

    [Theory]
    [InlineData("SpawnCustomNPC='true'")]
    [InlineData("SpawnStoryNPC='true' StoryNPCId='Edgar'")]
    public void A_graph_walks_them_to_a_point_and_hears_of_their_arrival(string who)
    {
        using var game = StartAt(SceneType.Street_CityCenter, 11);
        const string Goal = "Home_StreetCenter_Enter";

        var body = Spawn(
                game,
                $"""
                <NPCSpawner {who} />
                <SFVisualLogic><Logic><NPCLogic>
                  <EntryNPCPosition anchorName='{Goal}' />
                  <EntryNPCArrived anchorName='{Goal}'><SetGlobalVariableNode globalVar='festival_cup_won' value='1' /></EntryNPCArrived>
                </NPCLogic></Logic></SFVisualLogic>
                """
            )
            .GetNPCSpawnedCharacterBase()!;
        game.PlayUntil(() => DataManager.get.db.Variable.GetVariable("festival_cup_won") == 1, atMost: 40, what: "The arrival");

        Assert.InRange(Vector3.Distance(game.Scenes.FindObject(Goal)!.Position, body.Object.Position), 0, 1);
    }

    [Fact]
    public void Only_guests_who_were_won_over_are_shared_out()
    {
        using var game = StartAt(SceneType.Street_CityCenter, 11);
        MissionManager.get.FinishMission(game.OpenMission("guest_mudo_photo"), success: true);
        MissionManager.get.FinishMission(game.OpenMission("guest_nimbo_photo"), success: false);

        Spawn(
            game,
            """
            <NPCSpawnerTalentHandler NPCSpawners='Left, Right' minNPCs='2'>
              <talentDatas><Entry key='Mudo' value='guest_mudo_photo' /><Entry key='Nimbo' value='guest_nimbo_photo' /></talentDatas>
            </NPCSpawnerTalentHandler>
            <Object name='Left'><NPCSpawner SpawnTalentNPC='true' /></Object>
            <Object name='Right' position='1 0 0'><NPCSpawner SpawnTalentNPC='true' /></Object>
            """
        );

        Assert.Equal([Mudo], NPCManager.get.talentNPC.Present.Select(guest => guest.ClipcasterId));
    }

    [Fact]
    public void A_rank_brings_its_owner_and_a_stranger_for_a_generated_channel()
    {
        using var game = StartAt(SceneType.Street_CityCenter, 11);
        var channels = DataManager.get.db.Channel;

        Assert.Equal(Person(Kathia).CharBase, At(channels.First(row => row.owner == Kathia)!.ranking));
        // Women have the odd numbers.
        foreach (int number in (int[])[0, 1])
        {
            var stranger = At(channels.First(row => row.owner == ClipcasterID.Random && row.id % 2 == number)!.ranking);
            Assert.NotNull(stranger.Get<NPCSpawnerCustom>());
            Assert.Equal(number == 1 ? ESex.Female : ESex.Male, stranger.characterSex);
        }

        CharacterBase At(int rank) => Spawn(game, $"<NPCSpawner SpawnChannelOwner='true' Rank='{rank}' />").GetNPCSpawnedCharacterBase()!;
    }

    static NPCSpawner Spawn(TestGame game, string parts)
    {
        var made = ((Template)game.Assets.ReadText($"<Object name='Spot' position='4 0 2'>{parts}</Object>")!).Instantiate();
        game.Play(1.5f);
        return made.Get<NPCSpawner>()!;
    }
}
