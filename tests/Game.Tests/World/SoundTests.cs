using Clipcaster.Engine.Audio;
using Clipcaster.Engine.Input;
using Clipcaster.Engine.Platform;
using Clipcaster.Engine.Rendering;
using Clipcaster.Game.Characters;
using Clipcaster.Game.Npcs;
using Clipcaster.Game.World;

namespace Clipcaster.Game.Tests.World;

public class SoundTests
{
    [Fact]
    public void The_menu_plays_its_theme_and_another_song_takes_over_while_it_fades()
    {
        using var game = TestGame.Start();
        var sound = SoundManager.get;
        var sources = sound.Object.Components.OfType<AudioSource>().Where(source => source.Group == "Music").ToArray();
        Assert.Equal(("MainTheme", true), (sound.currentMusic, sound.IsMusicPlaying));
        sound.PlayNamedSong("vod");
        Assert.Equal("RedLight", sound.currentMusic);
        game.Play(1.5f);
        Assert.All(sources, source => Assert.True(source.IsPlaying));
        Assert.InRange(sources.Single(source => source.Clip!.Name == "MainTheme").Volume, 0.2f, 0.3f);
        game.Play(2);
        Assert.Single(sources, source => source.IsPlaying);
        sound.PlayNamedSong("no such song");
        Assert.Equal("RedLight", sound.currentMusic);
        sound.StopMusic(1);
        game.Play(5);
        Assert.False(sound.IsMusicPlaying);
    }

    [Fact]
    public void The_song_of_a_place_only_fades_when_the_player_leaves()
    {
        using var game = TestGame.Start("Scenes/Home_Basic");
        var old = SoundManager.get.Object.Components.OfType<AudioSource>().Single(source => source is { Group: "Music", IsPlaying: true });
        GameStateChangeScene.TravelTo(new WalkPointName("Home_StreetCenter_Enter"));
        float loudest = old.Volume;
        game.PlayUntil(
            () =>
            {
                Assert.True(old.Volume <= loudest || !old.IsPlaying, "The song comes back.");
                loudest = old.Volume;
                return !old.IsPlaying;
            },
            what: "The end of the song"
        );
        game.PlayUntilLoaded();
        Assert.Equal((SceneType.Street_CityCenter, true), (SceneManager.get.currentScene, SoundManager.get.IsMusicPlaying));
    }

    [Theory]
    [InlineData(0)]
    [InlineData(3)]
    public void Crickets_take_over_from_the_birds_when_night_falls_also_during_a_take(int hoursOfTake)
    {
        using var game = TestGame.StartAt(SceneType.Home_Basic, hour: 19.9f);
        var background = SoundManager.get.Object.Components.OfType<AudioSource>().Single(source => source is { Group: "FX", IsPlaying: true });
        Assert.Equal("birds", background.Clip!.Name);
        TimeManager.get.TimeLeap(hoursOfTake / 24f);
        game.Play(9);
        Assert.Equal(("crickets", true, "FairyLights"), (background.Clip.Name, background.IsPlaying, SoundManager.get.currentMusic));
    }

    [Fact]
    public void Whoever_leaves_at_nightfall_hears_the_place_they_come_to()
    {
        using var game = TestGame.StartAt(SceneType.Home_Basic, hour: 19.9f);
        var background = SoundManager.get.Object.Components.OfType<AudioSource>().Single(source => source is { Group: "FX", IsPlaying: true });
        TimeManager.get.TimeLeap(0.2f / 24);
        game.Travel(SceneType.Street_CityPort);
        game.Play(5);
        Assert.Equal(("night_shore", true), (background.Clip!.Name, background.IsPlaying));
    }

