/*
 * Opens the game's screens, popups and a few activities one after another and keeps the worst
 * frame time of each state. Go runs OpenAll on two fresh tours and prints both rounds side by
 * side, or only calls Glance where the usual quality is 0. OpenAll works through Look, Show, Stay
 * and Play, while Note hears of each frame from the meter and books it under the current state in
 * worst. That dictionary is both the result and the record of what has been entered, so screens
 * still absent at the end are reported as missed.
 */
using Clipcaster.Engine.Input;
using Clipcaster.Engine.Interface;
using Clipcaster.Engine.Navigation;
using Clipcaster.Engine.Scenes;
using Clipcaster.Game.Characters;
using Clipcaster.Game.Core;
using Clipcaster.Game.Data;
using Clipcaster.Game.Dialogues;
using Clipcaster.Game.FreeRoam;
using Clipcaster.Game.House;
using Clipcaster.Game.Items;
using Clipcaster.Game.Npcs;
using Clipcaster.Game.Trends;
using Clipcaster.Game.Ui;
using Clipcaster.Game.Videos;
using Clipcaster.Game.World;

namespace Clipcaster.Desktop;

/// <summary>Opens every screen twice, and tells the worst frame of each state in the first round and in the second.</summary>
sealed class ScreenTour(FrameMeter meter)
{
    /// <summary>
    /// Seconds on the meter's clock, about 36 frames at 60 a second; slow frames make it fewer.
    /// </summary>
    const double LooksFor = 0.6;

    /// <summary>Begun by things in town, where the tour uses them.</summary>
    static readonly string[] elsewhere = ["GameStateMinigameAFK", "GameStateExerciseMinigame", "GameStateUIBeachDanceGame"];

    /// <summary>States that put up their screens by themselves, and so are not found among the others.</summary>
    static readonly string[] ownScreens = ["GameStateGraffitiPaint", "GameStatePlayDarts"];

    static readonly string[] ofNewGame = ["GameStateUICharCreation", "GameStateUICharRegister", "GameStateUIHomeSelection"];

    readonly Dictionary<string, double> worst = [];

    /// <summary>Counts in place of the state below it.</summary>
    PopupType? popup;

    static GameStateManager States => GameStateManager.get;
    /// <summary>
    /// The highest id is the latest video; there must be one, so MakeVideo asks only after
    /// recording.
    /// </summary>
    static Video Newest => DataManager.get.db.Video.Fill().MaxBy(video => video.id)!;

    public static void Go(FrameMeter meter)
    {
        if (meter.Host.Device.UsualQuality == 0)
        {
            Glance(meter);
            return;
        }
        // Each round has a tour of its own, and with it an empty worst, so the second shows what a
        // state costs once the first has been through it.
        var (first, second) = (new ScreenTour(meter).OpenAll(), new ScreenTour(meter).OpenAll());
        Console.WriteLine("The worst frame of each state in ms, at its first opening and at its second:");
        foreach (var (state, milliseconds) in first.OrderByDescending(state => state.Value))
            Console.WriteLine($"  {state, -40} {milliseconds, 4:0} {second.GetValueOrDefault(state, double.NaN), 4:0}");
    }

    /// <summary>Where the processor draws, times mean nothing, but the screens' memory counts: a few pictures of each will do.</summary>
    static void Glance(FrameMeter meter)
    {
        // Called after a frame, so it decides about the next one: all are drawn while something
        // loads, otherwise about one in 15.
        void Skip(FrameCost _) => meter.Host.DrawsFrames = FrameMeter.IsLoading || meter.Host.Clock.Frame % 15 == 0;
        meter.Played += Skip;
        Console.WriteLine($"{new ScreenTour(meter).OpenAll().Count} states and popups were opened.");
        meter.Played -= Skip;
        meter.Host.DrawsFrames = true;
    }

