using System.Numerics;
using Clipcaster.Engine.Animation;
using Clipcaster.Engine.Navigation;
using Clipcaster.Game.Characters;
using Clipcaster.Game.Items;

namespace Clipcaster.Game.Videos;

/// <summary>
/// A camera drone in the world. The player's own flies along with them, lands on its dock in places that have one, and
/// stays where it is where drones may not fly.
/// </summary>
public sealed partial class Dron : Component
{
    const string Dock = "DronNestAnchor";
    const string Flying = "Drone_base_walk_idle";
    const string Waiting = "Drone_base_stay_idle";
    const string Greeting = "Drone_base_superhappy_idle";
    const string Sulking = "Drone_base_sad_worried_idle";
    const string Resting = "Drone_base_rest";

    /// <summary>Metres beside and behind the player at which it hovers: the camera looks from the front, and it must hide nobody.</summary>
    const float Beside = 1.35f;
    const float Behind = 0.6f;

    /// <summary>Metres per second.</summary>
    const float TopSpeed = 6;

    sealed class Start
    {
        public bool IsDetached;
    }

    /// <summary>Carries the model, as high as it flies.</summary>
    [Authored]
    SceneObject cosmetic = null!;

    /// <summary>How eagerly it turns.</summary>
    [Authored]
    float rotationSpeed = 2;

    NavAgent agent = null!;
    Item? droneInstance;
    Animator? animator;
    SceneObject? nest;
    Vector3 flyingPlace;
    string motion = "";

    /// <summary>Whether the player's drone stays behind in the place that is being entered.</summary>
    public static bool initDetached
    {
        get => GameHost.Current.Get<Start>().IsDetached;
        set => GameHost.Current.Get<Start>().IsDetached = value;
    }

    public Vector3 Lens => cosmetic.Position;

    /// <summary>Whether it stays behind because drones may not fly here or the player sent it away.</summary>
    public bool IsDetached { get; private set; }
    public bool canRecordDetached { get; private set; }

    /// <summary>The drone item that it looks like.</summary>
    public Item? GetDroneItem() => droneInstance.OrNull();

    /// <summary>Makes it the player's drone.</summary>
    public void Init()
    {
        SetUp();
        nest = Host.Scenes.FindObject(Dock);
        // It stays where it is if that is near its dock, as overnight.
        if (nest != null && ((nest.Position - Object.Position) with { Y = 0 }).Length() < 0.5f)
            cosmetic.LocalPosition = Object.ToLocal(nest.Position);
        IsDetached = initDetached;
        timeResistBadWeatherLeft = DataManager.get.drone.TimeResistBadWeatherSeconds;
    }

    /// <summary>Makes it somebody else's drone, which keeps to its place.</summary>
    public void InitCustom(ItemID customDron)
    {
        SetUp();
        IsDetached = true;
        SetCosmetic(customDron);
    }

    public void SetDetachedMode(bool detached, bool canRecordAnyway)
    {
        (IsDetached, canRecordDetached) = (detached, canRecordAnyway);
        if (detached)
            DataManager.get.drone.LaunchDetachedEvent();
        else
            DataManager.get.drone.LaunchAttachedEvent();
    }

    /// <summary>Takes on the look of the installed drone item. A broken drone, or none at all, is not there.</summary>
    public void RefreshCosmetic(Action? onComplete)
    {
        var installed = DataManager.get.db.Inventory.First(row => row is { space: InventorySpace.Drones, equiped: true });
        if (installed == null || DataManager.get.drone.DroneState == ItemState.Broken || !SetCosmetic(new ItemID(installed.id_item)))
            Object.DestroyNow();
        else
        {
            DataManager.get.drone.Dress(droneInstance!);
            if (itsBreaking)
                Recover();
        }
        onComplete?.Invoke();
    }

