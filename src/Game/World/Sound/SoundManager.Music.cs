using Clipcaster.Engine.Audio;
using Clipcaster.Game.Npcs;

namespace Clipcaster.Game.World;

public sealed partial class SoundManager
{
    const string NightSong = "night";
    const float FadeTime = 3;

    /// <summary>Whoever comes in hears a song that ends from within its first so many seconds.</summary>
    const float LatestEntry = 36;

    /// <summary>Steps of this size round a circle meet no place twice.</summary>
    const float GoldenShare = 0.618f;

    static readonly Wait watchTime = Wait.RealSeconds(3);

    /// <summary>Songs that can be asked for anywhere.</summary>
    [Authored]
    AudiosListScriptable defaultMusicAudios = null!;

    /// <summary>"rain" and "storm".</summary>
    [Authored]
    AudiosListScriptable defaultAmbientAudios = null!;

    [Authored]
    List<NamedAudio> musicAudios = [];

    [Authored]
    List<NamedAudio> ambientAudios = [];

    readonly Dictionary<AudioSource, FrameTask> fades = [];

    // Two sources, so that a song can begin while the last one fades.
    AudioSource audioSource1 = null!;
    AudioSource audioSource2 = null!;
    AudioSource audioSourceAmbient = null!;
    List<NamedAudio> authoredMusic = [];
    List<NamedAudio> authoredAmbience = [];
    int currentMusicChannel;
    float currentMusicClipVolume = 1;
    FrameTask? nextSongCoroutine;
    FrameTask? changeOfAmbience;

    /// <summary>The songs heard last, which a place does not repeat while it has others.</summary>
    AudioClip? lastSong;
    AudioClip? songBefore;

    /// <summary>Where between its first and last moment a song was begun last.</summary>
    float entry;

    /// <summary>Somebody has asked for the present song or for silence, and nothing else is heard until they are done.</summary>
    bool isAskedFor;

    /// <summary>Name of the clip started last, unless it was stopped.</summary>
    public string currentMusic { get; private set; } = "";

    /// <summary>The seconds that the present song has played.</summary>
    public float MusicTime => GetCurrentMusicChannel.Time;

    public bool IsMusicPlaying => GetCurrentMusicChannel.IsPlaying;

    AudioSource GetCurrentMusicChannel => currentMusicChannel == 0 ? audioSource1 : audioSource2;

    /// <summary>Whether the calendar of the day is over for today.</summary>
    bool IsNight => _eventNightArrived.data is CalendarEventData calendar && !calendar.IsActiveIn(TimeManager.get.Time);

    /// <summary>
    /// The order of precedence: above these songs stands only what is asked for, as by a game state or at the jukebox. A
    /// festival's song goes before those of the place, and these go by the hour. At night a place without a night song
    /// keeps those of the day.
    /// </summary>
    List<NamedAudio> SongsOfPlace
    {
        get
        {
            if (HappnManager.get.Music is { } festive)
                return [festive];
            var (byNight, byDay) = (musicAudios.FindAll(song => song.name == NightSong), musicAudios.FindAll(song => song.name != NightSong));
            return byDay.Count == 0 || (byNight.Count > 0 && IsNight) ? byNight : byDay;
        }
    }

    /// <summary>What goes before the usual background of the place: rain or a storm overhead, or else its night.</summary>
    NamedAudio? AmbienceOfHour
    {
        get
        {
            var place = SceneManager.get.sceneConfig.OrNull();
            if (place?.sceneStyle == SceneStyle.Outdoor)
            {
                string weather = WeatherManager.Overhead switch
                {
                    Weather.Rain or Weather.AcidRain => "rain",
                    Weather.ElectricStorm => "storm",
                    _ => "",
                };
                if (defaultAmbientAudios.audios.Find(entry => entry.name == weather) is { } sound)
                    return sound;
            }
            return IsNight ? place?.ambientClipAtNight : null;
        }
    }

