using Clipcaster.Engine.Audio;

namespace Clipcaster.Game.World;

/// <summary>A voice that babbles along with a text, by its vowels.</summary>
public sealed class DialogueAudio : Component
{
    [Authored]
    List<AudioClip> voicesA = [];

    [Authored]
    List<AudioClip> voicesE = [];

    [Authored]
    List<AudioClip> voicesI = [];

    [Authored]
    List<AudioClip> voicesO = [];

    [Authored]
    List<AudioClip> voicesU = [];

    [Authored]
    AudioSource voiceSource = null!;

    [Authored]
    public float pitch { get; set; } = 2;

    /// <summary>Speaks one letter, unless the last one still sounds. Consonants are silent.</summary>
    /// <param name="tone">Semitones above the speaker's own pitch.</param>
    public void ReproduceSound(char c, float tone = 0)
    {
        if (voiceSource.IsPlaying)
            return;
        Play(
            char.ToLowerInvariant(c) switch
            {
                'a' or 'á' => voicesA,
                'e' or 'é' => voicesE,
                'i' or 'í' or 'y' => voicesI,
                'o' or 'ó' => voicesO,
                'u' or 'ú' or 'ü' => voicesU,
                _ => [],
            },
            tone
        );
    }

    void Play(List<AudioClip> clips, float tone)
    {
        if (clips.Count == 0)
            return;
        voiceSource.Clip = Host.Random.Pick(clips);
        voiceSource.Pitch = pitch * MathF.Pow(2, tone / 12);
        voiceSource.Play();
    }
}
