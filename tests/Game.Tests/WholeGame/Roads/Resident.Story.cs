/*
 * Plays the later story missions and then uses the Depot that they open. FinishTheStory goes
 * through the story clerk's chain and hands each step to Do, which acts out some itself and leaves
 * the others to WholeStoryTests. The Depot methods build on one another: UseTheDepot opens a room
 * and orders the first sofa, BuildTheStudio adds the second, and FillTheDesks hires two more
 * friends. Order and OpenTheNewRoom let nights pass and end inside the Depot, so their callers can
 * use what was built at once.
 */
using Clipcaster.Engine.Input;
using Clipcaster.Game.Career;
using Clipcaster.Game.Missions;
using Clipcaster.Game.Npcs;
using Clipcaster.Game.Tests.Missions;
using Clipcaster.Game.Trends;
using Clipcaster.Game.World;

namespace Clipcaster.Game.Tests.WholeGame;

/// <summary>The later chapters, and the Depot that they open.</summary>
sealed partial class Resident
{
    public void FinishTheStory()
    {
        // Only dates that ask for followers are taken.
        foreach (var date in game.Assets.Load<StoryClerkLogic>("story_clerk")!.chain.Where(date => date.followers > 0))
        {
            string name = date.mission.Name;
            WakeUpOnMonday();
            // Set anew for each mission, so the answer meant for the third reel does not carry
            // over to the next one.
            runner.Choice = name == "story_third_reel" ? "People should see it. I'm publishing it." : "";
            if (name == "story_third_reel")
            {
                GoTo(SceneType.Street_CityCenter);
                Buy("PanSol", "item_food_bun");
            }
            // Do knows a step by mission and step together, as in "story_reels first", because
            // step names alone could repeat between missions.
            runner.Finish(name, step => Do($"{name} {step}"));
            if (name != "story_shelf")
                continue;
            // Only the shelf mission has this epilogue: a scene loads, and looking inside must
            // then bring money.
            game.PlayUntilLoaded();
            runner.Settle();
            float before = Data.money.GetMoney();
            game.Use("Look inside");
            runner.Settle();
            Assert.True(Data.money.GetMoney() > before);
        }
        game.PlayUntil(() => game.IsTalking, atMost: 200, what: "The drone's last word");
        runner.Settle();
        // The step arrives here without the mission's name in front, unlike those of the chain
        // above.
        runner.Finish("side_gulls", Do);
    }

    public void UseTheDepot()
    {
        OpenTheNewRoom();
        Order("SkillTerminal", "KarmaTerminal", "Merchandising", "SelfieTerminal", "BrandSofa");
        game.Use("Skill terminal");
        game.WaitForScreen<UISkills>();
        hands.GoBack();
        game.Use("Take a selfie");
        game.WaitForScreen<UIPhoto>();
        hands.GoBack();

        // The karma has to be below zero beforehand, or the reset to zero would prove nothing.
        Assert.True(Data.progress.KarmaLevel < 0);
        game.Use("Karma terminal");
        Say("Start afresh.");
        Assert.Equal(0, Data.progress.KarmaLevel);

        // The sock's brand has one film on the spot.
        PromotionLogic? job;
        // The null test comes first, so the trend is read only from a real job. Jobs outside the
        // streets are turned down, because Vlog could not find a place for them.
        while ((job = AskTheDealer()) is null or { BrandIdReward: BrandID.Tamerli } || !streets.ContainsKey(job.trendsRequired[0]))
        {
            // On some days nothing is in that they could ask for.
            if (job == null)
                runner.Settle();
            else
                Say("Not today.");
            WakeUpOn(runner.Day + 1);
            EnterTheDepot();
        }
        Say("Deal.");
        Vlog(job.trendsRequired[0]);
        Assert.True(job.missionState!.successful);
    }

    /// <summary>
    /// Gives null when the dealer has no job. The talk is still open on return, so the caller must
    /// answer or settle it.
    /// </summary>
    PromotionLogic? AskTheDealer()
    {
        UseSpotOf(game.Scenes.FindAll<BrandDealerController>().Single(seat => seat.sofa == 1));
        game.PlayUntil(() => game.IsTalking);
        return NPCManager.get.brandDealerNPC.Speaking!.Job;
    }

    public void BuildTheStudio()
    {
        // The room itself was the tram company's thanks for the premiere.
        Order("ClipcasterSlot", "BrandSofa", "DrinkMachine", "SnackMachine");
        // A second visit for the second desk, with a night in between, as Order sleeps after each
        // list.
        Order("ClipcasterSlot");
        // One sofa comes from the order above and one from UseTheDepot, which therefore has to run
        // first.
        Assert.Equal(2, game.Scenes.FindAll<BrandDealerController>().Count);
        UseSpotOf(game.Scenes.FindAll<BrandDealerController>().Single(seat => seat.sofa == 2));
        game.PlayUntil(() => game.IsTalking);
        // On some days nothing is in that they could ask for.
        bool hasJob = NPCManager.get.brandDealerNPC.Speaking!.Job != null;
        game.ReadTalk();
        // The deal may be offered if, and only if, the dealer has a job.
        Assert.Equal(hasJob, game.Answers().Contains("Deal."));
        if (hasJob)
            game.Answer(game.Answers()[^1]);
        runner.Settle();
        foreach (string machine in new[] { "drinkmachine", "snackmachine" })
        {
            // Energy is taken away first, so that a full bar cannot hide what the machine gives.
            Data.energy.ModifyEnergy(-40);
            float tired = Data.energy.CurrentEnergy;
            game.Use(LocaleManager.getLiteral($"_network_upgrade_{machine}_name"));
            runner.Settle();
            Assert.True(Data.energy.CurrentEnergy > tired);
        }
    }

