using System.Collections.Frozen;
using Clipcaster.Engine.Animation;
using Clipcaster.Engine.Audio;
using Clipcaster.Engine.Navigation;

namespace Clipcaster.Game.World;

/// <summary>The sounds a character or thing makes where it is: steps by the ground they fall on, and any other by name.</summary>
public sealed class PlayerSoundManager : Component
{
    const string AUDIO_NAME = "AudioSource_";
    const string StepSound = "step";
    const int VariantCount = 6;

    /// <summary>Steps, by kind of ground; any other ground sounds like "step".</summary>
    static readonly (string Area, string Sound)[] steps = [("Wood", "step_wood"), ("Sand", "step_sand"), ("Marmol", "step_marmol"), ("Tierra", "step_tierra")];

    /// <summary>The variants of a step have its name and a number. They are put together once.</summary>
    static readonly FrozenDictionary<string, string[]> variants = steps.Select(step => step.Sound).Append(StepSound).ToFrozenDictionary(name => name, Numbered);

    readonly Dictionary<string, AudioSource> audioSourcePool = [];
    int lastVariant;

    [Authored]
    AudiosListScriptable audiosList = null!;

    /// <summary>An object with an audio source, as all sounds of this character have.</summary>
    [Authored]
    Template? audioSourcePrefab;

    /// <summary>The kinds of ground that have steps of their own.</summary>
    public static IEnumerable<string> Grounds => steps.Select(step => step.Area);

    public float effectsVolumen { get; set; } = 1;

    public void playSound(string soundName) => Play(soundName, soundName);

    /// <summary>Called by the clips in which a foot comes down.</summary>
    public void Step()
    {
        string sound = StepSound;
        if (NavigationWorld.SamplePosition(Object.Position, 1, out var ground))
            foreach (var (area, name) in steps)
                if (ground.Areas == 1 << (NavigationWorld.AreaIndex(area) & 31))
                {
                    sound = name;
                    break;
                }
        // Never the same twice in a row, which sounds like a machine.
        lastVariant = (lastVariant + Host.Random.Range(1, VariantCount)) % VariantCount;
        // All variants share a source, so that a crowd does not make six for each of its people.
        Play(variants[sound][lastVariant], StepSound);
    }

    public void setSoundVolumeAndPitch(string soundName, float volume, float pitch)
    {
        if (Find(soundName) is { } source)
            (source.Pitch, source.Volume) = (pitch, volume);
    }

    public void stopSound(string soundName) => Find(soundName)?.Stop();

    public void ClearAudioPool()
    {
        foreach (var (_, source) in audioSourcePool)
            if (source.Exists())
                source.Object.Destroy();
        audioSourcePool.Clear();
    }

    protected override void WhenCreated()
    {
        audiosList.Init(SeasonCustomizer.GetCurrentSeason());
        // Whoever has legs will walk, and all steps share one source.
        if (Get<Skeleton>() != null)
            audioSourcePool[StepSound] = MakeSource(StepSound);
    }

    protected override void WhenDestroyed() => ClearAudioPool();

    void Play(string soundName, string sourceName)
    {
        // The viewers of bodies and places have none.
        if (SoundManager.get.OrNull() is not { SoundEnabled: true } manager || !audiosList.AudioExists(soundName))
            return;
        var entry = audiosList.GetNamedAudio(soundName);
        if (!audioSourcePool.TryGetValue(sourceName, out var source) || !source.Exists())
            audioSourcePool[sourceName] = source = MakeSource(sourceName);
        (source.Clip, source.Loop) = (entry.audio, entry.loop);
        source.Volume = effectsVolumen * entry.vol * Math.Min(manager.SoundVolume, manager.GeneralVolume);
        source.Play();
    }

    AudioSource? Find(string soundName) => audiosList.AudioExists(soundName) ? audioSourcePool.GetValueOrDefault(soundName).OrNull() : null;

    AudioSource MakeSource(string soundName)
    {
        var item = audioSourcePrefab?.Instantiate(Object) ?? new SceneObject("", Object);
        item.Name = AUDIO_NAME + soundName;
        return item.Get<AudioSource>() ?? (AudioSource)item.Add(new AudioSource { SpatialBlend = 1 });
    }

    static string[] Numbered(string name) => [.. Enumerable.Range(1, VariantCount).Select(number => name + number)];
}
