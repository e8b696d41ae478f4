using Clipcaster.Engine.Audio;
using Clipcaster.Engine.Platform;
using Clipcaster.Engine.Scenes;

namespace Clipcaster.Engine.Tests.Audio;

public sealed class SoundLibraryTests : IDisposable
{
    const string Sounds = """
        <Assets>
          <Instrument name="Bell" decay="3" sustain="0.3" room="0.2" />
          <SoundEffect name="Chime" seconds="1"><tones><Tone instrument="Bell" notes="A4 E5 C3" length="0.3" /></tones></SoundEffect>
          <SoundEffect name="Toll" seconds="8"><tones><Tone instrument="Bell" notes="A3 E4 C4 A3 E4 C4 A3 E4" length="1" /></tones></SoundEffect>
        </Assets>
        """;

    readonly TestHost host = TestHost.Start(("Sounds.xml", Sounds));

    SoundLibrary Library => host.Get<SoundLibrary>();
    string Folder => Path.Combine(host.Folders.Cache, "Sounds");

    public void Dispose() => host.Dispose();

    [Fact]
    public void A_kept_sound_is_small_and_sounds_like_what_was_made()
    {
        Play("Chime");
        float[] heard = Listen(30_000);
        using var made = host.Assets.Load<AudioClip>("Chime")!.Render();
        Assert.True(new FileInfo(Assert.Single(Directory.GetFiles(Folder))).Length < made.Length * 4 / 4.8);

        float[] original = made.Left.ToArray();
        // The device begins a little into the sound.
        double difference = Enumerable.Range(0, 3000).Min(start => Power(heard[5000..9000].Select((sample, i) => sample - original[start + 5000 + i])));
        Assert.InRange(difference, 0, Power(heard[5000..9000]) / 1000);
        double later = Enumerable.Range(0, 3000).Min(start => Power(heard[20_000..24_000].Select((sample, i) => sample - original[start + 20_000 + i])));
        Assert.InRange(later, 0, Power(heard[20_000..24_000]) / 1000);
    }

    [Fact]
    public void A_nearly_full_disk_costs_no_sound_and_no_room()
    {
        Library.Reserve = long.MaxValue / 2;
        Play("Toll");
        Assert.True(Power(Listen(20_000)) > 0);
        Assert.Empty(Directory.GetFiles(Folder));
    }

    [Fact]
    public void Sounds_make_room_for_a_save_and_play_on()
    {
        Play("Toll");
        Listen(20_000);
        Assert.True(Library.MakeRoom());
        Assert.Empty(Directory.GetFiles(Folder));
        Assert.False(Library.MakeRoom());
        Assert.True(Power(Listen(40_000)[20_000..]) > 0);
    }

    [Fact]
    public void A_song_whose_file_fails_is_silent()
    {
        Play("Toll");
        Assert.True(Power(Listen(2000)) > 0);
        using (var file = new FileStream(Assert.Single(Directory.GetFiles(Folder)), FileMode.Open, FileAccess.Write, FileShare.ReadWrite))
            file.SetLength(100);
        Assert.Equal(0, Power(Listen(40_000)[20_000..]));
    }

    void Play(string name)
    {
        var clip = host.Assets.Load<AudioClip>(name)!;
        host.Get<AudioMixer>().OpenWithoutDevice();
        Library.Prepare([clip]);
        Assert.True(SpinWait.SpinUntil(() => !Library.IsBusy, 30_000));
        ((AudioSource)new SceneObject("Bell").Add(new AudioSource { Clip = clip })).Play();
        host.Step(0.02f);
    }

    float[] Listen(int samples)
    {
        var block = new float[samples * 2];
        host.Get<AudioMixer>().Mix(block);
        return [.. block.Where((_, i) => i % 2 == 0)];
    }

    static double Power(IEnumerable<float> samples) => samples.Sum(sample => (double)sample * sample);
}