    /// <summary>
    /// Needs the player in a scene that offers Record; the trip home near the end puts the next
    /// round there too.
    /// </summary>
    Dictionary<string, double> OpenAll()
    {
        meter.Played += Note;
        var passing = meter.Host.Assets.KeysLabelled("passing");
        string[] screens =
        [
            .. meter.Host.Assets.LoadAll<GameStateUIGeneric>("GameStates").Where(state => !passing.Contains(state.Key)).Select(state => state.Name),
        ];
        MakeVideo();
        Play(SceneType.Home_Basic, 12, "Go live", Key.Digit3);
        GameStateDialogue.Instance.Initialize("Reme", "Good morning.", null, [new("Hello.", null)]);
        Look(() => States.ChangeGameState(GameStateDialogue.AssetName));
        meter.Frame(() => GameStateTakePhoto.Open(PhotoMode.QuickCapture));
        meter.PlayUntil(() => UIManager.get.currentScreen is UISocivaEditor);
        Look(null);
        UIStoreData.Of(ItemStates.Store).Catalogue = meter.Host.Assets.Load<StoreCatalogue>("Mercado");
        UIStoreData.Of(ItemStates.OnlineStore).Catalogue = meter.Host.Assets.Load<StoreCatalogue>("OnlineParts");
        // The steps above fill in data that screens here show, such as the store catalogues. What
        // Note has already seen on the way is not opened again.
        foreach (string state in screens.Except(worst.Keys).Except([.. elsewhere, .. ofNewGame]).ToList())
            Look(() => States.ChangeGameState(state));
        OpenPopups();
        Look(() => States.ChangeGameState(FreeRoamStates.Credits));
        Look(() => States.ChangeGameState("GameStateUIClosingCredits"));
        meter.Frame(() => DataManager.get.inventory.PurchaseFurniture(Inventory.LoadItemPrefab("item_lamp_table")!, -1));
        Stay<GameStateHouseEdit>();
        Ride();
        DataManager.get.db.Inventory.AddItem(new ItemID("item_spray"), 1, InventorySpace.Bag);
        Play(SceneType.Street_Beach, 11, "Paint the wall");
        Play(SceneType.Bar_Ancla, 14, "Play darts");
        Play(SceneType.Shop_Arcadia, 12, "Play Chip Fight");
        Play(SceneType.Street_Beach, 11, "Do push-ups (50 energy)");
        Play(SceneType.Street_Beach, 17, "Duel Ziggy");
        meter.Travel(SceneType.GameStart, Today, 12);
        foreach (string state in ofNewGame)
        {
            // The scene may have entered one of them by itself, and that one is not entered twice.
            if (States.currentState?.Name != state)
                meter.Frame(() => States.ChangeGameState(state));
            // Watch alone, since Leave would send the new game to the idle state.
            Watch();
        }
        meter.Travel(SceneType.Home_Basic, Today, 12);
        // Otherwise this round would go on counting the frames of the next.
        meter.Played -= Note;
        foreach (string state in screens.Concat(ownScreens).Except(worst.Keys))
            meter.Miss($"{state} was never entered.");
        return worst;
    }

    static int Today => (int)TimeManager.get.Time.Value;

    void Note(FrameCost frame)
    {
        // Loading is left out. A frame counts for the state it ends in, so the one that opens a
        // screen is charged to that screen; after 12 and 30 ms, one of 18 leaves 30.
        if (!FrameMeter.IsLoading && (popup?.ToString() ?? States.currentState?.Name) is { } state)
            worst[state] = Math.Max(worst.GetValueOrDefault(state), frame.Milliseconds);
    }

    void MakeVideo()
    {
        Use("Record", Key.Space);
        meter.PlayUntil(() => States.currentState is GameStateCaptureVideoResults, pressing: Key.Enter);
        meter.PlayUntil(() => States.currentState is GameStateIdle, pressing: Key.Enter);
        var video = Newest;
        Look(() => GameStateVideoEditor.Open(video));
        Look(() => UIPublishVideo.Open(video, video.videoClips, MonitorScreenID.PC));
        // The data has to be in place before the state opens, here and for the result below.
        PublishingStates.DataOf<UIInfoProjectData>(PublishingStates.ProjectInfo).vid = video;
        Look(() => States.ChangeGameState(PublishingStates.ProjectInfo));
        DataManager.get.videosQueue.PublishVideo(video);
        PublishingStates.DataOf<UIVideoResultData>(PublishingStates.Result).Video = video;
        Look(() => States.ChangeGameState(PublishingStates.Result));
        // Only filled in here, before OpenAll goes on to the screens that are left.
        PublishingStates.DataOf<UIInfoVideoData>(PublishingStates.VideoInfo).videoID = video.id;
    }

