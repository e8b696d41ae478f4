using Clipcaster.Engine.Interface;
using Clipcaster.Game.World;

namespace Clipcaster.Game.FreeRoam;

/// <summary>The volumes. One hears them while moving a slider; they last once the player saves.</summary>
public sealed class UISettingsSounds : UISettingsPanel
{
    const float TIME_BETWEEN_SOUND = 0.2f;
    const string KEY_MASTER = "Settings_VolumeMaster";
    const string KEY_MUSIC = "Settings_VolumeMusic";
    const string KEY_VFX = "Settings_VolumeVFX";

    [Authored]
    Slider m_sliderMaster = null!,
        m_sliderMusic = null!,
        m_sliderVFX = null!;

    double lastTimeSound;

    public override void InitRevisables()
    {
        var sound = SoundManager.get;
        Fill(m_sliderMaster, KEY_MASTER, sound.GeneralVolume);
        Fill(m_sliderMusic, KEY_MUSIC, sound.MusicVolume);
        Fill(m_sliderVFX, KEY_VFX, sound.SoundVolume);
    }

    public override void SaveChanges() => SoundManager.get.SaveState();

    public override void DiscardChanges() => SoundManager.get.OrNull()?.LoadState();

    public void UpdateMaster(float value)
    {
        SoundManager.get.GeneralVolume = value;
        ChangeAudibly(KEY_MASTER, value);
    }

    public void UpdateMusic(float value)
    {
        SoundManager.get.MusicVolume = value;
        ChangeAudibly(KEY_MUSIC, value);
    }

    public void UpdateVFX(float value)
    {
        SoundManager.get.SoundVolume = value;
        ChangeAudibly(KEY_VFX, value);
    }

    void Fill(Slider slider, string key, float value)
    {
        slider.SetSilently(value);
        _revisable.AddValue(key, value);
    }

    void ChangeAudibly(string key, float value)
    {
        Change(key, value);
        if (Host.Clock.RealTime - lastTimeSound <= TIME_BETWEEN_SOUND)
            return;
        lastTimeSound = Host.Clock.RealTime;
        SoundManager.get.PlaySound("onSelectableFocus", 0, 1);
    }
}
