using System.Numerics;
using Clipcaster.Engine.Input;
using Clipcaster.Game.Characters;
using Clipcaster.Game.FreeRoam;
using Clipcaster.Game.Input;
using Clipcaster.Game.Items;
using Clipcaster.Game.Missions;
using Clipcaster.Game.Npcs;
using Clipcaster.Game.Trends;
using Clipcaster.Game.Ui;
using Clipcaster.Game.World;
using static Clipcaster.Game.Npcs.ClipcasterID;
using static Clipcaster.Game.Tests.TestGame;

namespace Clipcaster.Game.Tests.Npcs;

/// <summary>Talks, presents and kisses, as a player has them.</summary>
public class MeetingTests
{
    const int Sunday = 6;

    static Vector3 PlayerPosition => PlayerManager.get.Player!.Position;

    [Fact]
    public void A_door_that_has_only_words_to_say_takes_the_key_from_nobody_beside_the_player()
    {
        using var game = StartAt(SceneType.Street_CityCenter, 14);
        NPCManager.get.randomNPC.PauseRandomNPC();
        var door = game.Scenes.FindObject("Flora")!.GetAllInChildren<InteractiveSign>().Single(sign => sign.Name != "Flora").Get<InteractiveSpot>()!;
        Assert.True(game.StandAt(door));
        Person(Paloma).Walk.LockStoryNPC(1, 1);
        var (before, way) = (PlayerPosition, PlayerManager.get.Player!.Rotation);
        PlayerManager.get.ThirdPersonCharacter!.Warp(Vector3.Zero, way);
        Person(Paloma).WarpToPosition(before + Vector3.Transform(Vector3.UnitX, way), Quaternion.Identity);
        game.Play(0.5f);
        PlayerManager.get.ThirdPersonCharacter!.Warp(before, way);
        game.Play(0.5f);
        Assert.Equal(Person(Paloma).Object, PlayerManager.get.Interactor!.CurrentIteractive);
    }

    [Fact]
    public void No_stool_beside_the_way_takes_the_key_from_somebody_with_a_sign_straight_ahead()
    {
        using var game = StartAt(SceneType.Bar_Ancla, 20);
        var balta = Person(Balta);
        (balta.Row.relation_level, balta.Row.owes_introduction) = (SocialRelationLevel.Acquaintance, true);
        game.PlayUntil(() => balta.Object.Get<InteractiveSpot>()!.IsMarked, what: "A stranger's sign");
        var here = balta.Object.Position + new Vector3(-0.8f, 0, 1.7f);
        PlayerManager.get.ThirdPersonCharacter!.Warp(here, NPCInteractor.GetDesiredRotation(here, balta.Object.Position));
        game.Play(0.5f);
        Assert.Equal(balta.Object, PlayerManager.get.Interactor!.CurrentIteractive);
    }

    [Fact]
    public void Whoever_takes_a_step_after_a_talk_can_still_be_talked_to_and_no_chair_takes_the_key()
    {
        using var game = StartAt(SceneType.Bar_Ancla, 22);
        var xavier = Person(Xavier);
        var stool = game.Scenes.FindObject("Ancla_Stool_1")!;
        xavier.Walk.LockStoryNPC(1, 1);
        xavier.WarpToPosition(stool.Position with { Y = 0 } + new Vector3(0.9f, 0, 1.1f), Quaternion.Identity);
        game.TalkTo(Xavier);
        game.Play(0.3f);
        Assert.Equal(xavier.Object, PlayerManager.get.Interactor!.CurrentIteractive);
        xavier.Object.Position += Vector3.Normalize((xavier.Object.Position - PlayerPosition) with { Y = 0 }) * 0.7f;
        game.Play(0.5f);
        Assert.Equal(xavier.Object, PlayerManager.get.Interactor!.CurrentIteractive);
    }

