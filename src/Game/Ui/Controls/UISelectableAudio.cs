/*
 * Plays a sound when a control gains or loses focus or is pressed. All handlers go through Play,
 * which shares one time stamp between the sounds, so whichever comes first silences the others for
 * a moment.
 */
using Clipcaster.Engine.Input;
using Clipcaster.Engine.Interface;
using Clipcaster.Game.Input;
using Clipcaster.Game.World;

namespace Clipcaster.Game.Ui;

/// <summary>The sounds of a control. Several at once would only rattle, so they keep a distance.</summary>
public sealed class UISelectableAudio : Component, ISelect, IDeselect, ISubmit, IPointerEnter, IPointerExit, IPointerClick
{
    const float TIME_BETWEEN_SOUND_AGAIN = 0.1f;

    [Authored]
    SoundName audioOnFocus = "onSelectableFocus";

    [Authored]
    SoundName audioOnFocusLost;

    [Authored]
    SoundName audioOnClick = "onSelectableClick";

    double lastSoundTime = double.NegativeInfinity;

    public void Selected()
    {
        // Focus that came by pointer already has its sound from PointerEntered.
        if (Get<Selectable>() is not { HasFocusByPointer: true })
            Play(audioOnFocus);
    }

    public void Deselected() => Play(audioOnFocusLost);

    public void Submitted() => PlayClick();

    public void PointerEntered(PointerEvent pointer) => Play(audioOnFocus);

    public void PointerLeft(PointerEvent pointer) => Play(audioOnFocusLost);

    public void PointerClicked(PointerEvent pointer)
    {
        if (pointer.Button == MouseButton.Left || InputManager.get.ControllerActive)
            PlayClick();
    }

    /// <summary>A press that came too early to count is not heard, either.</summary>
    void PlayClick()
    {
        if (Get<UIButtonBase>() is not { IsUnread: true })
            Play(audioOnClick);
    }

    void Play(string sound)
    {
        // After a sound at 1.00 s, one at 1.05 s is dropped and one at 1.11 s plays. Dropped
        // sounds leave the time stamp alone, so they don't prolong the silence.
        if (sound == "" || Host.Clock.RealTime - lastSoundTime <= TIME_BETWEEN_SOUND_AGAIN)
            return;
        SoundManager.get.PlaySound(sound, 0, 1);
        lastSoundTime = Host.Clock.RealTime;
    }
}
