/*
 * Plays the social side of the game: guests at the door, courtship up to marriage, moving house,
 * divorce and the hackers' visits. The marriage methods loop by weeks, giving presents or talks
 * until an invitation appears, and GoOnADate then brings what the relation level calls for, waits
 * for a fitting hour and accepts. Relation levels are read from the database rows as the loops
 * run, and a limit on the weeks turns a stalled courtship into a failure. MoveHouse and
 * DivorceXavier need Xavier as the spouse, so they belong after MarryXavier, with the move first.
 */
using System.Numerics;
using Clipcaster.Engine.Input;
using Clipcaster.Engine.Interface;
using Clipcaster.Engine.Navigation;
using Clipcaster.Game.Characters;
using Clipcaster.Game.Items;
using Clipcaster.Game.Npcs;
using Clipcaster.Game.Trends;
using Clipcaster.Game.World;

namespace Clipcaster.Game.Tests.WholeGame;

/// <summary>Guests, a marriage from its first coffee to its end, and the hackers.</summary>
sealed partial class Resident
{
    /// <summary>
    /// Days count from zero, so the seventeenth day of a season has index 16.
    /// </summary>
    const int Seventeenth = 16;
    const string MoveIn = "Would you like to move in with me?";

    public void MeetTheFirstGuest()
    {
        AnswerTheDoor(ClipcasterID.NanaTurbo);
        GoTo(SceneType.Shop_Arcadia);
        WinAtTheCabinet();
        runner.Settle();
        GoTo(SceneType.Home_Basic);
        // Left at its defaults, ChooseGame opens the seat for a take and also asserts that the
        // game is not marked as ordered.
        ChooseGame(PuddleHop);
        Record("Gameplay");
        PublishFor(ClipcasterID.NanaTurbo);
    }

    public void MeetTheOtherGuests()
    {
        AnswerTheDoor(ClipcasterID.Mudo);
        GoTo(SceneType.Street_CityHall);
        game.StandBefore(NPCManager.get.GetNPC(ClipcasterID.Mudo)!.Object);
        game.PostPhoto();
        runner.Settle();
        GoTo(SceneType.Street_CityCenter);
        runner.RecordAt("MudoOnTerrace", "Interview");
        PublishFor(ClipcasterID.Mudo);

        AnswerTheDoor(ClipcasterID.Nimbo);
        GoTo(SceneType.Street_CityPort);
        game.PostPhoto();
        runner.Settle();
        runner.RecordAt("SpotQuay", "FirstVlog");
        PublishFor(ClipcasterID.Nimbo);

        // From now on they come to town once a week.
        WakeUpOnMonday();
        // The visit's day is an offset from Monday, on which the player has just woken: a Monday
        // of 28 and a visit day of 5 lead to day 33. The latest visit of the week is taken.
        var visit = Data.db.CityTalents.Fill().MaxBy(visit => visit.day)!;
        WakeUpOn(runner.Day + (int)visit.day);
        GoTo(visit.scene);
        game.TalkTo(visit.talent_id);
        runner.Settle();
    }

    /// <summary>A talk and a coffee a week, and whatever he asks for.</summary>
    public void MarryXavier()
    {
        Data.vidoraChannel.AddFollowers(1_000_000);
        var xavier = Data.db.Clipcaster.GetByID(ClipcasterID.Xavier)!;
        // Ends only with the marriage; the limit of 40 weeks reports the level and points at which
        // he got stuck.
        for (int weeks = 0; xavier.relation_level != SocialRelationLevel.Married; weeks++)
        {
            Assert.True(weeks < 40, $"Xavier stays {xavier.relation_level} at {xavier.relation_points}.");
            WakeUpOnMonday();
            if (Invitations.Exists(post => post.clipcaster == ClipcasterID.Xavier))
            {
                // He has to live with the player at the level of Mate and at no other level when
                // an invitation comes.
                Assert.Equal(xavier.relation_level == SocialRelationLevel.Mate, xavier.living_with_player);
                GoOnADate(ClipcasterID.Xavier);
                // A week with a date ends here, without a present or a talk.
                continue;
            }
            GoTo(SceneType.Street_CityCenter, 11);
            // While his own mission is active he is brought a sandwich instead of the usual
            // coffee, and the same item is handed over below.
            var (shop, present) = Missions.IsActiveMission("friend_xavier") ? ("PanSol", "item_food_sandwich") : ("Molino", "item_food_coffee");
            Buy(shop, present);
            GoTo(SceneType.Street_CityHall, 14);
            Chat(ClipcasterID.Xavier);
            if (xavier.relation_level == SocialRelationLevel.Mate)
                Kiss(ClipcasterID.Xavier);
            game.HandTo(ClipcasterID.Xavier, present);
            runner.Settle();
        }
        Assert.True(Data.db.ReactionUnlocked.IsUnlocked("FriendXavier") && Missions.IsCompletedMission("friend_xavier"));
    }