    [Fact]
    public void A_stranger_introduces_herself_and_then_talks_about_the_day()
    {
        using var game = StartAt(SceneType.Shop_Lumen, 11, weather: Weather.Rain);
        var runa = Person(Runa);
        Assert.NotNull(game.Scenes.Find<UIWorldTooltipsStoryUnknown>());

        Assert.Contains("Runa. I mend things.", game.TalkTo(Runa)[1]);
        Assert.Equal(SocialRelationLevel.Acquaintance, runa.Row.relation_level);
        game.PlayUntil(() => game.Scenes.Find<UIWorldTooltipsHeart>() != null, atMost: 2, what: "The heart");

        string[] said = [.. Enumerable.Range(0, 5).Select(_ => game.TalkTo(Runa).Single())];
        Assert.Contains("very, very wet", said[0]);
        Assert.Equal(5, said.Distinct().Count());
        Assert.DoesNotContain(said, line => line.Contains("dropped a washer") || line.Contains("Another year"));
        Assert.Equal(1, runa.Row.relation_points);

        game.PlayUntil(() => runa.CharBase.IsOnAnchor("Lumen_Keeper") && !runa.Walk.IsLocked, what: "Her going back to work");
    }

    [Theory]
    [InlineData(false, 2.6f)]
    [InlineData(true, 12)]
    public void Whoever_has_a_sign_stops_once_for_a_player_who_comes_running_or_was_sent_to_them(bool isSought, float distance)
    {
        using var game = StartAt(SceneType.Street_CityPort, 18.9f);
        if (isSought)
            game.OpenMission("errand", "missionType='Secondary'", Errand(Edgar));
        var edgar = Person(Edgar);
        game.PlayUntil(() => edgar.Walk.IsFollowingPath(), atMost: 30, what: "Edgar leaving his stall");
        game.Play(1.5f);
        PlayerManager.get.ThirdPersonCharacter!.Warp(edgar.Object.Position - edgar.Object.Forward * distance, edgar.Object.Rotation);
        if (!isSought)
            game.Input.KeyDown(Key.A);
        game.PlayUntil(() => edgar.IsInteracting, atMost: 0.7f, what: "His stopping");
        game.Input.KeyUp(Key.A);
        game.PlayUntil(() => !edgar.IsInteracting, atMost: 12, what: "His going on");
        game.Play(1);
        Assert.True(edgar.Walk.IsFollowingPath());
        Assert.False(edgar.IsInteracting);
    }

    [Fact]
    public void Whoever_comes_to_stay_does_not_stop_in_the_door_for_a_player_who_was_sent_to_them()
    {
        using var game = StartAt(SceneType.Bar_Ancla, 18.9f);
        game.OpenMission("errand", "missionType='Secondary'", Errand(Edgar));
        var edgar = Person(Edgar);
        game.PlayUntil(() => !edgar.CharBase.IsHiding, atMost: 30, what: "Edgar coming in");
        game.Play(1.5f);
        Assert.False(edgar.IsInteracting);
    }

    [Fact]
    public void Whoever_gets_up_to_leave_turns_to_a_player_who_was_sent_to_them_and_goes_on_once_that_one_sits()
    {
        using var game = StartAt(SceneType.Street_CityPort, 11.9f);
        game.OpenMission("errand", "missionType='Secondary'", Errand(Balta));
        NPCManager.get.randomNPC.PauseRandomNPC();
        game.StandAt(game.Scenes.FindObject("StreetPort_Cafe_2")!.Get<InteractiveSpot>()!);
        var balta = Person(Balta);
        game.PlayUntil(() => balta.IsInteracting, atMost: 30, what: "His stopping");
        game.Play(1.2f);
        Assert.InRange(ThirdPersonCharacter.Angle(balta.Object.Forward, PlayerPosition - balta.Object.Position), 0, 10);
        game.Press(Key.Space);
        game.PlayUntil(() => GameStateManager.get.currentState is GameStatePositionAnchor, atMost: 5);
        game.PlayUntil(() => !balta.IsInteracting, atMost: 12, what: "His going on");
    }

    [Fact]
    public void Nobody_is_late_for_a_player_who_merely_spends_the_day_in_the_same_street()
    {
        using var game = StartAt(SceneType.Street_CityPort, 17.8f);
        game.OpenMission("errand", "missionType='Secondary'", Errand(Edgar));
        game.PlayUntil(() => Person(Edgar).Walk.IsFollowingPath(), atMost: 60, what: "Edgar leaving his stall");
        Assert.InRange(TimeManager.get.Time.Minute, 0, 9);
    }

