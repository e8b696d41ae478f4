/*
 * Plays a two-second beep and checks its timing, its samples and its spectrum. Some tests only
 * step the host and read Time and IsPlaying. Others go through Heard, which opens the mixer
 * without a device and waits for the finished sound; the test then draws the samples itself with
 * Mix. Clicks are found by comparing neighbouring samples with LargestStep, and results that
 * arrive at their own pace are polled with SpinWait.
 */
using Clipcaster.Engine.Audio;
using Clipcaster.Engine.Platform;
using Clipcaster.Engine.Scenes;
using Clipcaster.Engine.Tests.Platform;

namespace Clipcaster.Engine.Tests.Audio;

public class AudioTests
{
    /// <summary>
    /// The length of 2 s is the base of the times expected below, and A4 is the 440 hertz tone that
    /// the spectrum test looks for.
    /// </summary>
    const string Sounds = """
        <Assets>
          <Instrument name="Tone" decay="9" sustain="1" room="0" />
          <SoundEffect name="Beep" seconds="2"><tones><Tone instrument="Tone" notes="A4" length="2" /></tones></SoundEffect>
        </Assets>
        """;

    static AudioSource Source(GameHost host, float volume = 1) =>
        (AudioSource)new SceneObject("Radio").Add(new AudioSource { Clip = host.Assets.Load<AudioClip>("Beep"), Volume = volume });

    /// <summary>A source that is ready to play, and the mixer, whose sound the test takes.</summary>
    static (AudioSource Source, AudioMixer Mixer) Heard(GameHost host)
    {
        var source = Source(host);
        var library = host.Get<SoundLibrary>();
        host.Get<AudioMixer>().OpenWithoutDevice();
        // Returns before the sound is made, so the wait below is needed before anything is mixed.
        // It fails the test after 30 s.
        library.Prepare([source.Clip!]);
        Assert.True(SpinWait.SpinUntil(() => !library.IsBusy, 30_000));
        return (source, host.Get<AudioMixer>());
    }

    [Fact]
    public void A_silent_game_knows_when_its_sounds_begin_and_end()
    {
        using var host = TestHost.Start(("Sounds.xml", Sounds));
        var source = Source(host);
        source.Play();
        // Sound does not follow the game's clock scale: ten steps of 0.1 s still bring Time to 1.
        host.Clock.Scale = 0;
        host.Steps(10, 0.1f);
        Assert.Equal((true, 1f), (source.IsPlaying, MathF.Round(source.Time, 3)));
        source.Pause();
        // A pause longer than the whole clip must not move the position.
        host.Steps(30, 0.1f);
        Assert.Equal((false, 1f), (source.IsPlaying, MathF.Round(source.Time, 3)));
        source.Play();
        // At double pitch 0.4 s cover 0.8 s of the clip, from 1 to 1.8. Two more steps pass the
        // end at 2.
        source.Pitch = 2;
        host.Steps(4, 0.1f);
        Assert.Equal((true, 1.8f), (source.IsPlaying, MathF.Round(source.Time, 3)));
        host.Steps(2, 0.1f);
        Assert.False(source.IsPlaying);

        source.Pitch = 1;
        // Counts as playing during the wait, with Time at 0. After 24 steps the clip is 1.9 s in,
        // and after 26 it is over.
        source.PlayDelayed(0.5f);
        host.Steps(4, 0.1f);
        Assert.Equal((true, 0f), (source.IsPlaying, source.Time));
        host.Steps(20, 0.1f);
        Assert.True(source.IsPlaying);
        host.Steps(2, 0.1f);
        Assert.False(source.IsPlaying);

        source.Loop = true;
        source.Play();
        // Five seconds in a loop of two leave the position at 1.
        host.Steps(50, 0.1f);
        Assert.Equal((true, 1f), (source.IsPlaying, MathF.Round(source.Time, 2)));
        source.Object.SetActive(false);
        Assert.False(source.IsPlaying);
    }

    /// <summary>The game counts at most a quarter of a second for a frame, and nothing while its window is minimised.</summary>
    [Theory]
    [InlineData(false, 0.9f)]
    [InlineData(true, 4.9f)]
    public void What_takes_its_beat_from_a_song_hears_where_that_is_after_a_long_frame(bool loop, float seconds)
    {
        using var host = TestHost.Start(("Sounds.xml", Sounds));
        var (source, mixer) = Heard(host);
        source.Loop = loop;
        source.Play();
        host.Step(0);
        // Draws the given seconds as left and right samples in one go. The host steps by 0 on both
        // sides of it, so only the mixer can have moved the song; 4.9 s in the loop end at 0.9.
        mixer.Mix(new float[(int)(2 * AudioClip.Rate * seconds)]);
        host.Step(0);
        Assert.Equal(seconds % 2, source.Time, 0.001f);
    }

