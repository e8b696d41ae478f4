using Clipcaster.Engine.Audio;
using Clipcaster.Engine.Audio.Synthesis;

namespace Clipcaster.Engine.Tests.Audio;

public class SongTests
{
    const string Instruments = """
        <Instrument name="Keys" wave="Saw" decay="1" cutoff="1500" room="0" />
        <Instrument name="Bass" wave="Triangle" decay="1" room="0" />
        """;

    static Song Load(TestHost host) => host.Assets.Load<Song>("Tune")!;

    static TestHost Start(string attributes, string chords, string part) =>
        TestHost.Start(
            (
                "Music.xml",
                $"""
                <Assets>{Instruments}
                  <Song name="Tune" tempo="120" form="A" {attributes}><SongSection name="A" chords="{chords}"><SongPart {part} /></SongSection></Song>
                </Assets>
                """
            )
        );

    [Theory]
    [InlineData("swing='0.32'", new[] { 0, 0.25, 0.5, 0.75 })]
    [InlineData("swing='0.32' swingsEighths='true'", new[] { 0, 0.33, 0.5, 0.83 })]
    [InlineData("beats='3'", new[] { 0, 0.25, 0.5, 0.75, 1, 1.25, 1.5, 1.75, 2 })]
    public void Eighths_fall_where_the_swing_and_the_measure_put_them(string attributes, double[] seconds)
    {
        bool isWaltz = attributes.StartsWith("beats", StringComparison.Ordinal);
        using var host = Start(
            attributes,
            isWaltz ? "C | F" : "C",
            $"instrument='Keys' notes='C5 D5 E5 F5 G5 A5 {(isWaltz ? "| A5 G5 F5 E5 D5 C5" : "B5 C6")}'"
        );
        // Nobody plays to the hundredth of a second.
        Assert.All(seconds.Zip(Load(host).Arrange()), pair => Assert.Equal(pair.First, pair.Second.Start, 0.006));
    }

    [Fact]
    public void A_bass_walks_to_the_next_chord_and_an_eighth_bar_is_filled()
    {
        using var host = Start("", "C | F | G | C | F | G | C | G7", "instrument='Bass' from='C2' pattern='b.......f...a...' fill='bbbb............'");
        string[] bars =
        [
            .. Load(host).Arrange().GroupBy(note => Math.Floor(note.Start / 2 + 0.01)).Select(bar => string.Join(' ', bar.Select(note => note.Pitch - 36))),
        ];
        Assert.Equal(["0 7 4", "5 0 6", "7 2 2", "0 7 4", "5 0 6", "7 2 2", "0 7 6", "7 7 7 7"], bars);
    }

    [Fact]
    public void A_hard_note_is_brighter_and_a_song_that_ends_rings_out()
    {
        double Centre(char strength)
        {
            using var host = Start("loops='false'", "C", $"instrument='Keys' pattern='{strength}---------------'");
            using var sound = Load(host).Render();
            Assert.Equal(5 * AudioClip.Rate, sound.Length);
            Assert.True(sound.PeakOf(sound.Length - 441, sound.Length) < sound.Peak / 300);
            var bands = new System.Numerics.Complex[8192];
            for (int i = 0; i < bands.Length; i++)
                bands[i] = sound.Left[i];
            FftSharp.FFT.Forward(bands);
            return bands[..4096].Select((value, band) => value.Magnitude * band).Sum() / bands[..4096].Sum(value => value.Magnitude);
        }
        Assert.True(Centre('X') > Centre('o') * 1.15);
    }
}
