using System.Collections.Concurrent;
using System.Numerics;
using Clipcaster.Engine.Audio;
using Clipcaster.Engine.Audio.Synthesis;
using Clipcaster.Engine.Platform;

namespace Clipcaster.Engine.Tests.Audio;

/// <summary>Makes the game's sounds and looks in their samples for what an ear would mind.</summary>
public class ListeningTests
{
    static readonly string[] steady = ["rain", "splashing", "spray", "projector"];

    /// <summary>Made to be played ten times as fast.</summary>
    static readonly string[] slowedDown = ["scooter", "unicycle"];

    static readonly (string Fault, Func<Heard, bool> IsIn)[] faults =
    [
        ("is not as loud as it says", heard => Math.Abs(heard.Loudness - heard.WishedLoudness) > 1),
        ("stands out from the rest", heard => heard.Loudness > heard.Loudest || heard.Loudness < -41),
        ("is close to clipping", heard => heard.Peak > 0.9f),
        ("does not swing around zero", heard => Math.Abs(heard.Samples.Average()) > 0.001f),
        ("begins or ends with a click", heard => !heard.Loops && Math.Max(Math.Abs(heard.Samples[0]), Math.Abs(heard.Samples[^1])) > 0.001f),
        ("clicks where it repeats", heard => heard.Loops && Math.Abs(heard.Samples[0] - heard.Samples[^1]) > heard.LargestStepAtEnds * 1.5f + 0.001f),
        ("is cut off while it rings", heard => heard.Clip is SoundEffect { Seconds: 0 } && heard.Samples[^2600..].Max(Math.Abs) > heard.Peak / 50),
        ("hisses", heard => heard.Loops && heard.Share(6000, 22_050) > 0.25),
        ("is too low for small speakers", heard => !slowedDown.Contains(heard.Clip.Name) && heard.Share(0, 140) > 0.55),
        ("swells and ebbs", heard => steady.Contains(heard.Clip.Name) && heard.Swell > 5),
    ];

    static GameHost Start() => new(GameFolders.Default() with { Saves = "/nowhere" }, seed: 1);

    [Fact]
    public void No_effect_has_a_fault_nor_has_the_shortest_song()
    {
        using var host = Start();
        var effects = host.Assets.LoadAll<AudioClip>("Sounds");
        Assert.True(effects.Count > 100);
        Listen([.. effects, host.Assets.LoadAll<Song>("Music").MinBy(song => song.Length)!]);
    }

    /// <summary>Takes about a minute of processor time.</summary>
    [Fact(Explicit = true)]
    public void No_song_has_a_fault()
    {
        using var host = Start();
        Listen(host.Assets.LoadAll<AudioClip>("Music"));
    }

    [Fact]
    public void Every_song_can_be_played_and_keeps_to_its_key()
    {
        using var host = Start();
        var songs = host.Assets.LoadAll<Song>("Music");
        Assert.True(songs.Count >= 10);
        foreach (var song in songs)
        {
            Assert.InRange(song.Length, 20, 180);
            var drums = song.Sections.SelectMany(section => section.Parts).Where(part => part.Fixed).Select(part => part.Instrument).ToHashSet();
            int[] tones = [.. song.Arrange().Where(note => !drums.Contains(note.Instrument)).Select(note => (int)note.Pitch)];
            // Borrowed chords bring a few others.
            int inKey = Enumerable.Range(0, 12).Max(key => tones.Count(tone => (tone + key) % 12 is 0 or 2 or 4 or 5 or 7 or 9 or 11));
            Assert.True(inKey > tones.Length * 0.85, $"Only {inKey} of {tones.Length} notes of {song.Name} are in one key.");
        }
    }

    static void Listen(IEnumerable<AudioClip> clips)
    {
        var found = new ConcurrentBag<string>();
        Parallel.ForEach(
            clips,
            clip =>
            {
                using var sound = clip.Render();
                var heard = new Heard(clip, sound.Left.ToArray(), Loudness.Of(sound), sound.Peak);
                foreach (var (fault, _) in faults.Where(fault => fault.IsIn(heard)))
                    found.Add($"{clip.Name} {fault}.");
            }
        );
        Assert.True(found.IsEmpty, string.Join('\n', found.Order()));
    }

    sealed record Heard(AudioClip Clip, float[] Samples, float Loudness, float Peak)
    {
        const int Window = 2048;

        public bool Loops => Clip is Song { Loops: true } or SoundEffect { Loops: true };
        public float WishedLoudness => (Clip as Song)?.Loudness ?? ((SoundEffect)Clip).Loudness;

        public float LargestStepAtEnds =>
            Enumerable.Range(1, 100).Max(i => Math.Max(Math.Abs(Samples[i] - Samples[i - 1]), Math.Abs(Samples[^i] - Samples[^(i + 1)])));

        /// <summary>The babble of a voice lasts a moment only, and is to be heard over the music.</summary>
        public float Loudest =>
            Loops ? -21.5f
            : Clip.Length < 0.15f ? -16.5f
            : -19.5f;

        /// <summary>Decibels from its quietest second to its loudest.</summary>
        public double Swell
        {
            get
            {
                float[] seconds = [.. Samples.Chunk(AudioClip.Rate).Select(second => second.Average(sample => sample * sample))];
                return 10 * Math.Log10(seconds.Max() / seconds.Min());
            }
        }

        /// <summary>How much of its power lies between two pitches, in hertz.</summary>
        public double Share(int from, int to)
        {
            double within = 0,
                all = 0;
            var bands = new Complex[Window];
            for (int start = -Window / 2; start < Samples.Length; start += Math.Max(Window / 2, Samples.Length / 50))
            {
                for (int i = 0; i < Window; i++)
                    bands[i] = Samples.ElementAtOrDefault(start + i) * (1 - Math.Cos(Math.Tau * i / Window));
                FftSharp.FFT.Forward(bands);
                for (int band = 0; band < Window / 2; band++)
                {
                    double power = Math.Pow(bands[band].Magnitude, 2);
                    all += power;
                    within += band * AudioClip.Rate / Window is var hertz && hertz >= from && hertz < to ? power : 0;
                }
            }
            return within / all;
        }
    }
}
