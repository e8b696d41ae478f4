using Clipcaster.Game.World;

namespace Clipcaster.Game.FreeRoam;

/// <summary>One of the duel's four arrows. It lights up, sounds its own note, and can be clicked.</summary>
public sealed class UIDanceArrow : Component
{
    [Authored]
    SceneObject light = null!,
        goodEffect = null!,
        badEffect = null!;

    FrameTask? glowing;

    [Authored]
    public ArrowType type { get; private set; }

    public bool IsLit => light.ActiveSelf;

    /// <summary>Content binds this to the arrow's button.</summary>
    public void Press() => Object.GetInParents<UIBeachDanceGame>()!.RegistrerPlayerAction(type);

    /// <param name="isRight">None while the rival shows it.</param>
    public void Flash(float seconds, bool? isRight)
    {
        SoundManager.get.PlaySound(isRight == false ? "streaming_error" : $"streaming_hit_{2 * (int)type + 2}");
        light.SetActive(true);
        goodEffect.SetActive(isRight == true);
        badEffect.SetActive(isRight == false);
        glowing = Run(Utils.DelayedFunction(SwitchOff, seconds));
    }

    public void SwitchOff()
    {
        glowing?.Stop();
        light.SetActive(false);
    }
}