    void OpenPopups()
    {
        Show<UIAlertPopup>(PopupType.UIAlert, alert => alert.Init(PopupType.UIAlert, "_ui_video_already_postproduced", "_common_accept", null));
        Show<UIAlertPopup>(PopupType.UIConfirm, question => question.Init(PopupType.UIConfirm, "_ui_quest_none", "_common_yes", "_common_no", null, null));
        Show<UIAlertInputTextPopup>(PopupType.UIAlertInputText, _ => { });
        Show<UIItemInfo>(PopupType.UIItemInfo, info => info.SetItem(Inventory.LoadItemPrefab("item_food_sandwich")));
        Show<UIDancingMenuPopup>(PopupType.UIRadialMenu, dances => dances.ShowMenu(_ => { }));

        void Show<T>(PopupType type, Action<T> fill)
            where T : UIPopup
        {
            // Set before the popup shows and cleared after it hides, so that its opening frame
            // counts for it and not for the state below.
            popup = type;
            meter.Frame(() => fill((T)UIManager.get.popups.ShowPopup(type)!));
            meter.Play(LooksFor);
            UIManager.get.popups.HidePopup(type);
            popup = null;
        }
    }

    void Ride()
    {
        meter.Travel(SceneType.Street_CityHall, Today, 9);
        foreach (string item in (string[])["item_scooter_permit", "item_unicycle"])
            DataManager.get.db.Inventory.AddItem(new ItemID(item), 1, InventorySpace.Wallet);
        Use("Take a scooter", Key.Space);
        Stay<GameStateScooter>();
        // Stay has gone back to idle by now, and H is to begin the unicycle from there.
        meter.Press(Key.H);
        Stay<GameStateMonocycle>();
    }

    /// <summary>For a state without a screen of its own.</summary>
    void Stay<T>()
    {
        meter.Play(2 * LooksFor);
        if (States.currentState is not T)
            meter.Miss($"{typeof(T).Name} did not begin.");
        Leave();
    }

    void Look(Action? open)
    {
        DataManager.get.energy.ModifyEnergy(100);
        meter.Frame(open);
        Watch();
        Leave();
    }

    /// <summary>Some screens wait for a gesture first.</summary>
    void Watch()
    {
        // Kept from before the wait, so that a miss names the state that was opened.
        string? state = States.currentState?.Name;
        // Well below the 90 seconds at which PlayUntil throws, so a missing screen is noted and
        // the tour goes on.
        double end = meter.Seconds + 5;
        meter.PlayUntil(() => UIManager.get.currentScreen.Exists() || meter.Seconds > end);
        if (!UIManager.get.currentScreen.Exists())
            meter.Miss($"{state} shows no screen.");
        meter.Play(LooksFor);
    }

    void Play(SceneType place, float hour, string hint, Key key = Key.Space)
    {
        meter.Travel(place, Today, hour);
        Use(hint, key);
        // Twelve times 0.6 seconds gives the activity a bit over 7 seconds, with Enter to get past
        // what waits for a key.
        for (int presses = 0; presses < 12; presses++)
        {
            meter.Play(LooksFor);
            meter.Press(Key.Enter);
        }
        Leave();
    }

    void Leave()
    {
        meter.Frame(() => States.ChangeGameState(FreeRoamStates.Idle));
        meter.Play(0.1);
        // Whoever is taken to another place while getting up never gets their keys back.
        meter.PlayUntil(() => PlayerManager.get.CharacterBase is not { IsOnOrMovingToAnchor: true });
    }

    /// <summary>Puts the player before the thing whose hint reads so, and presses the key.</summary>
    void Use(string hint, Key key)
    {
        // Push-ups alone cost 50 energy, so it is raised before each use.
        DataManager.get.energy.ModifyEnergy(100);
        var scenes = meter.Host.Scenes;
        foreach (var spot in scenes.FindAll<InteractiveSpot>())
        {
            // The centre is dropped to the floor, and a spot with no ground to stand on within 2
            // of it is passed over.
            if (!NavigationWorld.SamplePosition(spot.Object.ToWorld(spot.centre) with { Y = 0 }, 2, out var beside))
                continue;
            PlayerManager.get.ThirdPersonCharacter!.Warp(beside.Position, NPCInteractor.GetDesiredRotation(beside.Position, spot.Object.Position));
            meter.Play(0.4);
            // The text has to match to the letter, and the first spot that offers it is used.
            if (scenes.FindAll<Label>().Exists(label => label.Text == hint))
            {
                meter.Press(key);
                return;
            }
        }
        meter.Miss($"nothing in {SceneManager.get.currentScene} offers '{hint}'.");
    }
}
