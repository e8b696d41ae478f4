using Clipcaster.Engine.Assets;
using Clipcaster.Engine.Scenes;

namespace Clipcaster.Engine.Audio;

/// <summary>
/// Plays one clip at a time from where its object is. Time goes on with the game's real clock, whether or not
/// anything can be heard, and does not stop when the game is paused. After a long frame or a rest, in which a device plays on, the
/// clip is where it is heard.
/// </summary>
public sealed class AudioSource : Component, IChecked
{
    /// <summary>In seconds; less is the device's usual lead.</summary>
    const double LeastLeap = 0.1;

    Voice? voice;
    double heard;
    AudioClip? clip;
    float pitch = 1;
    bool playing;
    bool paused;

    /// <summary>Its samples were not ready when it began.</summary>
    bool isLate;
    double since;

    /// <summary>For the spectrum; the device's thread has its own.</summary>
    SoundReader? listener;
    double offset;

    [Authored]
    public AudioClip? Clip
    {
        get => clip;
        set
        {
            if (clip == value)
                return;
            Stop();
            clip = value;
        }
    }

    /// <summary>0 to 1.</summary>
    [Authored]
    public float Volume { get; set; } = 1;

    /// <summary>How fast, and thereby how high, the clip plays; at most 16.</summary>
    [Authored]
    public float Pitch
    {
        get => pitch;
        set
        {
            // Going on from where it is.
            if (playing)
                (offset, since) = (Position, Now);
            pitch = Math.Clamp(value, 0.01f, 16);
        }
    }

    [Authored]
    public bool Loop { get; set; }

    [Authored]
    public bool Mute { get; set; }

    /// <summary>0 sounds the same everywhere, 1 comes from the object's place.</summary>
    [Authored]
    public float SpatialBlend { get; set; }

    /// <summary>Up to this distance a spatial source is at its full volume.</summary>
    [Authored]
    public float MinDistance { get; set; } = 1.5f;

    /// <summary>From this distance on it is silent.</summary>
    [Authored]
    public float MaxDistance { get; set; } = 25;

    [Authored]
    public bool PlayOnEnable { get; set; }

    /// <summary>Name of the mixer group, for content.</summary>
    [Authored]
    public string Group { get; set; } = "FX";

    public MixerGroup? Output
    {
        get => Host.Get<AudioMixer>().FindGroup(Group);
        set => Group = value?.Name ?? "Master";
    }

    /// <summary>False from the moment the clip has run out.</summary>
    public bool IsPlaying => playing && !paused && !IsAtEnd;

    /// <summary>Seconds into the clip.</summary>
    public float Time
    {
        get => clip == null || !playing ? 0 : (float)Math.Max(0, Loop ? Position % clip.Length : Math.Min(Position, clip.Length));
        set
        {
            offset = Math.Clamp(value, 0, clip?.Length ?? 0);
            if (playing)
                since = Now;
            Release();
        }
    }

    double Now => Host.Clock.RealTime;
    double Position => !playing || paused ? offset : offset + (Now - since) * pitch;
    bool IsAtEnd => !Loop && Position >= (clip?.Length ?? 0);

    /// <summary>Starts from the beginning, or goes on after a pause.</summary>
    public void Play()
    {
        if (!paused)
            Stop();
        Begin();
    }

    /// <summary>Goes on after a pause, and does nothing else.</summary>
    public void Resume()
    {
        if (paused)
            Begin();
    }

    public void PlayDelayed(float seconds)
    {
        Stop();
        // Before its beginning the clip is at a negative second.
        offset = -Math.Max(0, seconds) * pitch;
        Begin();
    }

    public void Pause()
    {
        if (!playing || paused)
            return;
        offset = Position;
        paused = true;
        Release();
    }

    public void Stop()
    {
        Release();
        (playing, paused, isLate, offset) = (false, false, false, 0);
    }

    string? IChecked.FindProblem() => Output == null ? $"The mixer has no group '{Group}'." : null;

    protected override void WhenEnabled()
    {
        Host.Get<AudioMixer>().Add(this);
        if (PlayOnEnable)
            Play();
    }

    protected override void WhenDisabled()
    {
        Stop();
        Host.Get<AudioMixer>().Remove(this);
    }

    /// <summary>Hands the device's thread what it needs to know, once a frame.</summary>
    internal void Refresh()
    {
        if (!playing)
            return;
        FollowVoice();
        if (IsAtEnd)
        {
            Release(cut: false);
            Stop();
            return;
        }
        var mixer = Host.Get<AudioMixer>();
        if (!mixer.IsHeard || paused)
            return;
        var loudness = Loudness(mixer);
        if (loudness == (0, 0))
            Release();
        else if (voice != null)
            Tune(voice, loudness);
        else if (Host.Get<SoundLibrary>().Get(clip!) is not { } data)
            isLate = true;
        else if ((voice = mixer.FindFreeVoice()) != null)
        {
            // What was not ready in time begins late rather than in its middle.
            double position = isLate && Position is > 0 and < 3 ? Math.Max(0, offset) : Position;
            isLate = false;
            Tune(voice, loudness);
            voice.Begin(data, position);
            heard = voice.Time;
        }
    }

    void FollowVoice()
    {
        // One that does not move has no device now.
        if (voice == null || voice.Time == heard)
            return;
        heard = voice.Time;
        double ahead = heard - Position;
        if (Loop)
            ahead -= Math.Round(ahead / clip!.Length) * clip.Length;
        if (Math.Abs(ahead) > LeastLeap)
            offset += ahead;
    }

    /// <summary>Adds what the left ear hears from now on, for the spectrum.</summary>
    internal void AddTo(System.Numerics.Complex[] samples)
    {
        if (!IsPlaying || Position < 0 || Host.Get<SoundLibrary>().Get(clip!) is not { } data)
            return;
        float volume = Loudness(Host.Get<AudioMixer>()).Left;
        double at = Position % clip!.Length * data.Rate;
        (listener ??= new SoundReader()).Open(data);
        for (int i = 0; i < samples.Length; i++, at += pitch * data.Rate / AudioClip.Rate)
        {
            if (at >= data.Length && !Loop)
                return;
            samples[i] += listener[(int)at % data.Length].Left / 32768f * volume;
        }
    }

    /// <summary>It is handed to the device at the end of the frame, by when its volume and its time are set.</summary>
    void Begin()
    {
        if (IsActive && clip != null)
            (playing, paused, since) = (true, false, Now);
    }

    void Tune(Voice target, (float Left, float Right) loudness)
    {
        (target.Left, target.Right) = loudness;
        (target.Pitch, target.Loop) = (pitch, Loop);
    }

    (float Left, float Right) Loudness(AudioMixer mixer)
    {
        float volume = Mute ? 0 : Math.Clamp(Volume, 0, 1) * (Output ?? mixer.Master).Factor;
        if (SpatialBlend <= 0 || volume == 0)
            return (volume, volume);
        var (left, right) = mixer.Hear(Object.Position, MinDistance, MaxDistance);
        float blend = Math.Min(1, SpatialBlend);
        return (float.Lerp(1, left, blend) * volume, float.Lerp(1, right, blend) * volume);
    }

    void Release(bool cut = true)
    {
        voice?.LetGo(cut);
        voice = null;
    }
}
