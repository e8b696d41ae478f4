using Clipcaster.Game.Npcs;

namespace Clipcaster.Game.Trends;

/// <summary>A post as an author writes it into a curve, a happening or a graph.</summary>
public sealed class SocivaPost : IChecked
{
    [Authored]
    public LocaleKey? Locale;

    [Authored]
    public ClipcasterID Author;

    /// <summary>The key of its <see cref="PostPicture"/>.</summary>
    [Authored]
    public string Image = "";

    /// <summary>The kind of post. If not set, a selfie if it has a picture, else a private message.</summary>
    [Authored]
    public SocivaContent ContentType;

    [Authored]
    public List<TrendName> Trends = [];

    /// <summary>What the player's photo has got, for those who hear of it. Publishing does not read it.</summary>
    [Authored]
    public int Likes;

    public bool HasText => !string.IsNullOrWhiteSpace(Locale?.key);

    public string? FindProblem() => Image == "" || GameHost.Current.Assets.Has(Image) ? null : GameHost.Current.Assets.WhyMissing(Image, typeof(PostPicture));

    /// <param name="likes">0 for as many as its author usually gets.</param>
    /// <param name="show_gray_trends">The app also shows those of its trends that nobody talks about.</param>
    public void Publish(GameDateTime timePublish, int likes, bool show_gray_trends)
    {
        if (Locale == null || !HasText)
        {
            Log.Error("SocivaPost cannot be published :: LocaleKey");
            return;
        }
        var game = DataManager.get;
        var post = new SocivaPostDB
        {
            clipcaster = Author,
            text = Locale.key,
            likes = likes != 0 ? likes : DrawLikes(),
            content_type =
                ContentType != SocivaContent.None ? ContentType
                : Image != "" ? SocivaContent.Selfie
                : SocivaContent.PrivateMessage,
            publish_date = timePublish.Value,
            image_addressable_key = Image,
            show_gray_trends = show_gray_trends,
        }.With(Locale.parameters);
        game.db.SocivaPostDB.Add(post, Trends.Concat(Trends.SelectMany(trend => game.db.TrendData.GetByTrend(trend)?.Places ?? [])));
        game.PostPublishedEvent.Broadcast(new SocivaPostPublishedEventData(this, post));
        SocivaPostDBDAO.NotifyPhone(post);
    }

    int DrawLikes()
    {
        if (Author == ClipcasterID.you)
            return 0;
        var random = GameHost.Current.Random;
        int followers = DataManager.get.db.Channel.GetByOwner(Author)?.followers ?? 0;
        return (int)random.Range(0.2f * followers, 0.8f * followers) is > 0 and var likes ? likes : random.Range(50, 500);
    }
}
