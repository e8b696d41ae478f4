using Clipcaster.Engine.Interface;
using Clipcaster.Game.Logic;
using Clipcaster.Game.Npcs;
using Clipcaster.Game.Tests.Data;
using Clipcaster.Game.Trends;
using Clipcaster.Game.Ui;
using Clipcaster.Game.World;
using SkiaSharp;

namespace Clipcaster.Game.Tests.Trends;

public sealed class PostTests : TrendGame
{
    static SocivaPostDBDAO Posts => Db.SocivaPostDB;

    [Fact]
    public void A_photo_is_worth_its_trends_once_a_day_and_the_best_home_as_much_as_a_top_trend()
    {
        DataManager.get.vidoraChannel.followers = 1000;
        Force(TrendName.Home, 6);
        Force(TrendName.Beach, 2);
        var photo = TakePhoto(TrendName.Home, TrendName.Beach, TrendName.Beach, TrendName.None);
        Assert.Equal(
            1 + Db.TrendRating.GetByID(TrendPopularity.TrendingTopic)!.value + Db.TrendRating.GetByID(TrendPopularity.Known)!.value,
            SocivaPostDBDAO.GetUnusedPostTrendsValue(photo)
        );
        SocivaPostDBDAO.GeneratePostLikes(photo);
        int first = photo.likes;

        SocivaPostDBDAO.MarkUsedTrendToday(photo);
        SocivaPostDBDAO.GeneratePostLikes(photo);
        Assert.Equal(1, SocivaPostDBDAO.GetUnusedPostTrendsValue(photo));
        Assert.InRange(photo.likes, 1, first / 2);
    }

    [Fact]
    public void Only_the_oldest_of_the_seen_posts_make_room()
    {
        int limit = Db.GameBalance.MaxPublishedPost;
        Posts.Save(
            new SocivaPostDB
            {
                text = "pinned",
                viewed = true,
                stay_on_top = true,
            }
        );
        Posts.Save(new SocivaPostDB { text = "unseen" });
        for (int day = limit + 2; day > 0; day--)
            Posts.Add(new SocivaPostDB { viewed = true, publish_date = day }, []);
        Assert.Equal(limit + 2, Posts.Count);
        Assert.Equal(["pinned", "unseen"], Posts.All(post => post.publish_date < 3).Select(post => post.text));
    }

    [Fact]
    public void After_weeks_of_posting_the_folder_holds_only_what_a_post_or_the_album_shows()
    {
        var (sight, thing) = (TakePhoto(TrendName.Fountain), TakePhoto(TrendName.Glitchball));
        Row(TrendName.Fountain).UsedTrendPhoto(SocivaPostDB.ImageFolder, sight.ImageId);
        Row(TrendName.Glitchball).UsedTrendPhoto(SocivaPostDB.ImageFolder, thing.ImageId);
        // The album has no page for food.
        Row(TrendName.Coffee).UsedTrendPhoto(SocivaPostDB.ImageFolder, TakePhoto(TrendName.Coffee).ImageId);
        SaveGamedataManager.get.SaveTexture(GameManager.GameId, SocivaPostDB.ImageFolder, "image_9000", Pixels());
        for (int day = 0; day < 12; day++)
        {
            TakePhoto();
            Sleep();
            SavedGame.Save();
        }
        string[] shown = [sight.ImageId, thing.ImageId, .. SocivaPostDBDAO.GetPlayerPosts().Select(post => post.ImageId)];
        Assert.Equal(8, shown.Length);
        var files = Directory.GetFiles(SaveGamedataManager.get.GetDataFolder(GameManager.GameId) + SocivaPostDB.ImageFolder);
        Assert.Equal(shown.Order(), files.Select(Path.GetFileNameWithoutExtension).Order());
        Assert.All(Db.SocivaTrend.Fill(), link => Assert.NotNull(Posts.GetByID(link.post)));
    }