    /// <summary>One after the other, each on Sundays and with a visit to the mayor's desk in between.</summary>
    public void MarryTheOthers()
    {
        // Each marriage is ended before the next begins, and Divorce asserts that no spouse is
        // left.
        foreach (var person in new[] { ClipcasterID.Runa, ClipcasterID.Noor, ClipcasterID.Iker })
        {
            var partner = Data.db.Clipcaster.GetByID(person)!;
            for (int weeks = 0; partner.relation_level != SocialRelationLevel.Married; weeks++)
            {
                Assert.True(weeks < 30, $"{person} stays {partner.relation_level} at {partner.relation_points}.");
                SpendASundayOnTheSquare(wooed => wooed == person);
                // Invitations are looked for on the day after the Sunday on the square; if there
                // is none, the next week starts at once.
                WakeUpOn(runner.Day + 1);
                if (!Invitations.Exists(post => post.clipcaster == person))
                    continue;
                Assert.Equal(partner.relation_level == SocialRelationLevel.Mate, partner.living_with_player);
                GoOnADate(person);
                WakeUpOn(runner.Day + 1);
            }
            GoTo(SceneType.Home_Basic, 21.5f);
            Kiss(person);
            Divorce(person);
        }
    }

    public void MoveHouse()
    {
        (string Wish, SceneType Street, string Door)[] moves =
        [
            ("To the port.", SceneType.Street_CityPort, "Home_StreetPort_Enter"),
            ("Near the town hall.", SceneType.Street_CityHall, "Home_StreetCityHall_Enter"),
        ];
        foreach (var move in moves)
        {
            // Counted before the move and again the morning after, to show that no piece of
            // furniture is lost or doubled on the way.
            int pieces = Data.inventory.GetInventory(InventorySpace.HomeSpace).Length;
            GoTo(SceneType.CityHall_Office);
            game.Use("Move house", Key.Digit2);
            Say(move.Wish);
            WakeUpOn(runner.Day + 1);
            Assert.Equal(pieces, Data.inventory.GetInventory(InventorySpace.HomeSpace).Length);
            Assert.True(TestGame.Person(ClipcasterID.Xavier).IsInscene(SceneType.Home_Basic), "The spouse has not come along.");
            // Walking out and in again checks both doors: the home must now lead to the new
            // street, and that street's door back home.
            hands.GoThrough("Home_Basic_Exit", move.Street);
            hands.GoThrough(move.Door, SceneType.Home_Basic);
        }
    }

    public void DivorceXavier()
    {
        Divorce(ClipcasterID.Xavier);
        // He is still the Depot's coach.
        EnterTheDepot();
        game.Use("Ring for Xavier");
        Assert.NotEmpty(game.ReadTalk());
        runner.Settle();
    }

    public void BeHacked()
    {
        // Sleeps until the gulls' mission is active. Only on a day with a hacker effect is the
        // clock run on to 18, and 150 nights without the mission fail the test.
        for (int nights = 0; !Missions.IsActiveMission("side_gulls"); nights++)
        {
            Assert.True(nights < 150, "The hackers never come.");
            runner.Sleep();
            if (Data.hackerEffects.currentHackerEffect != HackerEffect.None)
                LetTheHourStrike(18);
        }
    }