    [Fact]
    public void Whoever_has_something_for_a_player_in_the_room_waits_for_them_past_closing_time()
    {
        using var game = StartAt(SceneType.CityHall_Office, 19.9f);
        var errand = game.OpenMission("errand", "missionType='Secondary'", Errand(Alcaldesa));
        var mayor = Person(Alcaldesa);
        game.PlayUntil(() => TimeManager.get.Time is { Hour: 12, Minute: > 10 }, atMost: 60, "Ten past eight in the evening");
        Assert.Equal((false, false), (mayor.CharBase.IsHiding, mayor.Walk.IsFollowingPath()));
        MissionManager.get.FinishMission(errand, success: true);
        game.PlayUntil(() => mayor.Walk.IsFollowingPath(), atMost: 10, what: "Her going home");
    }

    static string Errand(ClipcasterID who) => $"<MissionStep text='_app_map' npc='{who}'><talk><Line en='Yes?' es='¿Sí?' /></talk></MissionStep>";

    [Fact]
    public void Whoever_has_a_sign_looks_for_no_player_between_two_places()
    {
        using var game = StartAt(SceneType.Street_CityCenter, 11);
        game.OpenMission(
            game.Author<Clipcaster.Game.Logic.NPCMissionLogic>(
                """
                <NPCMissionLogic name='errand'>
                  <NPCMissionExtraCharacter npc='Paloma'><extraDialogue><Line en='Yes?' es='¿Sí?' /></extraDialogue></NPCMissionExtraCharacter>
                </NPCMissionLogic>
                """,
                "Missions/"
            ).Name
        );
        // There is no player in the fifth frame of a load, and the signs are looked after in every ninth or tenth.
        for (int frames = 3; frames < 7; frames++)
        {
            Person(Paloma).HideNPCIcons();
            Person(Paloma).ShowNPCIcons();
            game.Frames(frames);
            SceneManager.get.LoadScene(SceneType.Street_CityCenter);
            game.PlayUntilLoaded();
        }
    }

    [Fact]
    public void People_mention_the_first_video_a_costume_and_new_clothes()
    {
        using var game = StartAt(SceneType.Street_CityPort, 11);
        Person(Edgar).Row.ModifyRelationLevel(SocialRelationLevel.Acquaintance);
        DataManager.get.db.MissionState.Save(new MissionState { mission_name = "onboarding_home_publish_justchatting", complete = true });
        Assert.Equal("Saw your video. Didn't blink.", game.TalkTo(Edgar)[^1]);
        DataManager.get.db.Inventory.AddItem(new ItemID("item_mask_gull"), 1, InventorySpace.CurrentDressing, equipped: true, checkClothDuplication: false);
        Assert.Equal("Something's on you. Leave it.", game.TalkTo(Edgar)[^1]);

        game.Visit(SceneType.Shop_Brisa, 12);
        Person(Noor).Row.ModifyRelationLevel(SocialRelationLevel.Acquaintance);
        DataManager.get.db.Inventory.GetSlot(new ItemID("item_mask_gull"), InventorySpace.CurrentDressing)!.equiped = false;
        DataManager.get.db.Inventory.AddItem(new ItemID("item_glasses_round"), 1, InventorySpace.CurrentDressing, equipped: true, isItemBought: true);
        Assert.Matches("label|dummy|kept it", game.TalkTo(Noor)[^1]);
    }

    [Fact]
    public void People_mention_a_photo_and_a_birthday()
    {
        using var game = StartAt(SceneType.Street_CityPort, 11);
        Person(Edgar).Row.ModifyRelationLevel(SocialRelationLevel.Acquaintance);
        DataManager.get.db.SocivaPostDB.Save(
            new SocivaPostDB
            {
                clipcaster = ClipcasterID.you,
                content_type = SocivaContent.Selfie,
                publish_date = TimeManager.get.Time.Value,
            }
        );
        Assert.Equal("Saw your photo. Very still.", game.TalkTo(Edgar)[^1]);
        do TimeManager.get.CheatForceSetTime(TimeManager.get.Time.Value + 1);
        while (!DataManager.get.clipcaster.IsBirthDay);
        Assert.Equal("Birthday. Well done.", game.TalkTo(Edgar)[^1]);
    }

