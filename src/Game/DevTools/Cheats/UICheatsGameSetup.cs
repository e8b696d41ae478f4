/*
 * Fills pickers and switches from the game's current data when the panel starts, and passes each
 * choice straight to the manager concerned. Weather and season changes end in a reload of the
 * current scene, which is done as a teleport to the scene the player is already in. The other
 * choices act without a scene change, except the teleport itself.
 */
using Clipcaster.Engine.Interface;
using Clipcaster.Game.Characters;
using Clipcaster.Game.FreeRoam;
using Clipcaster.Game.Logic;
using Clipcaster.Game.Missions;
using Clipcaster.Game.Npcs;
using Clipcaster.Game.World;

namespace Clipcaster.Game.DevTools;

/// <summary>Where the player is, in what weather and whose body, and which missions they have.</summary>
public sealed class UICheatsGameSetup : Component
{
    [Authored]
    UICheatsPicker scenesDropDown = null!,
        weatherDropDown = null!,
        seasonDropDown = null!,
        bodyDropDown = null!,
        mainQuestDropdown = null!,
        secondaryQuestDropdown = null!,
        friendshipQuestDropdown = null!,
        talentsDropdown = null!;

    /// <summary>Rows with a switch.</summary>
    [Authored]
    SceneObject stopTimeIndoorsToggle = null!,
        noLimitedGiftsToggle = null!,
        frameTimeToggle = null!,
        memoryToggle = null!;

    [Authored]
    TalentSettings guests = null!;

    /// <summary>
    /// The lists and switch positions are read once here, so later changes made elsewhere do not
    /// alter what is offered.
    /// </summary>
    protected override void WhenStarted()
    {
        var (db, clock) = (DataManager.get.db, TimeManager.get);
        scenesDropDown.Offer(db.Scene.GetIdsList(), Teleport);
        weatherDropDown.Offer(Enum.GetValues<Weather>(), ChangeWeather);
        seasonDropDown.Offer(Enum.GetValues<ESeasonOfYear>(), AdvanceSeason);
        bodyDropDown.Offer(NPCManager.get.StoryNPCs.Select(person => person.clipcasterID), ChangeBody);
        SetupQuestDropdown(mainQuestDropdown, MissionType.Main);
        SetupQuestDropdown(secondaryQuestDropdown, MissionType.Secondary);
        SetupQuestDropdown(friendshipQuestDropdown, MissionType.Friendship);
        // Guests that are not valid are left out, and the rest are labelled by their Id instead of
        // their own text.
        talentsDropdown.Offer(guests.TalentsData.Where(guest => guest.IsValid), guest => guest.Start(), guest => guest.Id.ToString());

        Bind(stopTimeIndoorsToggle, clock.StopTimeIndoors, on => clock.StopTimeIndoors = on);
        Bind(noLimitedGiftsToggle, db.Clipcaster.UnlimitedGifts, on => db.Clipcaster.UnlimitedGifts = on);
        // Show is passed as a method group: the switch's new state becomes its bool argument.
        Bind(frameTimeToggle, DevOverlay.IsShown<FPSDisplay>(), DevOverlay.Show<FPSDisplay>);
        Bind(memoryToggle, DevOverlay.IsShown<UIMemoryTracker>(), DevOverlay.Show<UIMemoryTracker>);
    }

    static void Bind(SceneObject row, bool isOn, Action<bool> change)
    {
        // The row itself is not the switch; the Toggle is looked up among its children and has to
        // exist there. Its state is set silently and before the listener is added, so showing the
        // current value does not write it back.
        var toggle = row.GetInChildren<Toggle>()!;
        toggle.SetSilently(isOn);
        toggle.OnChanged.AddListener(change);
    }

    /// <summary>
    /// Offers only missions of this type that have not started. The picker carries names, and
    /// LoadMission looks the mission up again by name when the button is pressed.
    /// </summary>
    static void SetupQuestDropdown(UICheatsPicker picker, MissionType type) =>
        picker.Offer(MissionManager.get.GetNoStartedMissions(type).Select(mission => mission.Name), LoadMission);

    static void LoadMission(string name) => MissionManager.get.AddMission(MissionManager.get.GetMissionByName(name), sendNotif: true);

    /// <summary>To the next first day of that season, so never back in time.</summary>
    static void AdvanceSeason(ESeasonOfYear season)
    {
        var now = TimeManager.get.Time;
        // Only a season later than the current one stays in this year. In season 2 of year 1,
        // choosing season 3 gives year 1, while choosing 1 or 2 gives year 2. Day 0 is the first
        // of the season.
        TimeManager.get.CheatForceSetTime(new GameDateTime(now.Season < season ? now.Year : now.Year + 1, season, 0).Value);
        ReloadScene();
    }

    static void Teleport(SceneType scene)
    {
        SpawnerManager.get.PreferredAnchor = "";
        (GameStateChangeScene.nextScene, GameStateChangeScene.delayExecution) = (scene, 0);
        // The target scene and the state to resume in are stored in shared fields, so they must be
        // set before the state change that starts the journey.
        GameStateManager.get.InitialGameStateSaved = FreeRoamStates.Idle;
        GameStateManager.get.ChangeGameState(WorldStates.ChangeScene);
    }

    static void ChangeWeather(Weather weather)
    {
        DataManager.get.saveGame.weather = weather;
        // The weather is written to the save first, so that it is in place when the scene loads
        // again.
        ReloadScene();
    }

    static void ChangeBody(ClipcasterID person) => PlayerManager.get.CharacterBase!.SetNPCBody(person);

    static void ReloadScene() => Teleport(SceneManager.get.currentScene);
}
