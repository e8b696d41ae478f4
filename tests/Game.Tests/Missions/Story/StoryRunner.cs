using System.Globalization;
using System.Text.RegularExpressions;
using Clipcaster.Engine.Input;
using Clipcaster.Game.Characters;
using Clipcaster.Game.Items;
using Clipcaster.Game.Logic;
using Clipcaster.Game.Missions;
using Clipcaster.Game.Ui;
using Clipcaster.Game.Videos;
using Clipcaster.Game.World;

namespace Clipcaster.Game.Tests.Missions;

/// <summary>
/// Does what the HUD says, without the ways and the waiting: it turns up at the place and the hour that a step names, so a
/// step that names the wrong ones fails.
/// </summary>
sealed partial class StoryRunner(TestGame game)
{
    /// <summary>From 0.</summary>
    public int Day { get; set; }

    /// <summary>What to say when somebody asks; if nothing, the first answer.</summary>
    public string Choice { get; set; } = "";

    static DataManager Data => DataManager.get;

    /// <summary>Plays an open mission to its end.</summary>
    /// <param name="deed">Does a step that is no talk and no find.</param>
    public void Finish(string name, Action<string> deed)
    {
        game.PlayUntil(() => MissionManager.get.IsActiveMission(name), atMost: 10, what: "The start of " + name);
        while (MissionManager.get.GetOpenMissionByName(name) is { CurrentStep: { } step } mission)
        {
            Settle();
            GoTo(mission);
            if (mission.CurrentStep == step && !mission.completed)
                Do(step, deed);
            Settle();
            Assert.True(mission.completed || mission.CurrentStep != step, $"{name} stays at '{step.id}'.");
        }
    }

    /// <summary>Reads whatever is said, until the player has been free for a while.</summary>
    public void Settle()
    {
        for (float calm = 0, waited = 0; calm < 2; waited += 0.2f)
        {
            Assert.True(waited < 90, $"The game stays in {GameStateManager.get.currentState?.Name}.");
            game.Step(0.2f);
            calm = GameStateManager.get.IsInIdleState && !GameStateManager.get.IsInHeartScene ? calm + 0.2f : 0;
            if (game.IsTalking && game.Answers().Length == 0)
                game.ReadTalk();
            if (game.Answers().Length > 0)
                game.Answer(game.Answers().Contains(Choice) ? Choice : game.Answers()[0]);
            if (UIManager.get.currentScreen.OrNull() is UICredits)
                return;
        }
    }

    public void Visit(SceneType place, float hour)
    {
        Data.energy.ModifyEnergy(100);
        game.Visit(place, hour, Day);
        Settle();
    }

    public void RecordAt(string spot, string screenplay)
    {
        StandAt(spot);
        game.Press(Key.Space);
        Screenplay.Load(screenplay)!.levels.ForEach(level => level.nReactEvts = 3);
        game.ChooseScreenplay(screenplay);
        game.PlayTake();
        game.Click("Save");
        Settle();
    }

    public void StreamAt(string spot, string screenplay)
    {
        StandAt(spot);
        game.Press(Key.Digit3);
        game.AnswerLines(game.ChooseStream(screenplay));
        game.WaitForStreamResult();
        game.Press(Key.Enter);
    }

    public void StandAt(string name) => Assert.True(game.StandAt(game.Scenes.FindObject(name)!.Get<InteractiveSpot>()!), $"Nobody can stand at {name}.");

    /// <summary>Publishes all that the drone holds.</summary>
    public void PublishAll()
    {
        while (Data.drone.DroneUsedMemory > 0)
        {
            int before = Data.drone.DroneUsedMemory;
            Visit(SceneType.Home_Basic, 12);
            new Newcomer(game).Publish();
            Assert.Equal(before - 1, Data.drone.DroneUsedMemory);
        }
    }

