using Clipcaster.Game.Career;
using Clipcaster.Game.Items;
using Clipcaster.Game.Npcs;
using Clipcaster.Game.Ui;
using Clipcaster.Game.World;

namespace Clipcaster.Game.Trends;

/// <summary>How the town posts and writes to the player, and how the player hears of it.</summary>
public sealed partial class SocivaPostDBDAO
{
    /// <summary>Pictures for the announcements of trends, named like them.</summary>
    const string TrendPictures = "Trends/Pictures/";

    /// <summary>Invitations that come every morning, until their date has taken place.</summary>
    readonly List<SocivaPostDB> delayedPosts = [];

    /// <summary>Posts that are held back until the day ends.</summary>
    readonly Queue<Action> postsOfTomorrow = new();

    static GameRandom Random => GameHost.Current.Random;

    /// <param name="publish_post">False shows it on the HUD only.</param>
    /// <param name="stay_on_top_clipcaster">Pins it until this character's heart scene has ended.</param>
    /// <param name="sceneTeleport">Where the app offers to take the player.</param>
    public void PostPrivateMessage(
        string key,
        IReadOnlyList<string>? parameters,
        ClipcasterID sender,
        bool publish_post,
        ClipcasterID stay_on_top_clipcaster = ClipcasterID.None,
        SceneType sceneTeleport = SceneType.None
    )
    {
        var message = NewMessage(key, parameters, sender, stay_on_top_clipcaster, sceneTeleport);
        if (publish_post)
            Deliver(message);
        else
            ShowOnHUD(message);
    }

    /// <summary>Posts a private message when the day ends.</summary>
    public void PostPrivateMessageEndDay(
        string key,
        IReadOnlyList<string>? parameters,
        ClipcasterID sender,
        ClipcasterID stay_on_top_clipcaster,
        SceneType sceneTeleport
    ) => delayedPosts.Add(NewMessage(key, parameters, sender, stay_on_top_clipcaster, sceneTeleport));

    /// <summary>Whether somebody has yet to write to the player what they are invited to. It comes in the morning.</summary>
    public bool IsInvitationOnItsWay(ClipcasterID host) => InvitationOf(host) == null && delayedPosts.Exists(post => post.stay_on_top_clipcaster == host);

    /// <summary>A loaded game is reminded of its invitations, too.</summary>
    public override void FinishLoad() => delayedPosts.AddRange(All(post => post.stay_on_top).OrderBy(post => post.id));

    /// <summary>Holds an authored post back until the day ends.</summary>
    public void PublishEndDay(SocivaPost post, GameDateTime timePublish) =>
        postsOfTomorrow.Enqueue(() => post.Publish(timePublish, likes: 0, show_gray_trends: true));

    /// <summary>Drops the waiting messages from this character, and those pinned for them.</summary>
    public void DeletePosibleDelayedPostFromClipcaster(ClipcasterID sender) =>
        delayedPosts.RemoveAll(post => post.clipcaster == sender || post.stay_on_top_clipcaster == sender);

    public void ProcessDelayedPosts()
    {
        delayedPosts.ForEach(Deliver);
        while (postsOfTomorrow.TryDequeue(out var publish))
            publish();
    }

    /// <summary>Publishes a post of a character with the text of the key, and the picture of its first trend if that has one.</summary>
    public void PostSelfie(string key, IReadOnlyList<string> parameters, ClipcasterID sender, IReadOnlyList<TrendName> trends, bool show_gray_trends)
    {
        string picture = TrendPictures + trends.FirstOrDefault();
        var post = new SocivaPostDB
        {
            clipcaster = sender,
            text = key,
            likes = Random.Inclusive(1000, 9999),
            content_type = SocivaContent.Selfie,
            publish_date = Now,
            image_addressable_key = GameHost.Current.Assets.Has(picture) ? picture : SocivaPostDB.NoImage,
            show_gray_trends = show_gray_trends,
        }.With(parameters);
        Add(post, trends);
        if (sender == ClipcasterID.you)
            Game.PostPublishedEvent.Broadcast(new SocivaPostPublishedEventData(null, post));
        NotifyPhone(post);
    }

    /// <summary>Lets a maker of games or consoles announce an item: today's release, or next week's.</summary>
    public void PostPromotion(ItemData? item, BrandID brand)
    {
        if (item == null || db.Brand.GetByID(brand) is not { type: InventoryItemType.VideoGame or InventoryItemType.Console })
            return;
        var post = new SocivaPostDB
        {
            brand = brand,
            text = GeneratePromotionMessage(item),
            likes = Random.Inclusive(1, 99) + 100 * (int)item.tier,
            content_type = SocivaContent.Promotion,
            publish_date = Now,
            item_id = item.id,
            param1 = "_" + item.id,
        };
        Add(post, [item.trend_0, item.trend_1, item.trend_2]);
        NotifyPhone(post);
    }

    /// <summary>Stores a new post with its trends, and makes room for it.</summary>
    public void Add(SocivaPostDB post, IEnumerable<TrendName> trends)
    {
        Save(post);
        RemoveLeftOverPost();
        db.SocivaTrend.Link(post.id, trends);
    }

    /// <summary>Puts a badge on the app, unless the post is the player's own.</summary>
    public static void NotifyPhone(SocivaPostDB post)
    {
        if (post.clipcaster != ClipcasterID.you && Gates.SocivaApp.IsSet)
            NotificationManager.get.AddAppBadge(SocivaStates.App);
    }

    /// <param name="parameters">See <see cref="NotificationManager.AddMessage"/>.</param>
    public static void PublishNotificationHUD(ClipcasterID poster, string key, params IReadOnlyList<string> parameters)
    {
        if (Gates.SocivaApp.IsSet)
            NotificationManager.get.AddMessage(poster, key, parameters);
    }

    static SocivaPostDB NewMessage(string key, IReadOnlyList<string>? parameters, ClipcasterID sender, ClipcasterID pinnedFor, SceneType sceneTeleport) =>
        new SocivaPostDB
        {
            clipcaster = sender,
            text = key,
            content_type = SocivaContent.PrivateMessage,
            publish_date = Now,
            stay_on_top = pinnedFor != ClipcasterID.None,
            stay_on_top_clipcaster = pinnedFor,
            date_teleport_scene = sceneTeleport,
        }.With(parameters);

    static void ShowOnHUD(SocivaPostDB message) => PublishNotificationHUD(message.clipcaster, message.text, message.param1, message.param2, message.param3);

    void Deliver(SocivaPostDB message)
    {
        Add(message, []);
        NotifyPhone(message);
        ShowOnHUD(message);
    }

    static string GeneratePromotionMessage(ItemData item)
    {
        string release = (int)Now < (int)item.ReleaseDate.Value ? "relnextweek" : "reltoday";
        int wording = Random.Inclusive(1, 2);
        if (item.type == InventoryItemType.Console)
            return $"_glimmo_publication_console_{release}_{wording}";
        if (item.type == InventoryItemType.VideoGame)
            return $"_glimmo_publication_game_{release}_{item.tier.ToString().ToLowerInvariant()}_{wording}";
        Log.Info($"Promotion Type Message not created: {item.type}");
        return "";
    }
}
