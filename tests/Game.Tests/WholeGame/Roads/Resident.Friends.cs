using Clipcaster.Engine.Input;
using Clipcaster.Engine.Interface;
using Clipcaster.Game.Characters;
using Clipcaster.Game.FreeRoam;
using Clipcaster.Game.Items;
using Clipcaster.Game.Npcs;
using Clipcaster.Game.Trends;
using Clipcaster.Game.World;

namespace Clipcaster.Game.Tests.WholeGame;

/// <summary>Friendships with all the others, who meet on the square on Sundays.</summary>
sealed partial class Resident
{
    static readonly (ClipcasterID Person, SceneType Place, string Counter, string Gift)[] favourites =
    [
        (ClipcasterID.Iker, SceneType.Street_CityCenter, "PanSol", "item_food_pancakes"),
        (ClipcasterID.Kathia, SceneType.Street_CityCenter, "PanSol", "item_food_bun"),
        (ClipcasterID.Paloma, SceneType.Street_CityCenter, "Flora", "item_gift_cactus"),
        (ClipcasterID.Ziggy, SceneType.Street_CityCenter, "Vinilo", "item_gift_record"),
        (ClipcasterID.Edgar, SceneType.Street_CityPort, "Marea", "item_food_sardines"),
        (ClipcasterID.Runa, SceneType.Shop_Lumen, "Counter", "item_gift_screwdrivers"),
        (ClipcasterID.Alcaldesa, SceneType.Shop_Arcadia, "Counter", "item_gift_toy_tram"),
        (ClipcasterID.Balta, SceneType.Shop_Arcadia, "Counter", "item_gift_board_game"),
        (ClipcasterID.Teo, SceneType.Shop_Tomos, "Counter", "item_gift_comic"),
        (ClipcasterID.Reme, SceneType.Shop_Tomos, "Counter", "item_gift_postcard"),
        (ClipcasterID.Dimitri, SceneType.Shop_Tomos, "Counter", "item_gift_poetry"),
        (ClipcasterID.Noor, SceneType.Shop_Brisa, "Counter", "item_gift_scarf"),
    ];

    static List<SocivaPostDB> Invitations => Data.db.SocivaPostDB.All(post => post.Date != null);

    /// <summary>Each gives a card, asks a favour and invites the player out; those who keep a shop then ask less.</summary>
    public void BefriendTheTown()
    {
        BuyALargerBag();
        GoTo(SceneType.Shop_Brisa);
        Assert.Equal(1, PricePaid("Counter", "item_gift_scarf"), 0.03f);

        for (int weeks = 0; favourites.Any(friend => !IsAGoodFriend(friend.Person)); weeks++)
        {
            Assert.True(
                weeks < 20,
                $"No good friends: {string.Join(", ", favourites.Select(friend => friend.Person).Where(person => !IsAGoodFriend(person)))}."
            );
            SpendASundayOnTheSquare(person => !IsAGoodFriend(person));
            foreach (string favour in favourites.Select(friend => $"friend_{friend.Person}".ToLowerInvariant()).Where(Missions.IsActiveMission))
                DoTheFavour(favour);
            WakeUpOn(runner.Day + 1);
            Invitations.ForEach(post => GoOnADate(post.clipcaster));
        }
        Assert.All(favourites, friend => Assert.True(Data.db.ReactionUnlocked.IsUnlocked("Friend" + friend.Person)));

        GoTo(SceneType.Shop_Brisa);
        Assert.InRange(PricePaid("Counter", "item_gift_scarf"), 0.8f, 0.91f);

        static bool IsAGoodFriend(ClipcasterID person) => LevelWith(person) >= SocialRelationLevel.GoodFriend;
    }

    /// <summary>Two teach a dance, and the others send a parcel with a letter.</summary>
    public void ReceiveEveryPresent()
    {
        DanceID[] dances = [DanceID.ArmsUpArmsDown, DanceID.Fabulous];
        Assert.DoesNotContain(dances, IsLearnt);
        for (int weeks = 0; favourites.Any(friend => OwesAPresent(friend.Person)); weeks++)
        {
            Assert.True(weeks < 10, "The presents never come.");
            SpendASundayOnTheSquare(OwesAPresent);
            // The week's gifts are counted anew on its first morning.
            WakeUpOnMonday();
        }
        ThrowAwayShopping();
        OpenParcels();

        Assert.All(dances, dance => Assert.True(IsLearnt(dance)));
        Assert.All(
            NPCManager.get.StoryNPCs.Select(person => person.clipcasterID).Except([ClipcasterID.Iker, ClipcasterID.Ziggy]),
            sender => Assert.Contains($"_npc_{sender}_present".ToLowerInvariant(), letters)
        );

        static bool IsLearnt(DanceID dance) => Data.db.DancesUnlocked.First(row => row.dance_id == dance) != null;
        static bool OwesAPresent(ClipcasterID person) => LevelWith(person) < SocialRelationLevel.BestFriend;
    }

    static SocialRelationLevel LevelWith(ClipcasterID person) => Data.db.Clipcaster.GetByID(person)!.relation_level;