    [Fact]
    public void After_a_load_a_photo_shows_again_and_a_new_one_does_not_overwrite_the_albums()
    {
        var (kept, gone) = (TakePhoto(), TakePhoto(TrendName.Fountain));
        Row(TrendName.Fountain).UsedTrendPhoto(SocivaPostDB.ImageFolder, gone.ImageId);
        Posts.Remove(gone);
        SavedGame.Save();
        DataManager.get.UpdateGameData(null);

        Sprite? picture = null;
        Posts.GetByID(kept.id)!.LoadPostImage(loaded => picture = loaded);
        Assert.Equal(16, picture?.Size.X);
        Assert.True(TakePhoto().id > gone.id);
    }

    [Fact]
    public void The_album_keeps_the_first_picture_of_a_trend_until_a_better_day()
    {
        var fountain = Row(TrendName.Fountain);
        var shown = new[] { 2, 2, 1, 3 }.Select(
            (level, photo) =>
            {
                Force(fountain.trend, level);
                fountain.UsedTrendPhoto(SocivaPostDB.ImageFolder, $"image_{photo}");
                return fountain.GetVariation().image_id;
            }
        );
        Assert.Equal(["image_0", "image_0", "image_0", "image_3"], shown);
    }

    [Theory]
    [InlineData(true, true, 1, 1, 1)]
    [InlineData(true, false, 0, 0, 1)]
    [InlineData(false, true, 1, 0, 0)]
    public void A_message_is_stored_if_asked_and_announced_once_the_app_is_there(bool hasApp, bool publish, int stored, int badges, int toasts)
    {
        ListenForNews(hasApp);
        Posts.PostPrivateMessage("_post_visitor_2", ["Mudo", "_ui_common_port_station"], ClipcasterID.Xavier, publish);
        Assert.Equal(
            (stored, badges, toasts),
            (Posts.Count, News(NotificationQueueType.NotificationApp).Count, News(NotificationQueueType.NotificationHUD).Count)
        );
        Assert.All(News(NotificationQueueType.NotificationHUD), text => Assert.Equal("Spotted near the port stop: Mudo. Act natural.", text));
    }

    [Fact]
    public void An_invitation_comes_every_morning_and_stays_on_top_until_its_date_is_over()
    {
        ListenForNews(hasApp: true);
        Posts.PostPrivateMessageEndDay("_post_xavier", null, ClipcasterID.Xavier, ClipcasterID.Xavier, SceneType.Street_CityPort);
        Assert.Empty(Posts.Fill());
        Posts.ProcessDelayedPosts();
        Posts.ProcessDelayedPosts();
        Posts.DeletePosibleDelayedPostFromClipcaster(ClipcasterID.Xavier);
        Posts.ProcessDelayedPosts();
        Assert.Equal((1, 2), (Posts.Count, News(NotificationQueueType.NotificationHUD).Count));

        SetTime(20);
        Posts.PostSelfie("_post_port", [], ClipcasterID.Edgar, [], false);
        Posts.PostSelfie("_post_quay", [], ClipcasterID.Edgar, [], false);
        Finish(Posts.RemoveOldPosts(13));
        Assert.Equal(["_post_xavier", "_post_quay", "_post_port"], Posts.GetFeed(onlyFavourites: false).Select(post => post.text));
    }

    [Theory]
    [InlineData(0, 40)]
    [InlineData(1_999_999_999, 2_000_000_000)]
    public void The_profile_goes_on_counting_posts_that_are_long_gone(int before, int after)
    {
        Db.Variable.SetVariable("sociva_likes_gone", before);
        Posts.Add(
            new SocivaPostDB
            {
                clipcaster = ClipcasterID.you,
                text = "_post_port",
                likes = 40,
            },
            []
        );
        SetTime(20);
        Finish(Posts.RemoveOldPosts(13));
        Assert.Equal((0, 1, after), (Posts.Count, Posts.OfThePast.Posts, Posts.OfThePast.Likes));
    }