    [Fact]
    public void The_sound_falls_silent_on_demand_and_comes_back_without_a_click()
    {
        using var host = TestHost.Start(("Sounds.xml", Sounds));
        var (source, mixer) = Heard(host);
        source.Play();
        host.Step(0.1f);
        // The order matters: a steady block, the block in which it fades, one of pure silence, and
        // the one in which it returns.
        float[] before = Mix(),
            fading = Hush(true),
            silent = Mix(),
            back = Hush(false);
        Assert.True(mixer.IsSilent == false && silent.All(value => value == 0) && before.Max() > 0);
        Assert.Equal(before.Max(), Mix().Max(), 0.1f * before.Max());
        // Joins the four recordings, so a jump at a seam between blocks counts too. A hard cut
        // would make a larger step than the tone itself.
        Assert.True(LargestStep([.. before, .. fading, .. silent, .. back]) <= 1.1f * LargestStep(before));

        // The switch works on the samples that are mixed next, so IsSilent is checked only after a
        // block, which must be long enough for the whole fade.
        float[] Hush(bool hushed)
        {
            mixer.IsHushed = hushed;
            float[] heard = Mix();
            Assert.Equal(hushed, mixer.IsSilent);
            return heard;
        }

        float[] Mix()
        {
            // A fifth of a second in two channels. Left and right alternate, and the even places
            // kept below are the left one.
            var block = new float[2 * AudioClip.Rate / 5];
            mixer.Mix(block);
            return [.. block.Where((_, i) => i % 2 == 0)];
        }
    }

    /// <summary>
    /// The largest difference between neighbours, for example 0.3 for 0, 0.2, -0.1. It needs at
    /// least two samples, as Max throws on an empty sequence.
    /// </summary>
    static float LargestStep(IReadOnlyList<float> samples) => samples.Zip(samples.Skip(1), (a, b) => Math.Abs(a - b)).Max();

    [Fact]
    public void The_spectrum_shows_what_sounds_as_loud_as_its_group()
    {
        using var host = TestHost.Start(("Sounds.xml", Sounds));
        var source = Source(host);
        source.Loop = true;
        source.Play();
        host.Step(0.1f);
        var bands = new float[1024];
        float Loudest()
        {
            // The same tone a little later; until then the last answer holds.
            host.Step(0.05f);
            host.Get<AudioMixer>().GetSpectrum(bands);
            return bands.Max();
        }
        // 440 hertz in bands of 21.5.
        Assert.True(SpinWait.SpinUntil(() => Loudest() > 0 && Array.IndexOf(bands, bands.Max()) == 20, 5000));
        float before = Loudest();
        // Volumes are in decibels, so -20 leaves a tenth of the amplitude. The master's -80
        // further down has to give exactly 0.
        host.Get<AudioMixer>().SetFloat("FXVol", -20);
        Assert.True(SpinWait.SpinUntil(() => Math.Abs(Loudest() - before / 10) < 0.0001f, 5000));
        host.Get<AudioMixer>().SetFloat("MasterVol", -80);
        Assert.True(SpinWait.SpinUntil(() => Loudest() == 0, 5000));
    }

    [Fact]
    public void A_sound_whose_file_was_cut_off_is_made_anew()
    {
        static FileInfo[] Make(string cutOff = "")
        {
            using var host = TestHost.Start(("Sounds.xml", Sounds));
            var folder = Directory.CreateDirectory(Path.Combine(host.Folders.Cache, "Sounds"));
            // Plants empty files under the finished name and under the .part name before the
            // library looks, as if writing had been broken off.
            if (cutOff != "")
                foreach (string ending in (string[])["", ".part"])
                    File.WriteAllText(Path.Combine(folder.FullName, cutOff + ending), "");
            var library = host.Get<SoundLibrary>();
            library.Prepare([host.Assets.Load<AudioClip>("Beep")!]);
            Assert.True(SpinWait.SpinUntil(() => !library.IsBusy, 30_000));
            var files = folder.GetFiles();
            Assert.All(files, file => Assert.True(file.Length > 10_000));
            return files;
        }
        // The first run only finds out the file's name. The second begins with the empty ones and
        // must end with a single full file of that name, so no .part is left over.
        string name = Assert.Single(Make()).Name;
        Assert.Equal(name, Assert.Single(Make(name)).Name);
    }

