using System.Numerics;
using Clipcaster.Engine.Input;
using Clipcaster.Engine.Navigation;
using Clipcaster.Game.Characters;
using Clipcaster.Game.Items;
using Clipcaster.Game.Npcs;
using Clipcaster.Game.World;

namespace Clipcaster.Game.Tests;

public sealed partial class TestGame
{
    public static StoryNPCController Person(ClipcasterID id) => NPCManager.get.GetStoryNPCByID(id)!;

    /// <summary>A game in this place at an hour of the shown clock, with everybody where they belong then.</summary>
    /// <param name="day">From 0, a Monday.</param>
    public static TestGame StartAt(SceneType scene, float hour, int day = 0, Weather weather = Weather.SunnyInPhiladelphia)
    {
        var game = Start("Scenes/" + scene);
        game.Visit(scene, hour, day, weather);
        return game;
    }

    /// <inheritdoc cref="StartAt"/>
    public void Visit(SceneType scene, float hour, int day = 0, Weather weather = Weather.SunnyInPhiladelphia)
    {
        // A clock that ran on would announce the hour, and they would only set out.
        TimeManager.get.TimeScale = ETimeScale.X0;
        TimeManager.get.CheatForceSetTime(day + (hour - TimeManager.UIHourOffset) / TimeManager.get.HoursPerDay + 1e-4f);
        DataManager.get.saveGame.weather = weather;
        Travel(scene);
        if (!GameStateManager.get.IsInHeartScene)
            TimeManager.get.TimeScale = ETimeScale.X1;
    }

    /// <summary>Puts the player before somebody, near enough for the hints.</summary>
    public void StandBefore(SceneObject person, float metres = 1.2f)
    {
        // Where another or a desk stands before them, nearer, or from whichever side is free.
        var around = Enumerable
            .Range(1, 15)
            .Select(turn => Vector3.Transform(person.Forward, Quaternion.CreateFromAxisAngle(Vector3.UnitY, turn * MathF.Tau / 16)));
        foreach (var way in new[] { person.Forward, person.Forward / 2 }.Concat(around).Concat(around.Select(way => way / 2)))
        {
            if (!NavigationWorld.SamplePosition(person.Position + way * metres, 1, out var ground))
                continue;
            PlayerManager.get.ThirdPersonCharacter!.Warp(ground.Position, NPCInteractor.GetDesiredRotation(ground.Position, person.Position));
            Play(0.4f);
            if (PlayerManager.get.Interactor!.CurrentIteractive == person)
                break;
        }
        Assert.Equal(person, PlayerManager.get.Interactor!.CurrentIteractive);
    }

    /// <summary>Walks up to somebody in this place and speaks to them; tells the lines up to the first question.</summary>
    public List<string> TalkTo(ClipcasterID id)
    {
        StandBefore(NPCManager.get.GetNPC(id)!.Object);
        Press(Key.Space);
        PlayUntil(() => IsTalking, atMost: 6, what: $"A talk with {id}");
        return ReadTalk();
    }

    /// <summary>Holds an item of the bag out to somebody, and plays until they have taken or refused it.</summary>
    public void HandTo(ClipcasterID id, string item)
    {
        PlayerManager.get.EquipItem(DataManager.get.inventory.GetItemInventory(new ItemID(item), InventorySpace.Bag)!.LoadItem()!);
        var person = NPCManager.get.GetNPC(id)!;
        PlayUntil(() => person.CharBase.interactive!.Enabled, what: "The end of their thanks");
        StandBefore(person.Object);
        Press(Shows("Talk") ? Key.Digit4 : Key.Space);
        PlayUntil(() => !person.Get<NPCInteractor>()!.IsActiveStartup && GameStateManager.get.currentState is not GameStateGift, what: "The handing over");
    }
}
