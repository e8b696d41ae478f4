using Clipcaster.Engine.Audio;
using Clipcaster.Game.Trends;

namespace Clipcaster.Game.World;

/// <summary>One entry of a list of sounds. Several may share a name, one for each season.</summary>
public sealed class NamedAudio
{
    [Authored]
    string _name = "";

    /// <summary>The name it is asked for by; that of the clip unless content says another.</summary>
    public string name
    {
        get => _name != "" ? _name : audio?.Name ?? "";
        set => _name = value;
    }

    [Authored]
    public AudioClip? audio { get; set; }

    [Authored]
    public bool loop { get; set; }

    /// <summary>The volume, from 0 to 1.</summary>
    [Authored]
    public float vol { get; set; } = 1;

    /// <summary>The only times of the player's year in which it is heard; 0 for always.</summary>
    [Authored]
    public RealLifeSeasonName season { get; set; }

    /// <summary>The trend that a player discovers by choosing this song.</summary>
    [Authored]
    public TrendName trend { get; set; }

    public bool IsInSeason(RealLifeSeasonName now) => season == 0 || (now != 0 && (season & now) == now);

    /// <summary>Plays a sound once, for events bound in content.</summary>
    public void PlaySFX(AudioClip clip) => SoundManager.PlayOnce(clip);
}