    /// <summary>Two friends take the desks beside Xavier's.</summary>
    public void FillTheDesks()
    {
        WakeUpOnMonday();
        foreach (var (friend, shop) in new[] { (ClipcasterID.Teo, SceneType.Shop_Arcadia), (ClipcasterID.Noor, SceneType.Shop_Brisa) })
        {
            EnterTheDepot();
            // A pass is asked for afresh for each friend, as the one before has been given away.
            game.Use("Ring for Xavier");
            Say("I'd like a crew pass, to hire somebody.");
            GoTo(shop);
            game.HandTo(friend, "item_crew_badge");
            runner.Settle();
        }
        WakeUpOn(runner.Day + 1);
        EnterTheDepot();
        game.Use("Video terminal");
        game.WaitForScreen<UINetworkCreators>();
        game.ClickAll(0.5f, "CrewTeo", "CrewNoor");
        hands.GoBack();
        // The two new friends and Xavier make three collaborators, provided that the story has
        // hired him already.
        Assert.Equal(3, Data.db.Clipcaster.All(person => person.collaborator > 0).Count);
    }

    /// <summary>The steps that the story's own test takes a short cut for; the others are its.</summary>
    void Do(string step)
    {
        switch (step)
        {
            case "story_depot terminal":
                Order("VideoTerminal");
                break;
            case "story_reels first":
                PublishReel("item_usb_garden_reel");
                break;
            case "story_reels second":
                PublishReel("item_usb_beach_reel");
                break;
            // The story's own test gives the reel back.
            case "story_third_reel publish":
                float before = Data.money.GetMoney();
                PublishReel("item_usb_ancla_reel");
                // The reel must bring at least 5000; more is allowed.
                Assert.True(Data.money.GetMoney() >= before + 5000);
                break;
            case "story_crew workshop":
                BuildARoom();
                break;
            case "story_crew desk":
                Order("ClipcasterSlot");
                break;
            case "story_crew badge":
                game.Use("Ring for Xavier");
                Say("I'd like a crew pass, to hire somebody.");
                break;
            case "story_crew hire":
                GoTo(SceneType.Network_Depot, 17);
                // The pass has to be in hand before the talk, since it is what turns the talk into
                // a hiring.
                hands.FromBag("item_crew_badge", "Take in hand");
                hands.TalkTo(ClipcasterID.Xavier);
                break;
            case "story_crew terminal":
                game.Use("Video terminal");
                game.WaitForScreen<UINetworkCreators>();
                game.Click("CrewXavier");
                // Sending him to work must leave exactly one network video in progress.
                Assert.Equal(1, Data.db.NetworkVideo.Count);
                hands.GoBack();
                break;
            case "story_visitor darts":
                ThrowDarts();
                break;
            default:
                // Steps without a case above are acted out by the story's own test, with the same
                // game and runner.
                WholeStoryTests.Do(game, runner, step);
                break;
        }
    }

    void PublishReel(string stick)
    {
        // The stick is held when the computer is used, which makes its footage available to the
        // recording.
        hands.FromBag(stick, "Take in hand");
        hands.UseComputer(Key.Space);
        Record("LostReels");
        runner.PublishAll();
    }

    void BuildARoom()
    {
        game.Use("Ring for Xavier");
        Say("Can we make the place bigger?", "Call the builders.");
        OpenTheNewRoom();
    }

    void OpenTheNewRoom()
    {
        // The builders need two nights before the ribbon can be cut.
        runner.Sleep();
        runner.Sleep();
        EnterTheDepot();
        game.Use("Cut the ribbon");
        runner.Settle();
    }

    /// <summary>
    /// The upgrades are bought in one visit and then a night passes. Coming back in means that the
    /// new pieces are there for the caller.
    /// </summary>
    void Order(params string[] upgrades)
    {
        EnterTheDepot();
        game.Use("Look at the plans");
        game.WaitForScreen<UINetworkUpgrades>();
        foreach (string upgrade in upgrades)
            game.ClickAndAnswer(upgrade, "Yes");
        hands.GoBack();
        runner.Sleep();
        EnterTheDepot();
    }

    void EnterTheDepot()
    {
        // Goes by the street door at 13 instead of straight to the scene, then settles whatever
        // talk the arrival starts.
        GoTo(SceneType.Street_CityCenter, 13);
        hands.GoThrough("StreetCenter_Depot", SceneType.Network_Depot);
        runner.Settle();
    }
}