    [Fact]
    public void An_authored_post_names_the_places_of_its_trends_and_gets_likes_by_its_authors_channel()
    {
        var heard = new Recorder();
        heard.Listen(DataManager.get.PostPublishedEvent, "post");
        var post = new SocivaPost
        {
            Locale = LocaleKey.Parse("_post_xavier"),
            Author = ClipcasterID.Xavier,
            Trends = [TrendName.Fountain, TrendName.Quay, TrendName.Port],
        };
        post.Publish(new GameDateTime(4), likes: 0, show_gray_trends: true);
        var stored = Assert.Single(Posts.Fill());
        Assert.Equal([TrendName.Fountain, TrendName.Quay, TrendName.Port, TrendName.HallPlaza], Db.SocivaTrend.GetTrends(stored.id));
        Assert.InRange(stored.likes / (float)Db.Channel.GetByOwner(ClipcasterID.Xavier)!.followers, 0.19f, 0.8f);
        Assert.Equal(SocivaContent.PrivateMessage, stored.content_type);

        new SocivaPost().Publish(new GameDateTime(4), likes: 0, show_gray_trends: true);
        Assert.Contains("cannot be published", Assert.Single(game.TakeErrors()));
        Assert.Equal((1, 1), (Posts.Count, heard.Told.Count));
    }

    [Fact]
    public void Every_release_is_announced_a_week_ahead_and_on_its_day()
    {
        var releases = Db.ItemData.All(item =>
            item is { unlock: Game.Items.UnlockType.Calendar, type: Game.Items.InventoryItemType.VideoGame or Game.Items.InventoryItemType.Console }
        );
        Assert.NotEmpty(releases);
        foreach (var item in releases)
        foreach (var (daysAhead, wording) in new[] { (7, "_relnextweek"), (0, "_reltoday") })
        {
            Posts.Clean();
            SetTime(item.ReleaseDate.Value - daysAhead);
            Finish(Db.ItemData.CheckReleaseDates());
            var advert = Assert.Single(SocivaPostDBDAO.GetDailyPosts(), post => post.item_id == item.id);
            Assert.Contains(wording, advert.text);
            Assert.Contains(item.NameLocale, advert.Message);
            Assert.Contains(item.trend_0, Db.SocivaTrend.GetTrends(advert.id));
        }
    }

    [Fact]
    public void Following_somebody_again_ends_it()
    {
        Db.SocivaFollower.Save(new SocivaFollower { follower = ClipcasterID.Xavier, following = ClipcasterID.you });
        foreach (var person in new[] { ClipcasterID.Xavier, ClipcasterID.Alcaldesa, ClipcasterID.Xavier })
            SocivaFollowerDAO.ToggleFollowing(person);
        Assert.Equal(ClipcasterID.Alcaldesa, Assert.Single(SocivaFollowerDAO.GetPlayerFollowings()).following);
    }

    [Fact]
    public void Only_who_is_followed_posts_for_the_town()
    {
        var news = (PublishSocivaPostAction)game.Assets.ReadText("<PublishSocivaPostAction contentType='PrivateMessage' text='_post_followed' />")!;
        news.ExecuteAction();
        Assert.Equal(0, Posts.Count);
        foreach (var person in new[] { ClipcasterID.Iker, ClipcasterID.Noor })
        {
            SocivaFollowerDAO.ToggleFollowing(person);
            news.ExecuteAction();
            Assert.Equal(person, Posts.Fill()[^1].clipcaster);
            SocivaFollowerDAO.ToggleFollowing(person);
        }
    }

    static SKImage Pixels() => SKImage.FromBitmap(new SKBitmap(16, 9));

    static SocivaPostDB TakePhoto(params TrendName[] trends)
    {
        var photo = new SocivaPostDB
        {
            clipcaster = ClipcasterID.you,
            content_type = SocivaContent.Selfie,
            publish_date = TimeManager.get.Time.Value,
        };
        Posts.Add(photo, trends);
        photo.SavePostImage(Pixels());
        return photo;
    }

    static List<string> News(NotificationQueueType queue) => [.. NotificationManager.get.GetNotifications(queue).Select(news => MessageNews.Of(news).Words)];

    void ListenForNews(bool hasApp)
    {
        game.Assets.Load<Template>(nameof(NotificationManager))!.Instantiate<ManagerBase>()!.Initialize(null);
        Db.Variable.SetVariable(Gates.SocivaApp, hasApp ? 1 : 0);
    }
}
