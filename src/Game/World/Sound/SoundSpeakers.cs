using System.Numerics;
using Clipcaster.Engine.Audio;

namespace Clipcaster.Game.World;

/// <summary>The sources of sounds that belong to no object. They outlast places, and one that is silent serves the next sound.</summary>
sealed class SoundSpeakers
{
    const int UsualCount = 8;

    /// <summary>Seconds within which the same sound twice is only heard as one that is too loud.</summary>
    const float Together = 0.03f;

    readonly List<(AudioSource Source, double Begins)> speakers = [];

    static GameHost Host => GameHost.Current;

    public void Play(AudioClip clip, float volume, Vector3 place, float delay, float spatial, float pitch)
    {
        double begins = Host.Clock.RealTime + delay;
        speakers.RemoveAll(static speaker => !speaker.Source.Exists());
        foreach (var (other, began) in speakers)
            if (other.IsPlaying && other.Clip == clip && other.Pitch == pitch && Math.Abs(begins - began) < Together)
                return;
        while (speakers.Count < UsualCount || speakers.TrueForAll(static speaker => speaker.Source.IsPlaying))
            speakers.Add((MakeSource(), 0));
        int free = speakers.FindIndex(static speaker => !speaker.Source.IsPlaying);
        var source = speakers[free].Source;
        speakers[free] = (source, begins);
        source.Object.Position = place;
        (source.Clip, source.Volume, source.SpatialBlend, source.Pitch) = (clip, volume, spatial, pitch);
        source.PlayDelayed(delay);
    }

    static AudioSource MakeSource()
    {
        var item = new SceneObject("TempAudio");
        item.MoveTo(Host.Scenes.Persistent);
        return item.Add<AudioSource>();
    }
}