    /// <summary>Asks for a song of the place, or else for one of the common ones, until <see cref="ChangeMusicScene"/>.</summary>
    public void PlayNamedSong(string songname, bool startMusicAtRandomPoint = false, bool faded = true) =>
        PlayNamedAudio(
            musicAudios.Find(song => song.name == songname) ?? defaultMusicAudios.audios.Find(song => song.name == songname),
            startMusicAtRandomPoint,
            faded
        );

    /// <summary>Asks for this song until <see cref="ChangeMusicScene"/>, which also follows its end.</summary>
    public void PlayNamedAudio(NamedAudio? namedAudio, bool startMusicAtRandomPoint = false, bool faded = true)
    {
        if (namedAudio == null)
            return;
        isAskedFor = true;
        SetCurrentMusic(namedAudio, startMusicAtRandomPoint, faded, forceChange: false);
    }

    /// <summary>Starts a song at once, while the one before fades or stops.</summary>
    public void SetCurrentMusic(NamedAudio audio, bool startMusicAtRandomPoint, bool faded, bool forceChange)
    {
        if (audio.audio is not { } clip || currentMusic == clip.Name)
            return;
        var old = GetCurrentMusicChannel;
        if (old.Clip == clip && old.IsPlaying && !IsFading(old) && !forceChange)
            return;
        StopWatching();
        currentMusic = clip.Name;
        if (clip != lastSong)
            (songBefore, lastSong) = (lastSong, clip);
        currentMusicClipVolume = Math.Clamp(audio.vol, 0, 1);
        currentMusicChannel = (currentMusicChannel + 1) % 2;
        var source = GetCurrentMusicChannel;
        StopFading(source);
        source.Stop();
        (source.Clip, source.Volume, source.Loop, source.Pitch) = (clip, currentMusicClipVolume, audio.loop, 1);
        if (faded && old.IsPlaying)
            FadeOutMusic(old, FadeTime);
        else
            old.Stop();
        PlayMusic(startMusicAtRandomPoint);
        nextSongCoroutine = Run(WaitUntilEndOfSong(source));
    }

    /// <summary>Nobody asks for a song any more: one of the festival or the place is heard again, unless one still is.</summary>
    public void ChangeMusicScene(bool startMusicAtRandomPoint = true, bool startPlayWithFirstSong = false, bool forceChange = false)
    {
        var songs = SongsOfPlace;
        bool isHeard = !isAskedFor && !forceChange && songs.Exists(song => song.audio?.Name == currentMusic);
        isAskedFor = false;
        if (!isHeard && songs.Count > 0)
            SetCurrentMusic(startPlayWithFirstSong ? songs[0] : ChooseSong(songs), startMusicAtRandomPoint, faded: true, forceChange);
    }

    /// <summary>Night has fallen, or a happening has begun or ended, which may bring a song or a storm. Whoever has asked for a song keeps it.</summary>
    public void FollowPlace()
    {
        if (QuorelController.IsLoading)
            return;
        if (!isAskedFor)
            ChangeMusicScene(startMusicAtRandomPoint: false);
        changeOfAmbience?.Stop();
        changeOfAmbience = Run(ChangeAmbienceSoftly());
    }

    /// <summary>Ends the music, at once or by and by, until somebody asks for a song or for <see cref="ChangeMusicScene"/>.</summary>
    public void StopMusic(float fadeTime = 0)
    {
        StopWatching();
        (isAskedFor, currentMusic) = (true, "");
        if (fadeTime > 0)
            FadeOutMusic(GetCurrentMusicChannel, fadeTime);
        else
            GetCurrentMusicChannel.Stop();
    }

    public void FadeOutMusic(AudioSource audioSource, float fadeTime)
    {
        StopFading(audioSource);
        fades[audioSource] = Run(Fade(audioSource, fadeTime));
    }