    void Divorce(ClipcasterID spouse)
    {
        WakeUpOnMonday();
        GoTo(SceneType.CityHall_Office);
        game.TalkTo(ClipcasterID.Alcaldesa);
        Say("I want to end my marriage.", "I am sure.");
        // The divorce is checked the next morning, when there must be no spouse and the former one
        // must be gone from the home.
        WakeUpOn(runner.Day + 1);
        Assert.Null(Data.db.Clipcaster.GetSpouse());
        Assert.False(TestGame.Person(spouse).IsInscene(SceneType.Home_Basic));
    }

    void Kiss(ClipcasterID partner)
    {
        // Whatever is held is put away first, so that the key meets the partner with empty hands.
        PlayerManager.get.UnEquipItem();
        game.StandBefore(TestGame.Person(partner).Object);
        game.Press(Key.Digit4);
        game.WaitForState(GameStateKiss.State);
        runner.Settle();
    }

    void GoOnADate(ClipcasterID host)
    {
        // Read before the date, because the date may raise it. The level chooses what to bring and
        // names the heart scene that is checked at the end.
        var level = LevelWith(host);
        if (level == SocialRelationLevel.BestFriend)
        {
            GoTo(SceneType.Street_CityCenter);
            Buy("PanSol", "item_picnic");
        }
        if (level == SocialRelationLevel.Mate)
        {
            GoTo(SceneType.Street_CityPort);
            Buy("Stall", "item_ring");
        }
        // Comes after the shopping, since it leaves the player at home at an hour when the date
        // can be played, and more trips would lose that hour.
        WaitForTheRightHour(Invitations.Find(post => post.clipcaster == host)!);
        OpenApp("Sociva");
        var invitation = game.Scenes.FindAll<UISocivaPost>().First(post => post.IsInvitation && post.Data.clipcaster == host);
        // With many friends waiting, it lies below the window.
        invitation.Object.GetInParents<ScrollView>()!.Reveal(invitation.Get<Area>()!, glide: false);
        // Lets the scrolled list settle for two frames before the button is clicked at its new
        // place.
        game.Frames(2);
        game.Click(invitation.Object.Find("Accept")!.Get<Area>()!);
        // The state manager may be missing while scenes change, which counts as not yet being in
        // the heart scene.
        game.PlayUntil(() => GameStateManager.get.OrNull()?.IsInHeartScene == true, what: $"The date with {host}");
        runner.Settle();
        Assert.False(Data.db.ClipcasterHeartScene.IsHeartSceneActive(host, level), $"Somebody else came instead of {host}.");
    }

    /// <summary>Some dates are for the day, one is a sunset, and two are by night; few stand the rain.</summary>
    void WaitForTheRightHour(SocivaPostDB invitation)
    {
        // Three hours are tried in rising order on the same day, 12:00, 18:30 and 20:12; only when
        // none suits does the loop sleep to the next day, for up to 28 days.
        for (int days = 0; days < 28; days++, WakeUpOn(runner.Day + 1))
            foreach (float hour in (float[])[12, 18.5f, 20.2f])
            {
                GoTo(SceneType.Home_Basic, hour);
                if (invitation.Date!.Date.CanPlayAt(invitation.Destination))
                    return;
            }
        Assert.Fail($"It is never the hour for {invitation.clipcaster}'s invitation.");
    }

    void AnswerTheDoor(ClipcasterID guest)
    {
        // Whole division finds the next seventeenth strictly after today: day 15 gives 16, while
        // day 16 gives 16 plus a season.
        WakeUpOn((runner.Day + Season - Seventeenth) / Season * Season + Seventeenth);
        var caller = NPCManager.get.GetNPC(guest)!.Object;
        // The guest must stand near the door but not in it, and the next check wants walkable
        // ground within 0.1 of the spot.
        Assert.InRange(Vector3.Distance(caller.Position, game.Scenes.FindObject("Home_Basic_Exit")!.Position), 1, 3.5f);
        Assert.True(NavigationWorld.SamplePosition(caller.Position, 0.1f, out _), $"{guest} stands in the furniture.");
        hands.Use(caller);
        game.ReadTalk();
        runner.Settle();
    }

    void PublishFor(ClipcasterID guest)
    {
        PublishAll();
        runner.Settle();
        // The reaction's name is built from the guest's, so Mudo must have unlocked GuestMudo.
        Assert.True(Data.db.ReactionUnlocked.IsUnlocked("Guest" + guest));
    }
}