    [Fact]
    public void Somebody_on_their_way_stops_for_the_player_and_walks_on()
    {
        using var game = StartAt(SceneType.Street_CityCenter, 9.97f);
        var dimitri = Person(Dimitri);
        game.PlayUntil(() => dimitri.Object.Position.X < -3, what: "His walk to the shop");
        game.StandBefore(dimitri.Object);
        game.Play(1);
        var stopped = dimitri.Object.Position;
        game.Play(2);
        Assert.True(Vector3.Distance(stopped, dimitri.Object.Position) < 0.05f);

        Assert.Equal(2, game.TalkTo(Dimitri).Count);
        game.PlayUntil(() => dimitri.Walk.GetScene() == SceneType.Shop_Tomos, atMost: 40, what: "His arrival");
    }

    [Theory]
    [InlineData(1.5f)]
    [InlineData(0.46f)]
    public void The_player_comes_to_talking_distance_on_their_own_side(float metres)
    {
        using var game = StartAt(SceneType.Street_Beach, 11);
        var iker = Person(Iker).Object;
        game.StandBefore(iker, metres);
        game.Press(Key.Space);
        game.PlayUntil(() => game.IsTalking, atMost: 4);
        Assert.InRange((PlayerPosition - iker.Position).Z, 0.7f, 1.1f);
    }

    [Fact]
    public void Between_two_friends_the_player_steps_out_of_the_way_of_both()
    {
        using var game = StartAt(SceneType.Street_CityHall, 11, Sunday);
        var (xavier, teo) = (Person(Xavier).Object.Position, Person(Teo).Object.Position);
        Assert.InRange(Vector3.Distance(xavier, teo), 0.8f, 1);
        PlayerManager.get.ThirdPersonCharacter!.Warp((xavier + teo) / 2, NPCInteractor.GetDesiredRotation(teo, xavier));
        Person(Xavier).Talk();
        game.PlayUntil(() => game.IsTalking, atMost: 4);
        Assert.All([xavier, teo], person => Assert.InRange(Vector3.Distance(person, PlayerPosition), 0.6f, 1.2f));
    }

    [Fact]
    public void An_approach_that_a_scene_cuts_short_gives_the_keys_back_and_no_talk_follows()
    {
        using var game = StartAt(SceneType.Street_Beach, 11);
        game.StandBefore(Person(Iker).Object, 1.5f);
        game.Press(Key.Space);
        Assert.False(InputManager.inputs.Walking.enabled);
        Person(Iker).LockStoryNPC(1, WalkManager.Scripted);
        game.Play(3);
        Assert.True(InputManager.inputs.Walking.enabled && !game.IsTalking && !PlayerManager.get.CustomThirdPersonUserControl!.AI_Controlled);
    }

    [Fact]
    public void Presents_count_by_taste_within_the_limits_and_the_taste_becomes_known()
    {
        using var game = StartAt(SceneType.Street_Beach, 11);
        var iker = Person(Iker).Row;
        iker.ModifyRelationLevel(SocialRelationLevel.Friend);
        var refusals = game.HearRefusals();
        foreach (string item in new[] { "item_food_pancakes", "item_food_sardines", "item_ring", "item_gift_comic" })
            game.Give(item);

        game.HandTo(Iker, "item_ring");
        game.HandTo(Iker, "item_food_pancakes");
        Assert.Equal((151, 0, null), (iker.relation_points, game.Count("item_food_pancakes"), PlayerManager.get.EquippedItem));
        Assert.Equal("emotion_love", Person(Iker).CharBase.currentEmotion!.Name);
        game.HandTo(Iker, "item_food_sardines");
        DataManager.get.db.Clipcaster.ProcessDailyNPC(EDayOfWeek.Tuesday);
        game.HandTo(Iker, "item_food_sardines");
        DataManager.get.db.Clipcaster.ProcessDailyNPC(EDayOfWeek.Wednesday);
        game.HandTo(Iker, "item_gift_comic");

        Assert.Equal(131, iker.relation_points);
        Assert.Equal(["_gift_refused_item", "_gift_refused_day", "_gift_refused_week"], refusals);
        Assert.Equal((1, 1), (game.Count("item_ring"), game.Count("item_gift_comic")));
        Assert.Equal(["item_food_pancakes", "item_food_sardines"], DataManager.get.db.ClipcastersGift.All(row => row.discovered).Select(row => row.item));

        // On a birthday one more is welcome.
        do TimeManager.get.CheatForceSetTime(TimeManager.get.Time.Value + 1);
        while (!iker.IsBirthDay);
        game.HandTo(Iker, "item_gift_comic");
        Assert.Equal(0, game.Count("item_gift_comic"));
    }