    NamedAudio ChooseSong(List<NamedAudio> songs) =>
        Host.Random.PickWhere(songs, song => song.audio != lastSong && song.audio != songBefore)
        ?? Host.Random.PickWhere(songs, song => song.audio != lastSong)
        ?? songs[0];

    void ChooseMusicOfPlace()
    {
        var place = SceneManager.get.sceneConfig.OrNull();
        if (place == null)
        {
            // The main menu has songs of its own.
            musicAudios = authoredMusic;
            ambientAudios = authoredAmbience;
        }
        else
        {
            if (place.ambientClip != null)
                ambientAudios = [place.ambientClip];
            if (place.musicClips.Count > 0)
                musicAudios = place.musicClips;
        }
        var season = SeasonCustomizer.GetCurrentSeason();
        musicAudios = musicAudios.FindAll(song => song.IsInSeason(season));
        ambientAudios = ambientAudios.FindAll(sound => sound.IsInSeason(season));
        LoadState();
        currentMusic = "";
        ChangeMusicScene(place?.startAtRandomPoint ?? false, place?.startPlayWithFirstSong ?? false, forceChange: true);
    }

    NamedAudio? ChooseAmbience() => AmbienceOfHour ?? (ambientAudios.Count > 0 ? Host.Random.Pick(ambientAudios) : null);

    void PlayAmbience(NamedAudio? sound)
    {
        if (sound == null)
            return;
        StopFading(audioSourceAmbient);
        (audioSourceAmbient.Clip, audioSourceAmbient.Volume, audioSourceAmbient.Loop) = (sound.audio, sound.vol, sound.loop);
        audioSourceAmbient.Play();
    }

    /// <summary>The birds fall silent before the crickets begin.</summary>
    IEnumerator<Wait?> ChangeAmbienceSoftly()
    {
        var heard = audioSourceAmbient.Clip;
        bool fits = AmbienceOfHour is { } one ? one.audio == heard : ambientAudios.Exists(usual => usual.audio == heard);
        if (fits && audioSourceAmbient.IsPlaying && !IsFading(audioSourceAmbient))
            yield break;
        FadeOutMusic(audioSourceAmbient, FadeTime);
        yield return fades[audioSourceAmbient];
        PlayAmbience(ChooseAmbience());
    }

    void PlayMusic(bool startMusicAtRandomPoint)
    {
        var source = GetCurrentMusicChannel;
        source.Volume = currentMusicClipVolume;
        source.Play();
        if (startMusicAtRandomPoint && source.Clip != null)
        {
            entry = (entry + GoldenShare) % 1;
            source.Time = entry * (source.Loop ? source.Clip.Length : Math.Min(LatestEntry, source.Clip.Length * 0.7f));
        }
        if (!MusicEnabled)
            source.Pause();
    }

    IEnumerator<Wait?> Fade(AudioSource source, float seconds)
    {
        double start = Host.Clock.RealTime;
        float volume = source.Volume;
        for (float passed = 0; passed < seconds; passed = (float)(Host.Clock.RealTime - start))
        {
            source.Volume = volume * MathF.Pow(1 - passed / seconds, 2);
            yield return Wait.EndOfFrame;
        }
        source.Stop();
        source.Volume = volume;
    }

    IEnumerator<Wait?> WaitUntilEndOfSong(AudioSource source)
    {
        do yield return watchTime;
        // A song that waits for the music to be switched on again has not ended.
        while (source.IsPlaying || !MusicEnabled);
        currentMusic = "";
        ChangeMusicScene(startMusicAtRandomPoint: false);
    }

    void StopWatching()
    {
        nextSongCoroutine?.Stop();
        nextSongCoroutine = null;
    }

    bool IsFading(AudioSource source) => fades.GetValueOrDefault(source) is { IsFinished: false };

    void StopFading(AudioSource source)
    {
        if (fades.Remove(source, out var fade))
            fade.Stop();
    }
}
