/*
 * Moves its object each frame to the player's position, clamped to a range on each chosen axis,
 * and pauses its sound when the loading screen shows. Nothing moves or pauses until InitImpl has
 * found the source and subscribed.
 */
using System.Numerics;
using Clipcaster.Engine.Audio;

namespace Clipcaster.Game.World;

/// <summary>Keeps a sound as near to the player as its box allows, such as the sea along a beach.</summary>
public sealed class AudioSourcePlayerFollower : QuorelInitializer
{
    AudioSource? audioSource;
    /// <summary>
    /// Set once InitImpl has run, so that WhenDestroyed only unsubscribes what was subscribed.
    /// </summary>
    bool ready;

    /// <summary>
    /// An axis left false keeps the object's own coordinate, and its min and max are ignored.
    /// </summary>
    [Authored]
    bool axisX;

    [Authored]
    bool axisY;

    [Authored]
    bool axisZ;

    [Authored]
    float minX;

    [Authored]
    float maxX;

    [Authored]
    float minY;

    [Authored]
    float maxY;

    [Authored]
    float minZ;

    [Authored]
    float maxZ;

    /// <summary>Silences the sound while the game goes elsewhere.</summary>
    public void OnSceneChange()
    {
        if (ready)
            audioSource.OrNull()?.Pause();
    }

    protected override void InitImpl()
    {
        audioSource = Get<AudioSource>();
        ready = true;
        UILoading.Get.OnLoadingShow += OnSceneChange;
    }

    protected override void WhenDestroyed()
    {
        base.WhenDestroyed();
        if (ready)
            UILoading.Get.OnLoadingShow -= OnSceneChange;
    }

    protected override void EachFrame()
    {
        if (!ready || SpawnerManager.get.Player.OrNull() is not { } player)
            return;
        var (own, near) = (Object.Position, player.Position);
        Object.Position = new Vector3(
            axisX ? Within(near.X, minX, maxX) : own.X,
            axisY ? Within(near.Y, minY, maxY) : own.Y,
            axisZ ? Within(near.Z, minZ, maxZ) : own.Z
        );
    }

    /// <summary>
    /// With low -5 and high 20, -8 gives -5, 7 stays 7 and 31 gives 20.
    /// </summary>
    static float Within(float value, float low, float high) => value < low ? low : Math.Min(value, high);
}
