/*
 * Plays a timeline written as text and checks what reaches the scene: a property moved by a clip,
 * methods called by signals and the event at the end. Stagehand is the component on both receiving
 * objects. The Lamp track names its target, while the Signals track is bound to an object in code
 * before Play, as its first signal is due at 0.
 */
using Clipcaster.Engine.Assets;
using Clipcaster.Engine.Scenes;
using Clipcaster.Engine.Timelines;

namespace Clipcaster.Engine.Tests.Timelines;

public sealed class Stagehand : Component
{
    public List<string> Heard { get; } = [];

    [Authored]
    public float Light { get; set; }

    /// <summary>
    /// Called by name from the text below, as is Bow; Light is named there too, so renaming needs
    /// both places.
    /// </summary>
    public void Say(string text) => Heard.Add(text);

    public void Bow() => Heard.Add("bow");
}

public class TimelineTests
{
    const string Play = """
        <Assets>
          <AnimationClip name="Dawn"><tracks><FieldTrack field="Stagehand.Light"><keys><FieldKey at="0" value="0" ease="Linear" /><FieldKey at="1" value="10" /></keys></FieldTrack></tracks></AnimationClip>
          <Timeline name="Play">
            <tracks>
              <TimelineTrack name="Lamp" target="Lamp"><clips><TimelineClip at="0.5" clip="Dawn" /></clips></TimelineTrack>
              <TimelineTrack name="Signals"><signals><ClipEvent at="0" call="Say" text="hello" /><ClipEvent at="2" call="Bow" /></signals></TimelineTrack>
            </tracks>
          </Timeline>
        </Assets>
        """;

    [Fact]
    public void A_timeline_moves_its_objects_calls_their_operations_and_tells_its_end_once()
    {
        using var host = TestHost.Start(("Play.xml", Play));
        var stage = new SceneObject("Stage");
        var lamp = new SceneObject("Lamp", stage).Add<Stagehand>();
        var actor = new SceneObject("Actor").Add<Stagehand>();
        var player = (TimelinePlayer)stage.Add(new TimelinePlayer { Timeline = host.Assets.Load<Timeline>("Play") });
        int stopped = 0;
        player.OnStopped.AddListener(() => stopped++);
        player.Bind("Signals", actor.Object);
        player.Play();
        host.Steps(11, 0.1f);
        // The first step shows time 0, so eleven steps reach 1.0. The clip began at 0.5 and is
        // halfway through its second: 5 of 10.
        Assert.Equal(5, lamp.Light, 2);
        Assert.Equal(["hello"], actor.Heard);
        host.Steps(20, 0.1f);
        // The lamp keeps the clip's last value after the end.
        Assert.Equal((10f, 1, false), (lamp.Light, stopped, player.IsPlaying));
        Assert.Equal(["hello", "bow"], actor.Heard);

        player.HoldAtEnd = true;
        player.Play();
        host.Steps(30, 0.1f);
        Assert.Equal((true, 1), (player.IsPlaying, stopped));
        player.Stop();
        player.Stop();
        // The second Stop finds nothing playing and must not tell the end again.
        Assert.Equal((false, 2), (player.IsPlaying, stopped));
    }
}