    /// <summary>Takes on the look of an item; false when there is no such item.</summary>
    public bool SetCosmetic(ItemID id)
    {
        if (droneInstance.Exists())
            droneInstance.Object.DestroyNow();
        if (Inventory.LoadItemPrefab(id) is not { } item)
            return false;
        droneInstance = item.Instantiate(cosmetic);
        // A camera is not in its own picture.
        droneInstance.Enabled = false;
        var skin = droneInstance.Object;
        skin.SetLayerOfAll(cosmetic.Layer);
        skin.ResetPose();
        skin.Position -= droneInstance.GetCenterOffset();
        animator = skin.GetInChildren<Animator>();
        Get<CharacterBase>()!.SetComponentsOnCosmeticChange(animator?.Controller);
        motion = "";
        return true;
    }

    /// <summary>Shows that it is glad to be here.</summary>
    public void RecentlyInstalled() => animator.OrNull()?.Play(Greeting);

    protected override void EachFrame()
    {
        if (state != DronState.Active || itsBreaking || !agent.IsOnMesh || !droneInstance.Exists())
            return;
        if (IsAIControlled)
            FlyAsTold();
        else if (GameStateManager.get.IsInIdleState)
        {
            if (nest.Exists())
                FlyToDock(nest);
            else
                Follow();
            BearWeather();
        }
    }

    void Follow()
    {
        Glide(flyingPlace);
        if (PlayerManager.get.PlayerGO is not { } player)
            return;
        if (IsDetached)
            agent.ResetPath();
        if (IsDetached || FlyTo(PlaceBeside(player.Position), 0.1f))
            Face(player.Position);
        Move(
            IsDetached ? Sulking
            : agent.Velocity.LengthSquared() > 0.05f ? Flying
            : Waiting
        );
    }

    /// <summary>A place beside the player, on the side on which the drone already is.</summary>
    Vector3 PlaceBeside(Vector3 player) => player + new Vector3(Object.Position.X < player.X ? -Beside : Beside, 0, -Behind);

    void SetUp()
    {
        agent = Get<NavAgent>()!;
        flyingPlace = cosmetic.LocalPosition;
        Get<CharacterBase>()!.Init(CharacterType.Drone, ESex.Male, defaultAnimator: null);
    }

    void FlyToDock(SceneObject dock)
    {
        bool isThere = FlyTo(dock.Position with { Y = Object.Position.Y }, 0.1f);
        // Furniture below a dock keeps it a little away, so the model goes the last bit alone.
        bool hasLanded = Glide(isThere ? Object.ToLocal(dock.Position) : flyingPlace) && isThere;
        if (isThere && !hasLanded)
            Turn(dock.Rotation);
        if (hasLanded && motion != Resting)
            DataManager.get.drone.LaunchNestedEvent();
        Move(
            hasLanded ? Resting
            : isThere ? Waiting
            : Flying
        );
    }

    /// <summary>Heads for a place; true when it is there.</summary>
    bool FlyTo(Vector3 place, float near)
    {
        agent.StoppingDistance = near;
        if ((agent.Destination - place).LengthSquared() > 0.04f)
            agent.SetDestination(place);
        float left = agent.RemainingDistance - near;
        // The farther it has fallen behind, the faster it comes.
        agent.Speed = Math.Clamp(left * 4, 0.3f, TopSpeed);
        return left <= 0.05f;
    }

    /// <summary>Draws the model near a place of its own space; true when it is reached.</summary>
    bool Glide(Vector3 place)
    {
        cosmetic.LocalPosition = Vector3.Lerp(cosmetic.LocalPosition, place, Share(2));
        return (place - cosmetic.LocalPosition).LengthSquared() < 0.0001f;
    }

    void Turn(Quaternion rotation) => Object.Rotation = Quaternion.Slerp(Object.Rotation, rotation, Share(rotationSpeed));

    void Face(Vector3 place)
    {
        if (SceneObject.TurnAlong((place - Object.Position) with { Y = 0 }) is { } turn)
            Turn(turn);
    }

    float Share(float speed) => Math.Min(1, speed * Host.Clock.Delta);

    void Move(string next)
    {
        if (motion == next)
            return;
        // The greeting goes over into waiting by itself.
        if (motion != "" || next != Waiting)
            animator.OrNull()?.CrossFade(next, 0.5f);
        motion = next;
        droneInstance!.Object.Find("droneBase_helix_on")?.SetActive(next != Resting);
        droneInstance.Object.Find("droneBase_helix_off")?.SetActive(next == Resting);
    }
}
