namespace Clipcaster.Game.World;

/// <summary>Names a snapshot of the audio mixer.</summary>
public sealed class AudioMixerSnapshotName : SuperEnum
{
    public AudioMixerSnapshotName() { }

    public AudioMixerSnapshotName(string _val) => val = _val;

    public static AudioMixerSnapshotName Parse(string text) => new(text);
}
