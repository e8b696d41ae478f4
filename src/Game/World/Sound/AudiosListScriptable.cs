namespace Clipcaster.Game.World;

/// <summary>Sounds that somebody plays by name.</summary>
public sealed class AudiosListScriptable : DataAsset
{
    readonly Dictionary<string, NamedAudio> soundPool = [];

    [Authored]
    public List<NamedAudio> audios { get; set; } = [];

    /// <summary>Chooses one entry for each name: the one for this season, else the one for any time.</summary>
    public void Init(RealLifeSeasonName season)
    {
        soundPool.Clear();
        foreach (var audio in audios)
            if (audio.IsInSeason(season) && (!soundPool.TryGetValue(audio.name, out var known) || (known.season == 0 && audio.season != 0)))
                soundPool[audio.name] = audio;
    }

    public bool AudioExists(string name) => soundPool.ContainsKey(name);

    /// <summary>An entry without a sound when there is none of this name.</summary>
    public NamedAudio GetNamedAudio(string name) => soundPool.GetValueOrDefault(name) ?? new NamedAudio { vol = 0 };
}