    [Fact]
    public void A_storm_that_comes_during_a_visit_is_heard_until_it_goes()
    {
        using var game = TestGame.StartAt(SceneType.Street_CityPort, hour: 12);
        var background = SoundManager.get.Object.Components.OfType<AudioSource>().Single(source => source is { Group: "FX", IsPlaying: true });
        HappnManager.get.ShowHappn("storm_for_photo");
        game.Play(4);
        Assert.Equal("storm", background.Clip!.Name);
        HappnManager.get.HideHappn("storm_for_photo");
        game.Play(1);
        // It comes back while its sound still fades.
        HappnManager.get.ShowHappn("storm_for_photo");
        game.Play(4);
        Assert.Equal(("storm", true), (background.Clip.Name, background.IsPlaying));
        HappnManager.get.HideHappn("storm_for_photo");
        game.Play(4);
        Assert.Equal(("gulls", true), (background.Clip.Name, background.IsPlaying));
    }

    [Fact]
    public void A_song_that_is_asked_for_goes_before_the_festivals_and_that_before_the_places_by_hour()
    {
        using var game = TestGame.StartAt(SceneType.Street_Beach, hour: 19.5f, day: 33);
        var sound = SoundManager.get;
        Assert.Equal("GlitterBall", sound.currentMusic);
        sound.PlayNamedSong("vod");
        sound.ChangeMusicScene();
        Assert.Equal("GlitterBall", sound.currentMusic);
        TimeManager.get.TimeLeap(1 / 24f);
        Assert.Equal("GlitterBall", sound.currentMusic);
        HappnManager.get.HideHappn("festival_sardine_ball");
        Assert.Equal("HarbourLights", sound.currentMusic);

        game.Visit(SceneType.Street_Beach, hour: 19.5f);
        sound.PlayNamedSong("streaming");
        TimeManager.get.TimeLeap(1 / 24f);
        Assert.Equal("ChatGoesWild", sound.currentMusic);
        sound.StopMusic();
        sound.ChangeMusicScene();
        Assert.Equal(("HarbourLights", true), (sound.currentMusic, sound.IsMusicPlaying));
    }

    [Fact]
    public void The_last_festival_is_heard_also_by_whoever_comes_from_its_song_at_home()
    {
        using var game = TestGame.StartAt(SceneType.Home_Basic, hour: 20.5f, day: 111);
        Assert.Equal("FairyLights", SoundManager.get.currentMusic);
        game.Travel(SceneType.Street_CityHall);
        game.Play(4);
        Assert.Equal(("FairyLights", true), (SoundManager.get.currentMusic, SoundManager.get.IsMusicPlaying));
    }

    [Fact]
    public void What_is_on_the_left_of_the_picture_is_heard_on_the_left_however_the_figure_turns()
    {
        using var game = TestGame.Start("Scenes/Home_Basic");
        foreach (var way in (Key[])[Key.W, Key.S])
        {
            game.Input.KeyDown(way);
            game.Play(0.7f);
            game.Input.KeyUp(way);
            var (left, right) = game.Get<AudioMixer>().Hear(PlayerManager.get.Player!.Position - Camera.Main!.Object.Right * 5, 1, 20);
            Assert.True(left > 2 * right);
        }
    }

    [Fact]
    public void A_song_that_ends_is_followed_by_the_next()
    {
        using var game = TestGame.Start();
        var sound = SoundManager.get;
        sound.PlayNamedAudio(new NamedAudio { audio = game.Assets.Load<AudioClip>("RefreshAgain") });
        game.Play(30);
        Assert.Equal("RefreshAgain", sound.currentMusic);
        game.PlayUntil(() => !sound.IsMusicPlaying, what: "The end of the song");
        // The menu of a pause silences the music and then brings it back, but not what is over.
        (sound.MusicEnabled, sound.MusicEnabled) = (false, true);
        Assert.False(sound.IsMusicPlaying);
        game.Play(3.5f);
        Assert.Equal(("MainTheme", true), (sound.currentMusic, sound.IsMusicPlaying));
    }

