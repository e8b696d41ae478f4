using System.Numerics;
using Clipcaster.Engine.Platform;

namespace Clipcaster.Engine.Audio;

/// <summary>
/// Mixes all sources of a game. Without an output device it is silent, and sources begin and end by the game's clock
/// all the same.
/// </summary>
public sealed class AudioMixer : IHostService, IDisposable
{
    const int MostVoices = 48;

    /// <summary>The sound falls silent and comes back within so many samples.</summary>
    const int HushTakes = AudioClip.Rate * 6 / 100;

    /// <summary>The device has so many samples that are still to be heard.</summary>
    const int Queued = AudioClip.Rate * 4 / 100;

    /// <summary>In seconds; no eye follows a membrane faster.</summary>
    const double SpectrumLasts = 0.04;

    readonly List<AudioSource> sources = [];
    readonly List<AudioListener> listeners = [];
    readonly Voice[] voices = [.. Enumerable.Range(0, MostVoices).Select(_ => new Voice())];
    readonly Dictionary<string, MixerGroup> parameters;
    GameHost host = null!;
    AudioOutput? output;
    int device;
    Complex[] heard = [];
    float[] spectrum = [];
    double spectrumTime;
    float openness = 1;
    volatile int silentFor;

    public AudioMixer()
    {
        Master = new MixerGroup("Master", null);
        Music = new MixerGroup("Music", Master);
        Effects = new MixerGroup("FX", Master);
        Groups = [Master, Music, Effects];
        parameters = new()
        {
            ["MasterVol"] = Master,
            ["MusicVol"] = Music,
            ["FXVol"] = Effects,
        };
    }

    public MixerGroup Master { get; }
    public MixerGroup Music { get; }
    public MixerGroup Effects { get; }
    public IReadOnlyList<MixerGroup> Groups { get; }

    /// <summary>Whether a device, or somebody in its place, takes the sound.</summary>
    public bool IsHeard { get; private set; }

    /// <summary>Silences everything, gently, while its sounds go on. For what holds up the device's thread, which would be heard.</summary>
    public bool IsHushed { get; set; }

    /// <summary>Whether nothing more is heard since it was hushed.</summary>
    public bool IsSilent => silentFor >= Queued;

    /// <summary>Whether a thread of its own plays the sound.</summary>
    public bool HasDevice => output != null;

    /// <summary>How many sounds are being mixed.</summary>
    public int Sounding => voices.Count(static voice => voice.IsSounding);

    /// <summary>The system plays through another device now.</summary>
    public event Action? DeviceChanged;

    public MixerGroup? FindGroup(string name)
    {
        for (int i = 0; i < Groups.Count; i++)
            if (Groups[i].Name == name)
                return Groups[i];
        return null;
    }

    /// <summary>Sets the volume of the group behind "MasterVol", "MusicVol" or "FXVol", in decibels.</summary>
    public bool SetFloat(string parameter, float decibels)
    {
        if (!parameters.TryGetValue(parameter, out var group))
            return false;
        group.Volume = decibels;
        return true;
    }

    public float GetFloat(string parameter) => parameters[parameter].Volume;

    /// <summary>
    /// How strong each pitch is in what the left ear hears right now: as many bands as the array has places, evenly
    /// spread from 0 to half the sample rate. Works without a device, too.
    /// </summary>
    /// <param name="bands">A power of two of them.</param>
    public void GetSpectrum(float[] bands)
    {
        // Many speakers of a scene ask in the same frame.
        if (spectrum.Length != bands.Length || Math.Abs(host.Clock.Time - spectrumTime) >= SpectrumLasts)
        {
            if (spectrum.Length != bands.Length)
                (heard, spectrum) = (new Complex[bands.Length * 2], new float[bands.Length]);
            Array.Clear(heard);
            foreach (var source in sources)
                source.AddTo(heard);
            FftSharp.FFT.Forward(heard);
            for (int i = 0; i < spectrum.Length; i++)
                spectrum[i] = (float)(heard[i].Magnitude / spectrum.Length);
            spectrumTime = host.Clock.Time;
        }
        spectrum.CopyTo(bands, 0);
    }

    /// <summary>Opens the system's sound, now or as soon as there is any.</summary>
    public void Open()
    {
        output ??= AudioOutput.Open(Mix);
        FollowDevice();
    }

    /// <summary>For whoever calls <see cref="Mix"/> in a device's place, and to do a device's work on a machine that has none.</summary>
    public void OpenWithoutDevice() => IsHeard = true;

    /// <summary>Fills in the next piece of sound, left and right in turn. Runs on the device's thread.</summary>
    public void Mix(Span<float> frames)
    {
        frames.Clear();
        foreach (var voice in voices)
            voice.Mix(frames);
        // Soft limit: many sounds at once are compressed instead of clipped.
        for (int i = 0; i < frames.Length; i++)
            frames[i] = Limit(frames[i]);
        if (IsHushed || openness < 1)
            Hush(frames);
        silentFor = openness > 0 ? 0 : Math.Min(silentFor + frames.Length / 2, Queued);
    }

    void Hush(Span<float> frames)
    {
        float step = (IsHushed ? -1f : 1f) / HushTakes;
        for (int i = 0; i < frames.Length; i += 2)
        {
            openness = Math.Clamp(openness + step, 0, 1);
            frames[i] *= openness;
            frames[i + 1] *= openness;
        }
    }

    void IHostService.Attach(GameHost game)
    {
        host = game;
        host.On(FramePhase.EndOfFrame, Update);
    }

    public void Dispose()
    {
        output?.Dispose();
        output = null;
        host.Get<SoundLibrary>().Close();
    }

    internal void Add(AudioSource source) => sources.Add(source);

    internal void Remove(AudioSource source) => sources.Remove(source);

    internal void Add(AudioListener listener) => listeners.Add(listener);

    internal void Remove(AudioListener listener) => listeners.Remove(listener);

    /// <summary>None while all are in use; one sound more would not be missed then.</summary>
    internal Voice? FindFreeVoice() => Array.Find(voices, static voice => voice.IsFree);

    /// <summary>Loudness in the left and the right ear of something at this place.</summary>
    public (float Left, float Right) Hear(Vector3 place, float near, float far)
    {
        if (listeners.Count == 0)
            return (1, 1);
        var ears = listeners[^1].Object;
        var way = place - ears.Position;
        float distance = way.Length();
        if (distance >= far)
            return (0, 0);
        // Half as loud at twice the distance, and nothing at the far end.
        float loudness = distance <= near ? 1 : near / distance * (1 - (distance - near) / (far - near));
        float side = distance < 0.01f ? 0 : Vector3.Dot(way / distance, ears.Right) * Math.Min(1, distance / Math.Max(0.1f, near));
        return (loudness * MathF.Sqrt(1 - side * 0.8f), loudness * MathF.Sqrt(1 + side * 0.8f));
    }

    void FollowDevice()
    {
        if (output == null || output.Devices == device)
            return;
        device = output.Devices;
        IsHeard = true;
        DeviceChanged?.Invoke();
    }

    void Update()
    {
        FollowDevice();
        for (int i = sources.Count - 1; i >= 0; i--)
            if (i < sources.Count)
                sources[i].Refresh();
    }

    static float Limit(float value)
    {
        const float Knee = 0.8f;
        float size = Math.Abs(value);
        return size <= Knee ? value : MathF.CopySign(Knee + (1 - Knee) * MathF.Tanh((size - Knee) / (1 - Knee)), value);
    }
}
