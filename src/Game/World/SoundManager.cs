using Clipcaster.Game.Core;

namespace Clipcaster.Game.World;

/// <summary>Plays music and sounds.</summary>
public sealed class SoundManager : ManagerSingleton<SoundManager>
{
    const string GeneralKey = "generalVolume";
    const string MusicKey = "musicVolume";
    const string SoundKey = "soundVolume";

    float generalVolume = 1;
    float musicVolume = 1;
    float soundVolume = 1;

    /// <summary>From 0 to 1, like the other two.</summary>
    public float GeneralVolume
    {
        get => generalVolume;
        set => generalVolume = Math.Clamp(value, 0, 1);
    }

    public float MusicVolume
    {
        get => musicVolume;
        set => musicVolume = Math.Clamp(value, 0, 1);
    }

    public float SoundVolume
    {
        get => soundVolume;
        set => soundVolume = Math.Clamp(value, 0, 1);
    }

    /// <summary>Takes the volumes from the preferences.</summary>
    public void LoadState()
    {
        SoundVolume = PlayerPrefsCustom.GetFloat(SoundKey, 1);
        MusicVolume = PlayerPrefsCustom.GetFloat(MusicKey, 1);
        GeneralVolume = PlayerPrefsCustom.GetFloat(GeneralKey, 1);
    }

    public void SaveState()
    {
        PlayerPrefsCustom.SetFloat(SoundKey, SoundVolume);
        PlayerPrefsCustom.SetFloat(MusicKey, MusicVolume);
        PlayerPrefsCustom.SetFloat(GeneralKey, GeneralVolume);
    }

    public void PlaySound(string name, float delay = 0, float pitch = 1) { }

    protected override void InitializeImpl(Action? _onFinished)
    {
        LoadState();
        _onFinished?.Invoke();
    }
}
