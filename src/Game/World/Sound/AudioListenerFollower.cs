using System.Numerics;
using Clipcaster.Engine.Audio;
using Clipcaster.Engine.Rendering;

namespace Clipcaster.Game.World;

/// <summary>The one pair of ears of the game, at the player's head.</summary>
public sealed class AudioListenerFollower : QuorelInitializer
{
    sealed class Slot
    {
        public AudioListenerFollower? Instance;
    }

    AudioListener? myListener;
    SceneObject? playerTransform;

    [Authored]
    public Vector3 playerHeadOffset { get; set; } = new(0, 1.6f, 0);

    public static AudioListenerFollower? instance => GameHost.Current.Get<Slot>().Instance.OrNull();

    /// <summary>Finds the player again and sends all other listeners away.</summary>
    public void OnLevelLoaded()
    {
        RefreshPlayer();
        foreach (var listener in Host.Scenes.FindAll<AudioListener>(includeInactive: true))
            if (listener != myListener)
                listener.Destroy();
    }

    protected override void WhenCreated()
    {
        if (instance is { } other && other != this)
        {
            Object.Destroy();
            return;
        }
        Host.Get<Slot>().Instance = this;
        myListener = Object.GetOrAdd<AudioListener>();
    }

    protected override void InitImpl() => OnLevelLoaded();

    protected override void EachFrame()
    {
        if (!playerTransform.Exists())
        {
            RefreshPlayer();
            return;
        }
        Object.Position = playerTransform.Position + playerHeadOffset;
        // What is on the left of the picture belongs in the left ear, whichever way the figure turns.
        Object.Rotation = (Camera.Main?.Object ?? playerTransform).Rotation;
    }

    void RefreshPlayer() => playerTransform = SpawnerManager.get.OrNull()?.Player.OrNull();
}
