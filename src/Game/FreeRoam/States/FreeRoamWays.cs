using Clipcaster.Engine.Input;
using Clipcaster.Game.Characters;
using Clipcaster.Game.Input;
using Clipcaster.Game.Items;
using Clipcaster.Game.Trends;
using Clipcaster.Game.Ui;
using Clipcaster.Game.Videos;
using Clipcaster.Game.World;

namespace Clipcaster.Game.FreeRoam;

/// <summary>
/// What the player opens while they roam about, each by a key and by a button of the HUD. Some of it needs no legs and works from a seat.
/// The drone's module for streams outdoors is in tables/ItemData/drone.tsv.
/// </summary>
public static class FreeRoamWays
{
    /// <summary>A state, the key that opens it, and from which step of the story on.</summary>
    sealed record Way(
        Func<WalkingActions, InputAction> Key,
        string State,
        string Since = "",
        bool OnFoot = false,
        bool AtHome = false,
        bool NeedsDrone = false,
        Func<bool>? When = null
    )
    {
        public void Press(InputContext context) => Open(State);
    }

    static readonly Way[] ways =
    [
        new(keys => keys.ShowMobile, FreeRoamStates.Phone, Gates.FirstVideoEdited, OnFoot: true),
        new(keys => keys.ShowInventory, ItemStates.Bag, Gates.BagKey),
        new(keys => keys.ShowMap, WorldStates.Map, Gates.HomeExit),
        new(keys => keys.HouseEdit, House.HouseStates.Edit, Gates.FurnishingKey, OnFoot: true, AtHome: true),
        new(keys => keys.TakePhoto, SocivaStates.Photo, Gates.SocivaApp, NeedsDrone: true),
        new(keys => keys.HouseEdit, GameStateMonocycle.State, OnFoot: true, When: () => GameStateMonocycle.IsAtHand),
        new(keys => keys.Dance, MinigameStates.Dancing, Gates.DanceKey, OnFoot: true, When: () => GameStateDancing.KnowsAnyDance),
        new(
            keys => keys.StartStreaming,
            StreamingStates.Outdoors,
            Gates.StreamingAnywhere,
            OnFoot: true,
            NeedsDrone: true,
            When: () => DataManager.get.drone.IsFeatureUnlocked(DroneFeature.Streaming)
        ),
        new(keys => keys.ShowPause, FreeRoamStates.Pause),
    ];

    static bool IsSeated => GameStateManager.get.currentState is GameStatePositionAnchor;

    /// <summary>Whether the player walks about or sits, and nothing else keeps them busy.</summary>
    public static bool AreHandsFree => IsSeated || GameStateManager.get.currentState is GameStateIdleBase { lockInput: false };

    /// <summary>Whether the story has come so far that this state can be opened here, and there is such a state.</summary>
    public static bool IsOffered(string state) =>
        Find(state) is { } way
        && (way.Since == "" || GameStateIdleBase.IsIntroEnded(way.Since, 1))
        && (!way.AtHome || SceneManager.get.InHome)
        && !(way.OnFoot && IsSeated)
        && way.When?.Invoke() != false;

    /// <summary>Opens what <see cref="IsOffered"/> tells of, unless the player's hands are tied.</summary>
    public static void Open(string state)
    {
        if (!IsOffered(state) || UILoading.IsActive || !AreHandsFree)
            return;
        var way = Find(state)!;
        // The player may still be getting up.
        if (way.OnFoot && PlayerManager.get.CharacterBase is { isAnchored: true })
            return;
        if (way.NeedsDrone && !DataManager.get.drone.CanRecord(showNotificationError: true))
            return;
        if (state == ItemStates.Bag)
            PlayerManager.get.UnEquipItem();
        GameStateManager.get.ChangeGameState(state);
    }

    /// <summary>Has the keys open their states, until <see cref="StopListening"/>.</summary>
    public static void Listen()
    {
        StopListening();
        foreach (var way in ways)
            way.Key(InputManager.inputs.Walking).Started += way.Press;
    }

    public static void StopListening()
    {
        foreach (var way in ways)
            way.Key(InputManager.inputs.Walking).Started -= way.Press;
    }

    static Way? Find(string state) => Array.Find(ways, way => way.State == state);
}