    [Fact]
    public void Whoever_only_wants_a_word_keeps_what_they_have_in_hand()
    {
        using var game = StartAt(SceneType.Street_Beach, 11);
        PlayerManager.get.EquipItem(game.Give("item_gift_comic").LoadItem()!);
        game.StandBefore(Person(Iker).Object);
        game.Press(Key.Space);
        game.PlayUntil(() => game.IsTalking, atMost: 6);
        game.ReadTalk();
        Assert.Equal(1, game.Count("item_gift_comic"));
    }

    [Fact]
    public void What_a_mission_sends_goes_to_its_receiver_only()
    {
        using var game = StartAt(SceneType.Street_CityCenter, 11);
        var refusals = game.HearRefusals();
        var errand = game.Author<Clipcaster.Game.Logic.NPCMissionLogic>(
            """
            <NPCMissionLogic name='errand' clipcasterGiver='Reme'>
              <pendingDialogue><Line en='Still here?' es='¿Sigues aquí?' /></pendingDialogue>
              <NPCMissionExtraCharacter npc='Paloma' questItem='item_food_bun'><extraDialogue><Line en='A bun!' es='¡Un bollo!' /></extraDialogue></NPCMissionExtraCharacter>
            </NPCMissionLogic>
            """,
            "Missions/"
        );
        game.OpenMission(errand.Name);
        Person(Reme).Row.ModifyRelationLevel(SocialRelationLevel.Acquaintance);
        game.Give("item_food_bun");
        game.PlayUntil(() => game.Scenes.Find<UIWorldTooltipsQuest>() != null, atMost: 10, what: "The sign over Paloma");

        Assert.Equal(["Still here?"], game.TalkTo(Reme));
        game.HandTo(Reme, "item_food_bun");
        Assert.Equal(["_gift_refused_promised"], refusals);
        game.HandTo(Paloma, "item_food_bun");
        string[] said = [.. game.ReadTalk()];
        Assert.Contains("I'm Paloma", said[0]);
        Assert.Equal("A bun!", said[^1]);
    }

    [Theory]
    [InlineData(SocialInteraction.TagOnShotlyn)]
    [InlineData(SocialInteraction.GiftLike)]
    [InlineData(SocialInteraction.Talk)]
    public void Whoever_was_won_over_without_a_word_still_introduces_themselves_once(SocialInteraction interaction)
    {
        using var game = StartAt(SceneType.Shop_Lumen, 11);
        Person(Runa).Row.ApplySocialInteraction(interaction);
        Assert.True(Person(Runa).Row.IsKnown);

        Assert.Contains("Runa. I mend things.", game.TalkTo(Runa)[1]);
        Assert.Single(game.TalkTo(Runa));
    }

    [Fact]
    public void Edgar_says_who_he_is_before_he_sews_a_bag()
    {
        using var game = StartAt(SceneType.Street_CityPort, 11);
        game.Scenes.Find<InteractiveBagUpgrader>()!.UpgradeBag();
        game.PlayUntil(() => game.IsTalking);
        Assert.Equal("Edgar. Sails. Bags.", game.ReadTalk()[0]);
    }

