using System.Numerics;

namespace Clipcaster.Game.World;

/// <summary>Flashes now here, now there, with a sound: the lightning of a storm.</summary>
public sealed class LightingRandomizer : Component
{
    /// <summary>Seconds between two flashes.</summary>
    [Authored]
    float minInterval = 5,
        maxInterval = 15;

    /// <summary>Seconds that a flash lasts.</summary>
    [Authored]
    float duration = 0.15f;

    [Authored]
    SceneObject lighting = null!;

    [Authored]
    PlayerSoundManager playerSoundManager = null!;

    [Authored]
    SoundName soundName;

    /// <summary>Where on the ground it may strike.</summary>
    [Authored]
    float minPosX,
        maxPosX,
        minPosZ,
        maxPosZ;

    FrameTask? flashing;

    // Starts again with every storm, since the weather switches the object on and off.
    protected override void WhenEnabled() => flashing = Run(Flash());

    protected override void WhenDisabled()
    {
        flashing?.Stop();
        lighting.SetActive(false);
    }

    IEnumerator<Wait?> Flash()
    {
        while (true)
        {
            yield return Wait.Seconds(Host.Random.Range(minInterval, maxInterval));
            lighting.Position = new Vector3(Host.Random.Range(minPosX, maxPosX), 0, Host.Random.Range(minPosZ, maxPosZ));
            lighting.SetActive(true);
            if (!soundName.IsEmpty)
                playerSoundManager.playSound(soundName);
            yield return Wait.Seconds(duration);
            lighting.SetActive(false);
        }
    }
}