    public void Photograph(string sight)
    {
        var place = game.Scenes.FindAll<InterestObject>().First(thing => thing.Name == sight).Object.Position with { Y = 0 };
        Assert.True(Engine.Navigation.NavigationWorld.SamplePosition(place, 4, out var ground));
        PlayerManager.get.ThirdPersonCharacter!.Warp(ground.Position, System.Numerics.Quaternion.Identity);
        game.Play(0.5f);
        game.PostPhoto();
    }

    /// <summary>Changes into a garment, and comes back from a screen as one does from the fitting room.</summary>
    public void Wear(string garment)
    {
        var wardrobe = PlayerManager.get.PlayerCustomizer!;
        if (!Data.inventory.HasItemInAnySpace(new ItemID(garment)))
            game.Give(garment, InventorySpace.CurrentDressing);
        wardrobe.LoadBodyPart(new ItemID(garment), 0);
        game.Play(0.3f);
        wardrobe.SaveCurrentCustom(deletePreviousClothes: false);
        game.OpenScreen<UIInventory>(ItemStates.Bag);
        game.Press(Key.Escape);
    }

    public void Sleep()
    {
        Visit(SceneType.Home_Basic, 22);
        game.GoToBed();
        // A channel that was helped along has many goals to be told of.
        for (int presses = 0; !QuorelController.IsLoading && presses < 400; presses++)
        {
            game.Press(Key.Enter);
            game.Step(0.5f);
        }
        game.PlayUntilLoaded();
        Assert.Equal(++Day, (int)TimeManager.get.Time.Value);
    }

    public void Raise(string name, GameEventData? data = null)
    {
        var news = game.Assets.Load<GameEvent>(name)!;
        if (data == null)
            news.Broadcast();
        else
            news.Broadcast(data);
    }

    void GoTo(MissionLogic mission)
    {
        var hours = Hours().Match(mission.GetNextStep());
        float hour = hours.Success ? int.Parse(hours.Groups[1].Value, CultureInfo.InvariantCulture) % 12 + (hours.Groups[2].Value == "p" ? 12 : 0) + 1.5f : 17;
        Visit(Data.db.WorldMapSpot.GetByID(mission.CurrentSpot)?.scene ?? SceneType.Home_Basic, hour);
    }

    void Do(MissionStep step, Action<string> deed)
    {
        // A corner of the home may have to be bought first.
        if (step.thing != null && step.Spot != EMapSpot.None && !step.thing.StartsWith("Workbench_"))
        {
            var thing = game.Scenes.FindObject(step.thing);
            Assert.True(thing != null, $"No '{step.thing}' is there for the arrow of '{step.text}'.");
            var spots = thing.GetAllInChildren<InteractiveSpot>();
            Assert.True(
                spots.Count == 0 || spots.Exists(spot => spot.DistanceTo(thing.Position with { Y = spot.Object.Position.Y }) <= spot.reach),
                $"Whoever stands below the arrow of '{step.text}' is offered nothing."
            );
        }
        if (step.talk != null)
        {
            Assert.True(TestGame.Person(step.npc).IsInscene(SceneManager.get.currentScene), $"{step.npc} is not where '{step.text}' says.");
            // They may have something to say for another mission first.
            for (int talks = 0; talks < 3 && (talks == 0 || MissionManager.get.Opened.Any(mission => mission.CurrentStep == step)); talks++)
            {
                new Newcomer(game).TalkTo(step.npc, untilAsked: true);
                Settle();
            }
        }
        else if (game.Scenes.FindAll<MissionFind>().Find(find => find.Object.Find("Thing") is { ActiveSelf: true }) is { } find)
        {
            Assert.True(game.StandAt(find.Object.GetInChildren<InteractiveSpot>()!));
            game.Press(Key.Space);
        }
        else
            deed(step.id);
    }

    [GeneratedRegex(@"(?:\(|from )(\d+)([ap])m")]
    private static partial Regex Hours();
}
