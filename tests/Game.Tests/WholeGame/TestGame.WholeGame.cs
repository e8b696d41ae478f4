using System.Numerics;
using Clipcaster.Engine.Cameras;
using Clipcaster.Engine.Input;
using Clipcaster.Engine.Rendering;
using Clipcaster.Game.Career;
using Clipcaster.Game.Characters;
using Clipcaster.Game.DevTools;
using Clipcaster.Game.FreeRoam;
using Clipcaster.Game.House;
using Clipcaster.Game.Input;
using Clipcaster.Game.Items;
using Clipcaster.Game.Ui;
using Clipcaster.Game.World;

namespace Clipcaster.Game.Tests;

public sealed partial class TestGame
{
    /// <summary>A rich and famous creator at home in the largest flat, who has learnt and built all that there is.</summary>
    public static TestGame WithEverything(string language = "en")
    {
        var game = Start("Scenes/Home_Basic", language: language);
        var data = DataManager.get;
        data.vidoraChannel.followers = 150_000;
        var unlocks = game.OpenScreen<UICheats>(FreeRoamStates.Cheats).Object.GetInChildren<UICheatsUnlocks>(includeInactive: true)!;
        unlocks.UnlockOnboarding();
        unlocks.UnlockAllCards();
        unlocks.UnlockAllDances();
        unlocks.UnlockAllScreenplays();
        unlocks.UnlockMonocycle();
        GameStateManager.get.ChangeGameState(FreeRoamStates.Idle);
        game.Give("item_scooter_permit", InventorySpace.Wallet);
        foreach (var module in data.db.ItemData.All(item => item.type == InventoryItemType.DroneFeature))
            data.drone.AddFeature(Inventory.LoadItemPrefab(module.id));
        foreach (var room in data.db.NetworkRoom.Fill())
            data.db.NetworkRoomUnlocked.Save(new NetworkRoomUnlocked { room_level = room.room_level });
        foreach (var upgrade in data.db.NetworkUpgradeLevel.Fill())
            data.db.NetworkUpgradeUnlocked.Save(new NetworkUpgradeUnlocked { upgrade_id = upgrade.upgrade_id, level_id = upgrade.level_id });
        data.HomeUpgradeFlag = HouseLevel.HouseD;
        GameStateManager.get.ChangeGameState(FreeRoamStates.DayEnds);
        game.GetBackToWalking();

        data.talentPoints.SetTalentPoints(100);
        data.money.SetMoney(200_000);
        foreach (var bench in data.WorkbenchTrees.workbenchTrees.Where(bench => !bench.IsBought && bench.TryUnlockTree()))
        {
            bench.InstallWorkbench();
            Assert.True(game.PutDownAnywhere(), bench.Name);
        }
        ScreenOpeners.StockGames();
        game.GetBackToWalking();
        return game;
    }

    /// <summary>Backs out of everything as a lost player would, by the keys that usually do, and makes sure that all is in order then.</summary>
    public void GetBackToWalking()
    {
        Key[] ways = [Key.Escape, Key.Escape, Key.Enter, Key.Space, Key.Escape, Key.Right, Key.Enter, Key.Y, Key.S, Key.Down, Key.Enter, Key.X, Key.U];
        for (int tries = 0, calm = 0; calm < 4; tries++)
        {
            if (tries == 700)
                Assert.Fail(
                    $"No way leads out of {GameStateManager.get.OrNull()?.currentState?.Name}, which shows {UIManager.get.OrNull()?.currentScreen.OrNull()?.Name}."
                );
            if (QuorelController.IsLoading || UILoading.IsActive)
                PlayUntilLoaded();
            calm = IsWalking ? calm + 1 : 0;
            if (Scenes.Find<UIMainMenu>() is { } menu)
                menu.OnClickLoadGame();
            else if (calm == 0)
                Press(ways[(tries + tries / ways.Length) % ways.Length]);
            Step(0.3f);
            Step(0.3f);
        }
        string[] faults =
        [
            UIManager.get.currentScreen.Exists() ? "a screen is open: " + UIManager.get.currentScreen.Name : "",
            UIManager.get.uiHUD!.Object.ActiveSelf ? "" : "the HUD is hidden",
            PlayerManager.get.CharacterBase!.IsHiding ? "the body is hidden" : "",
            Camera.Main!.Get<CameraBrain>()!.Current is { Name: var camera } && !camera.Contains("Follow") ? "the camera is " + camera : "",
            TimeManager.get.TimeScale == ETimeScale.X1 ? "" : "the clock runs at " + TimeManager.get.TimeScale,
            InputManager.inputs.UI.enabled ? "the keys of screens are on" : "",
            Enumerable.Range(0, 16).Any(CanStep) ? "" : "the body does not move from " + PlayerManager.get.Player!.Position,
        ];
        Assert.True(
            faults.All(fault => fault == ""),
            $"After {GameStateManager.get.previousState?.Name} in {SceneManager.get.currentScene}: {string.Join(", ", faults.Except([""]))}."
        );
    }

    /// <summary>In one of sixteen directions, since only one may lead out from between two stools.</summary>
    bool CanStep(int direction)
    {
        var start = PlayerManager.get.Player!.Position;
        var (sine, cosine) = MathF.SinCos(direction * 5 * MathF.Tau / 16);
        Tilt(new(sine, -cosine));
        Play(0.6f);
        Tilt(default);
        return !IsWalking || Vector3.Distance(start, PlayerManager.get.Player!.Position) > 0.15f;
    }

    /// <summary>The keys rest while the player steps up to somebody, so a talk is about to begin.</summary>
    static bool IsWalking =>
        GameStateManager.get.OrNull()?.currentState is GameStateIdle { lockInput: false }
        && InputManager.inputs.Walking.enabled
        && !UIManager.get.popups.IsAsking
        && !QuorelController.IsLoading;
}
