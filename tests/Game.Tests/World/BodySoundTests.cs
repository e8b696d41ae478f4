using Clipcaster.Engine.Audio;
using Clipcaster.Engine.Navigation;
using Clipcaster.Game.World;

namespace Clipcaster.Game.Tests.World;

public class BodySoundTests
{
    [Fact]
    public void Steps_sound_like_the_ground_they_fall_on()
    {
        using var game = TestGame.Start();
        var parquet = new SceneObject("Parquet") { Position = new(500, 0, 0) };
        parquet.Add(new NavArea { Size = new(6, 6), Kind = "Wood" });
        var body = (
            (Template)game.Assets.ReadText("<Object name='Ana' position='500 0 0'><PlayerSoundManager audiosList='BodySounds' /></Object>")!
        ).Instantiate();
        var sounds = body.Get<PlayerSoundManager>()!;
        SoundManager.get.SoundVolume = 0.8f;
        SoundManager.get.GeneralVolume = 0.5f;
        var heard = new HashSet<object?>();
        for (int i = 0; i < 40; i++)
        {
            sounds.Step();
            heard.Add(Assert.Single(body.Children).Get<AudioSource>()!.Clip);
        }
        Assert.Equal(6, heard.Count);
        Assert.All(heard, clip => Assert.StartsWith("step_wood", ((AudioClip)clip!).Name));
        Assert.All(body.Children, source => Assert.Equal(0.5f, source.Get<AudioSource>()!.Volume));
        body.Position = new(700, 0, 0);
        sounds.Step();
        Assert.Matches(@"^step\d$", Assert.Single(body.Children).Get<AudioSource>()!.Clip!.Name);
    }

    [Fact]
    public void A_calendar_acts_once_when_it_begins_and_once_when_it_ends()
    {
        using var game = TestGame.Start();
        game.Assets.Put(
            "Test/Noon",
            game.Assets.ReadText(
                "<CalendarEvent name='Noon'><payload><TimeFrame _specifiedHour='true' _startHour='4' _finalHour='5' /></payload></CalendarEvent>"
            )!
        );
        var shop = ((Template)game.Assets.ReadText("<Object><CalendarBehaviour _calendarEvent='Noon' /></Object>")!).Instantiate();
        var behaviour = shop.Get<CalendarBehaviour>()!;
        var calls = new List<string>();
        behaviour.ActionActive.AddListener(() => calls.Add("open"));
        behaviour.ActionDeactive.AddListener(() => calls.Add("close"));
        game.Play(0.1f);
        Assert.Equal(["close"], calls);
        var minute = TimeManager.get.GetTimeEvent(TimeManager.ETimeEvent.Minute)!;
        foreach (float hour in new[] { 3.9f, 4, 4.5f, 5, 5.1f })
            minute.Broadcast(new TimeEventData(new GameDateTime(hour / TimeManager.get.HoursPerDay)));
        Assert.Equal(["close", "open", "close"], calls);
    }
}