    [Fact]
    public void A_parcel_once_fetched_is_taken_by_whoever_ordered_it_and_pays()
    {
        using var game = StartAt(SceneType.Home_Basic, 11);
        DataManager.get.vidoraChannel.followers = 10;
        Person(Alcaldesa).Row.ModifyRelationLevel(SocialRelationLevel.Acquaintance);
        var offer = Enumerable.Range(0, 30).SelectMany(_ => game.DrawOrders()).First(order => order is DeliveryLogic);
        MissionManager.get.AcceptOrder(offer);
        var order = (DeliveryLogic)MissionManager.get.GetOpenMissionByName(offer.Name)!;
        string parcel = DataManager.get.relations.key_item_delivery_mission.ToString();
        game.Visit(Person(order.Applicant).Walk.GetScene(), 11);
        game.Play(3);
        Assert.Null(game.Scenes.Find<UIWorldTooltipsStoryOrder>());
        game.Travel(DataManager.get.db.WorldMapSpot.GetByID(order.CurrentSpot)!.scene);
        game.Visit(Person(order.Applicant).Walk.GetScene(), 11);
        game.PlayUntil(() => game.Scenes.Find<UIWorldTooltipsStoryOrder>() != null, what: "The sign of a parcel that was fetched");
        float money = DataManager.get.money.GetMoney();

        game.HandTo(order.Applicant, parcel);

        Assert.Equal(0, game.Count(parcel));
        Assert.True(DataManager.get.money.GetMoney() > money);
    }

    [Theory]
    [InlineData(SocialRelationLevel.Mate, 50, "Kiss", 10)]
    [InlineData(SocialRelationLevel.Mate, 0, "KissDodged", 0)]
    [InlineData(SocialRelationLevel.Married, 0, "Kiss", 10)]
    public void A_kiss_is_returned_unless_luck_has_run_out_and_leaves_only_the_walking_keys_on(SocialRelationLevel level, float luck, string answer, int points)
    {
        using var game = StartAt(SceneType.Street_Beach, 11);
        var iker = Person(Iker);
        iker.Row.ModifyRelationLevel(level);
        int before = iker.Row.relation_points;
        DataManager.get.saveGame.luck = luck;
        game.StandBefore(iker.Object);
        game.Press(Key.Digit4);
        game.PlayUntil(() => iker.CharBase.animator!.IsPlaying(answer), atMost: 6, what: answer);
        game.WaitForState(FreeRoamStates.Idle);
        game.Play(0.2f);
        Assert.Equal(points, iker.Row.relation_points - before);
        Assert.True(InputManager.inputs.Walking.enabled && !InputManager.inputs.UI.enabled);
    }

    [Fact]
    public void A_player_in_somebody_elses_body_still_walks_and_talks()
    {
        using var game = StartAt(SceneType.Street_Beach, 11);
        PlayerManager.get.CharacterBase!.SetNPCBody(Reme);
        game.Play(0.2f);
        Assert.Equal(PlayerManager.get.Player!.GetAllInChildren<Clipcaster.Engine.Animation.Animator>().Single(), PlayerManager.get.animator);

        game.StandBefore(Person(Iker).Object, 1.5f);
        game.Press(Key.Space);
        game.PlayUntil(() => game.IsTalking, atMost: 4);

        Assert.InRange((PlayerPosition - Person(Iker).Object.Position).Z, 0.7f, 1.1f);
    }

    [Fact]
    public void A_passer_by_answers_and_goes_on()
    {
        using var game = StartAt(SceneType.Street_CityHall, 12);
        var person = NPCManager.get.randomNPC.People.First(person =>
            person.charBase is { isAnchored: true, currentPositionAnchor: { anchorPosition: null, Name: var spot } } && !spot.Contains("Talk")
        );
        game.StandBefore(person.Object, 0.8f);
        game.Press(Key.Space);
        game.PlayUntil(() => game.IsTalking, atMost: 2);
        Assert.Single(game.ReadTalk());
        game.PlayUntil(() => !person.IsInteracting && (person.charBase.isAnchored || person.agent.hasTarget), what: "Their going on");
    }
}