    void SpendASundayOnTheSquare(Predicate<ClipcasterID> isWooed)
    {
        int sunday = (runner.Day + 1) / Week * Week + Week - 1;
        // A festival calls some of them away.
        while (game.Assets.Load<HappnHandle>("Festivals")!.Happns.Any(festival => festival.HappensOn(sunday, festival.scene)))
            sunday += Week;
        WakeUpOn(sunday);
        ThrowAwayShopping();
        var wooed = favourites.Where(friend => isWooed(friend.Person)).ToList();
        foreach (var place in wooed.GroupBy(friend => friend.Place))
        {
            GoTo(place.Key);
            foreach (var counter in place.GroupBy(friend => friend.Counter, friend => friend.Gift))
                Buy(counter.Key, [.. counter]);
        }
        GoTo(SceneType.Street_CityHall, 11);
        SendPassersbyHome();
        // So many talks take longer than the town stays.
        TimeManager.get.TimeScale = ETimeScale.X0;
        foreach (var friend in wooed)
        {
            Chat(friend.Person);
            game.HandTo(friend.Person, friend.Gift);
            runner.Settle();
        }
    }

    void DoTheFavour(string favour)
    {
        // Iker's takes three days, and no step names a Sunday's hours.
        if (runner.Day % Week > 2)
            WakeUpOnMonday();
        if (favour == "friend_alcaldesa")
        {
            GoTo(SceneType.Street_CityHall);
            runner.Photograph("TownFountain");
            runner.Photograph("TownClock");
            GoTo(SceneType.Street_CityPort);
            runner.Photograph("Lighthouse");
            runner.Settle();
        }
        else
            runner.Finish(favour, step => Oblige(favour, step));
        Assert.True(Missions.IsCompletedMission(favour), favour);
    }

    void Oblige(string favour, string step)
    {
        switch (favour)
        {
            case "friend_iker":
                Exercise();
                runner.Settle();
                WakeUpOn(runner.Day + 1);
                break;
            case "friend_kathia":
                runner.Photograph("KathiasBench");
                break;
            case "friend_paloma":
                runner.Photograph(Missions.GetOpenMissionByName(favour)!.CurrentStep!.thing!);
                break;
            case "friend_ziggy":
                // She dances until late on every dry day.
                GoTo(SceneType.Street_Beach, 19);
                FreeRoam.DanceTests.Win(game);
                break;
            case "friend_edgar":
                GatherShells(5);
                break;
            case "friend_balta":
                ThrowDarts();
                break;
            case "friend_teo":
                ChooseGame(PuddleHop);
                Record("Gameplay");
                PublishAll();
                break;
            case "friend_reme":
                Cook("Cook");
                game.GetBackToWalking();
                ThrowAwayShopping();
                break;
            case "friend_noor":
                TryOn(step);
                break;
        }
    }

    void GatherShells(int shells)
    {
        for (int days = 0; game.Count("item_gift_shell") < shells; days++)
        {
            Assert.True(days < 10, "The sea brings too few shells.");
            WakeUpOn(runner.Day + (runner.Day % Week == 5 ? 2 : 1));
            GoTo(SceneType.Street_Beach);
            foreach (var shell in game.Scenes.FindAll<PickItem>().Where(find => find is { Name: "Shell", hasObject: true }))
            {
                UseSpotOf(shell);
                game.Play(2.5f);
                runner.Settle();
            }
        }
    }

    void TryOn(string style)
    {
        var (kind, garment) = style switch
        {
            "casual" => ("Bottoms", "item_legs_jeans"),
            "sport" => ("Top", "item_torso_track_jacket"),
            _ => ("Hat", "item_hat_top"),
        };
        if (game.Count(garment, InventorySpace.CurrentDressing) == 0)
            Buy("Counter", garment);
        PutOn(kind, garment);
    }

    void PutOn(string kind, string garment)
    {
        OpenApp("Outfits");
        game.Click(kind);
        game.Play(1);
        game.Click(game.Scenes.FindAll<UICharCreationItemToggle>().Single(offer => offer.item?.id.val == garment).Get<Area>()!);
        hands.PressAll(Key.Y, Key.Y);
        Confirm();
        hands.GoBack();
    }

    /// <summary>By chance one of them would stand before whoever is spoken to.</summary>
    static void SendPassersbyHome() => NPCManager.get.randomNPC.PauseRandomNPC();

    void Chat(ClipcasterID person)
    {
        game.TalkTo(person);
        if (game.Answers().Contains(MoveIn))
            Say(MoveIn);
        runner.Settle();
    }

    /// <summary>Buys a thing, and tells what share of its usual price it cost.</summary>
    float PricePaid(string counter, string item)
    {
        OpenCounter(counter);
        float share = game.Scenes.FindAll<UIStoreButton>().Single(entry => entry.Item.id.val == item).discountedPrice;
        hands.GoBack();
        Buy(counter, item);
        return share / Data.db.ItemData.GetByID(item)!.price;
    }
}