    [Fact]
    public void A_place_is_a_radio_that_nobody_hears_from_the_beginning()
    {
        using var game = TestGame.StartAt(SceneType.Shop_Tomos, hour: 11);
        var sound = SoundManager.get;
        TimeManager.get.TimeScale = ETimeScale.X0;
        string first = sound.currentMusic;
        // Nobody had asked for another one.
        sound.ChangeMusicScene();
        Assert.Equal(first, sound.currentMusic);
        var heard = new List<string>();
        for (float seconds = 0; seconds < 600; seconds += GameClock.LongestFrame)
        {
            game.Step(GameClock.LongestFrame);
            heard.Add(sound.currentMusic);
        }
        var songs = heard.CountBy(song => song).ToList();
        Assert.True(songs.Count >= 3);
        Assert.All(songs, song => Assert.InRange(song.Value, 1, heard.Count / 2));

        var begins = new HashSet<int>();
        for (int entry = 0; entry < 10; entry++)
        {
            sound.FinishInit(null);
            begins.Add((int)sound.MusicTime);
        }
        Assert.Equal(10, begins.Count);
    }

    [Theory]
    [InlineData(1.7f, 1, 0)]
    [InlineData(0.5f, 0.5f, -10.36f)]
    [InlineData(0, 0, -80)]
    public void A_volume_reaches_the_mixer_in_decibels(float set, float kept, float decibels)
    {
        using var game = TestGame.Start();
        SoundManager.get.SoundVolume = set;
        Assert.Equal(kept, SoundManager.get.SoundVolume);
        Assert.Equal(decibels, game.Get<AudioMixer>().GetFloat("FXVol"), 2);
    }

    [Fact]
    public void No_music_volume_stops_the_song_and_any_other_starts_it_again()
    {
        using var game = TestGame.Start();
        var sound = SoundManager.get;
        sound.MusicVolume = 0;
        Assert.Equal((false, false), (sound.MusicEnabled, sound.IsMusicPlaying));
        game.Play(10);
        sound.MusicVolume = 0.3f;
        Assert.Equal((true, true, "MainTheme"), (sound.MusicEnabled, sound.IsMusicPlaying, sound.currentMusic));
        PlayerPrefsCustom.SetInt("musicEnabled-game", 0);
        PlayerPrefsCustom.SetFloat("musicVolume", 0.6f);
        sound.LoadState();
        Assert.True(sound.MusicEnabled);
    }

    [Fact]
    public void Christmas_sounds_are_heard_at_christmas_only()
    {
        using var game = TestGame.Empty();
        var list = new AudiosListScriptable();
        var plain = new NamedAudio { name = "bell", vol = 0.1f };
        var festive = new NamedAudio
        {
            name = "bell",
            vol = 0.9f,
            season = RealLifeSeasonName.Christmas,
        };
        list.audios.AddRange([plain, festive]);
        list.Init(0);
        Assert.Same(plain, list.GetNamedAudio("bell"));
        list.Init(RealLifeSeasonName.Christmas);
        Assert.Same(festive, list.GetNamedAudio("bell"));
        game.Clock.SetUtcNow(new DateTime(2026, 12, 24, 12, 0, 0, DateTimeKind.Utc));
        Assert.Equal(RealLifeSeasonName.Christmas, SeasonCustomizer.GetCurrentSeason());
    }

    [Fact]
    public void Every_effect_the_game_asks_for_exists_and_the_same_twice_at_once_sounds_once()
    {
        using var game = TestGame.Start();
        var list = game.Assets.Load<AudiosListScriptable>("SoundEffects")!;
        Assert.All(list.audios, entry => Assert.True(entry.audio != null && list.AudioExists(entry.name)));
        // The menu's own sounds end first.
        game.Play(3);
        int sources = Sources();
        SoundManager.get.PlaySound("money_spend", delay: 0.5f);
        var entry = list.GetNamedAudio("money_spend");
        entry.PlaySFX(entry.audio!);
        entry.PlaySFX(entry.audio!);
        Assert.Equal(sources + 2, Sources());
        game.Play(3);
        Assert.Equal(sources, Sources());

        int Sources() => game.Scenes.FindAll<AudioSource>().Count(source => source.IsPlaying);
    }
}
