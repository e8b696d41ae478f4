using System.Numerics;
using Clipcaster.Engine.Audio;

namespace Clipcaster.Game.World;

/// <summary>Plays the music of the place, its background sounds, and every effect that is asked for by name.</summary>
public sealed partial class SoundManager : ManagerSingleton<SoundManager>, IGameEventListener
{
    /// <summary>Bends the volume so that half of the slider sounds half as loud.</summary>
    const float LOG_VOLUME_ADJUST = 0.2f;

    const string MusicSwitchKey = "musicEnabled-game";
    const string SoundSwitchKey = "soundEnabled-game";
    const string GeneralKey = "generalVolume";
    const string MusicKey = "musicVolume";
    const string SoundKey = "soundVolume";

    [Authored]
    AudiosListScriptable soundEffects = null!;

    /// <summary>Broadcast at nightfall. Its calendar says when it is day.</summary>
    [Authored]
    CalendarEvent _eventNightArrived = null!;

    float generalVolume = 1;
    float musicVolume = 1;
    float soundVolume = 1;
    bool musicEnabled = true;

    /// <summary>The volume of everything, from 0 to 1.</summary>
    public float GeneralVolume
    {
        get => generalVolume;
        set => Apply(ref generalVolume, value, "MasterVol");
    }

    /// <summary>Silence also stops the song, and any other volume starts it again.</summary>
    public float MusicVolume
    {
        get => musicVolume;
        set
        {
            value = Math.Clamp(value, 0, 1);
            // A song on its way out does not come back.
            if (!IsFading(GetCurrentMusicChannel))
                GetCurrentMusicChannel.Volume = currentMusicClipVolume;
            if (value > 0 != MusicEnabled)
                MusicEnabled = value > 0;
            Apply(ref musicVolume, value, "MusicVol");
        }
    }

    public float SoundVolume
    {
        get => soundVolume;
        set => Apply(ref soundVolume, value, "FXVol");
    }

    public bool MusicEnabled
    {
        get => musicEnabled;
        set
        {
            musicEnabled = value;
            if (!value)
                GetCurrentMusicChannel.Pause();
            else
                GetCurrentMusicChannel.Resume();
        }
    }

    public bool SoundEnabled { get; set; } = true;

    AudioMixer Mixer => Host.Get<AudioMixer>();

    /// <summary>Sets the volumes of the preferences, for what sounds before there is a manager.</summary>
    public static void UpdateVolumes()
    {
        SetVolume("FXVol", PlayerPrefsCustom.GetFloat(SoundKey, 1));
        SetVolume("MusicVol", PlayerPrefsCustom.GetFloat(MusicKey, 1));
        SetVolume("MasterVol", PlayerPrefsCustom.GetFloat(GeneralKey, 1));
    }

    /// <summary>Takes volumes and switches from the preferences.</summary>
    public void LoadState()
    {
        musicEnabled = PlayerPrefsCustom.GetInt(MusicSwitchKey, 1) == 1;
        SoundEnabled = PlayerPrefsCustom.GetInt(SoundSwitchKey, 1) == 1;
        SoundVolume = PlayerPrefsCustom.GetFloat(SoundKey, 1);
        MusicVolume = PlayerPrefsCustom.GetFloat(MusicKey, 1);
        GeneralVolume = PlayerPrefsCustom.GetFloat(GeneralKey, 1);
    }

    public void SaveState()
    {
        PlayerPrefsCustom.SetInt(MusicSwitchKey, MusicEnabled ? 1 : 0);
        PlayerPrefsCustom.SetInt(SoundSwitchKey, SoundEnabled ? 1 : 0);
        PlayerPrefsCustom.SetFloat(SoundKey, SoundVolume);
        PlayerPrefsCustom.SetFloat(MusicKey, MusicVolume);
        PlayerPrefsCustom.SetFloat(GeneralKey, GeneralVolume);
    }

    /// <summary>Plays an effect the same everywhere. A name that is not in the list plays nothing.</summary>
    public void PlaySound(string name, float delay = 0, float pitch = 1) => PlaySound(name, default, delay, 0, pitch);

    /// <summary>Plays an effect from a place in the world.</summary>
    /// <param name="spatial">1 for all from that place, 0 for the same everywhere.</param>
    public void PlaySound(string name, Vector3 pos, float delay, float spatial, float pitch)
    {
        if (SoundEnabled && soundEffects.AudioExists(name) && soundEffects.GetNamedAudio(name) is { audio: { } clip } entry)
            PlayOnce(clip, entry.vol, pos, delay, spatial, pitch);
    }

    /// <summary>Plays a sound to its end, whatever becomes of the place.</summary>
    public static void PlayOnce(AudioClip clip, float volume = 1, Vector3 pos = default, float delay = 0, float spatial = 0, float pitch = 1) =>
        GameHost.Current.Get<SoundSpeakers>().Play(clip, volume, pos, delay, spatial, pitch);

    public void OnBroadcast(GameEventData data)
    {
        if (IsNight)
            FollowPlace();
    }

    public override void FinishInit(Action? _onFinished)
    {
        ChooseMusicOfPlace();
        // One that was still to begin belongs to the place before.
        changeOfAmbience?.Stop();
        PlayAmbience(ChooseAmbience());
        _onFinished?.Invoke();
    }

    public override void EndManager()
    {
        Mixer.DeviceChanged -= WhenDeviceChanged;
        base.EndManager();
    }

    protected override void InitializeImpl(Action? _onFinished)
    {
        soundEffects.Init(SeasonCustomizer.GetCurrentSeason());
        PrepareSounds();
        Mixer.DeviceChanged += WhenDeviceChanged;
        _onFinished?.Invoke();
    }

    protected override void WhenCreated()
    {
        audioSource1 = AddSource("Music");
        audioSource2 = AddSource("Music");
        audioSourceAmbient = AddSource("FX");
        authoredMusic = musicAudios;
        authoredAmbience = ambientAudios;
    }

    protected override void WhenEnabled() => _eventNightArrived.AddListener(this);

    protected override void WhenDisabled() => _eventNightArrived.RemoveListener(this);

    void WhenDeviceChanged()
    {
        PrepareSounds();
        LoadState();
    }

    /// <summary>Synthesises sounds and songs in the background; after the first start on a machine they are cached.</summary>
    void PrepareSounds()
    {
        if (Mixer.IsHeard)
            Host.Get<SoundLibrary>().Prepare(Host.Assets.LoadAll<AudioClip>("Sounds").Concat(Host.Assets.LoadAll<AudioClip>("Music")));
    }

    AudioSource AddSource(string group) => (AudioSource)Object.Add(new AudioSource { Group = group });

    void Apply(ref float volume, float value, string parameter)
    {
        volume = Math.Clamp(value, 0, 1);
        SetVolume(parameter, volume);
    }

    static void SetVolume(string parameter, float volume) =>
        GameHost.Current.Get<AudioMixer>().SetFloat(parameter, Math.Clamp(MathF.Pow(volume, LOG_VOLUME_ADJUST), 0, 1) * 80 - 80);
}
