using Clipcaster.Engine.Input;
using Clipcaster.Engine.Interface;
using Clipcaster.Game.FreeRoam;
using Clipcaster.Game.Items;
using Clipcaster.Game.Npcs;
using Clipcaster.Game.Trends;
using Clipcaster.Game.Ui;
using Clipcaster.Game.World;

namespace Clipcaster.Game.Tests.Trends;

public sealed class SocivaAppTests : IDisposable
{
    readonly TestGame game = TestGame.Start("Scenes/Home_Basic");

    static SocivaPostDBDAO Posts => DataManager.get.db.SocivaPostDB;
    List<UISocivaPost> Shown => game.Scenes.FindAll<UISocivaPost>();

    public void Dispose() => game.Dispose();

    [Fact]
    public void The_phone_opens_the_fifty_newest_posts_marks_them_seen_and_comes_back()
    {
        for (int day = 1; day <= 55; day++)
            Posts.Add(
                new SocivaPostDB
                {
                    clipcaster = ClipcasterID.Random,
                    content_type = SocivaContent.Selfie,
                    text = "_post_port",
                    publish_date = day,
                },
                [TrendName.Port]
            );
        GameStateManager.get.ChangeGameState(FreeRoamStates.Phone);
        game.WaitForScreen<UIMobile>();
        game.Click("Sociva");
        game.WaitForScreen<UISociva>();
        Assert.Equal(Enumerable.Range(6, 50).Reverse(), Shown.OrderBy(post => post.Area.Bounds.Top).Select(post => (int)post.Data.publish_date));
        Assert.Equal(5, Posts.All(post => !post.viewed).Count);
        game.Press(Key.Escape);
        game.Play(0.5f);
        Assert.Equal(FreeRoamStates.Phone.ToString(), GameStateManager.get.currentState!.Name);
    }

    [Fact]
    public void The_heart_that_is_clicked_likes_its_own_post_and_the_favourites_tell_when_they_are_empty()
    {
        foreach (string text in new[] { "_post_port", "_post_sardines" })
            Posts.PostSelfie(text, [], ClipcasterID.Edgar, [], false);
        Open();
        game.Press(Key.Down);
        game.Click(Shown.Single(post => post.Data.text == "_post_port").Object.Find("Like")!.Get<Area>()!);
        game.Play(0.2f);
        game.Click("Favourites");
        game.Play(0.3f);
        Assert.Equal("_post_port", Assert.Single(Shown).Data.text);
        Assert.False(TellsOfNoFavourites());

        game.Press(Key.Down);
        game.Press(Key.Enter);
        game.Play(0.6f);
        Assert.Empty(Posts.All(post => post.player_like));
        Assert.True(TellsOfNoFavourites());
        game.Press(Key.X);
        game.Frames(2);
        Assert.Equal(2, Shown.Count);

        bool TellsOfNoFavourites() => game.Scenes.FindAll<Label>().Exists(label => label.Name == "NoFavourites");
    }

    [Fact]
    public void Every_trend_tells_its_kind_and_place_and_a_game_its_console()
    {
        var db = DataManager.get.db;
        foreach (var trend in new[] { TrendName.MadDucks, TrendName.Flowers, TrendName.Runa })
            new TrendQuality { trend = trend, qualityLevel = 5 }.ApplyQuality();
        game.SleepThroughNight();
        Open();
        game.KeepPicture("sociva-trends");
        Assert.Contains(game.Scenes.FindAll<Label>(), label => label.Name == "Info" && label.Text.EndsWith(" / Tostada / Arcadia"));
        // Any name fits beside both marks.
        var row = game.Scenes.FindAll<UICommonTrendingPanelTrend>().First(row => row.Name == "TrendWithPlace").Object;
        row.Find("Capture")!.SetActive(true);
        row.Find("Post")!.SetActive(true);
        var tag = row.Find("Text")!.Get<Label>()!;
        foreach (string language in new[] { "en", "es" })
        {
            LocaleManager.ChangeLocaleLanguege(language);
            foreach (var trend in db.TrendData.Fill())
            {
                tag.Text = trend.GetHashtag();
                Assert.False(tag.IsCut, tag.Text);
            }
        }
        Assert.All(
            db.ItemData.All(item => item.type == InventoryItemType.VideoGame),
            item => Assert.Equal(Inventory.LoadItemPrefab(item.id)!.Requeriments!.requiredItems.Single().ToString(), item.id_item_required)
        );
    }

    [Fact]
    public void An_invitation_cannot_be_liked_and_takes_the_player_to_its_place_once()
    {
        Posts.PostPrivateMessage("_post_port", [], ClipcasterID.Xavier, publish_post: true, ClipcasterID.Xavier, SceneType.Street_CityPort);
        Open();
        var invitation = Assert.Single(Shown).Data;
        game.Press(GamepadButton.Down);
        game.Press(GamepadButton.South);
        game.Press(GamepadButton.North);
        game.WaitForPlace(SceneType.Street_CityPort);
        game.PlayUntilLoaded();
        Assert.Equal((false, SceneType.None), (invitation.player_like, invitation.date_teleport_scene));
        Assert.IsType<GameStateIdle>(GameStateManager.get.currentState);
    }

    [Fact]
    public void A_picture_of_the_content_outlives_the_posts_that_showed_it()
    {
        DataManager.get.db.TrendData.GetByTrend(TrendName.Fountain)!.PostGlimmoPost();
        Open();
        game.Press(Key.Escape);
        Open();
        Assert.NotNull(Assert.Single(Shown).Object.Find("Photo")!.Get<Picture>()!.Sprite!.Image);
    }

    void Open()
    {
        GameStateManager.get.ChangeGameState(SocivaStates.App);
        game.WaitForScreen<UISociva>();
    }
}