    [Fact]
    public void Sounds_run_out_while_the_device_is_away()
    {
        // The device would stay with the game of any window that another test has open.
        using var turn = VirtualScreen.Start();
        using var host = TestHost.Start(("Sounds.xml", Sounds));
        // Machines with a device play it too, too quietly for the ear.
        var source = Source(host, volume: 0.0001f);
        var (mixer, library) = (host.Get<AudioMixer>(), host.Get<SoundLibrary>());
        mixer.Open();
        // Takes the place of the device opened just before, so the sound has to run out without
        // one.
        mixer.OpenWithoutDevice();
        library.Prepare([source.Clip!]);
        Assert.True(SpinWait.SpinUntil(() => !library.IsBusy, 30_000));
        source.Play();
        host.Step(0.02f);
        Assert.Equal(1, mixer.Sounding);
        host.Step(3);
        // Polled, because nothing here calls Mix and the count falls at the mixer's own pace. The
        // step of 3 s was already longer than the beep.
        Assert.True(SpinWait.SpinUntil(() => mixer.Sounding == 0, 20_000));
    }

    [Fact]
    public void A_spatial_source_is_heard_on_its_side_and_fades_with_distance()
    {
        using var host = TestHost.Start();
        new SceneObject("Ears").Add<AudioListener>();
        var mixer = host.Get<AudioMixer>();
        // Looking along +Z, the right hand is -X.
        var (left, right) = mixer.Hear(new(-2, 0, 0), 1, 20);
        Assert.True(right > left * 2);
        Assert.Equal(mixer.Hear(new(0, 0, 4), 1, 20).Left, mixer.Hear(new(0, 0, 4), 1, 20).Right);
        // Twice the distance should give about half the loudness; 1.8 leaves some room. At 20, the
        // range passed in, nothing at all is left.
        Assert.True(mixer.Hear(new(0, 0, 4), 1, 20).Left > mixer.Hear(new(0, 0, 8), 1, 20).Left * 1.8f);
        Assert.Equal((0f, 0f), mixer.Hear(new(0, 0, 20), 1, 20));
    }

    [Theory]
    [InlineData("stop")]
    [InlineData("pause and go on")]
    [InlineData("leap")]
    [InlineData("begin anew")]
    [InlineData("mute")]
    public void Nothing_that_happens_to_a_sound_is_heard_as_a_click(string what)
    {
        using var host = TestHost.Start(("Sounds.xml", Sounds));
        var (source, mixer) = Heard(host);
        var left = new List<float>();
        // Steps the game by exactly the time of the block it mixes, so both stay together, and
        // adds the left channel to one unbroken recording.
        void Listen()
        {
            // Neither a whole wave of the tone nor half of one.
            var block = new float[2 * 2030];
            host.Step(2030f / AudioClip.Rate);
            mixer.Mix(block);
            left.AddRange(block.Where((_, i) => i % 2 == 0));
        }
        source.Play();
        Listen();
        Listen();
        // Two undisturbed blocks give the measure for the tone's own steepness.
        float ofTone = LargestStep(left);
        Assert.True(ofTone > 0);
        for (int i = 0; i < 4; i++)
        {
            // Picks the disturbance without running it yet. The leaps go to 0.1, 0.41, 0.72 and
            // 1.03 s, all inside the clip, and four turns of mute end with the sound on again.
            Action happen = what switch
            {
                "stop" => source.Stop,
                "pause and go on" => source.Pause,
                "leap" => () => source.Time = 0.31f * i + 0.1f,
                "begin anew" => source.Play,
                _ => () => source.Mute = !source.Mute,
            };
            happen();
            Listen();
            source.Play();
            Listen();
        }
        // The recording still holds the two steady blocks, so its largest step cannot fall below
        // ofTone. The upper bound is the real test.
        Assert.InRange(LargestStep(left), ofTone, 2.2f * ofTone);
        source.Stop();
        // Gives the stopped sound one more block to fade out in before nothing may be left
        // sounding.
        Listen();
        Assert.Equal(0, mixer.Sounding);
    }
}
