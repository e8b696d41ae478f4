using Clipcaster.Engine.Animation;
using Clipcaster.Engine.Interface;
using Clipcaster.Game.Missions;
using Clipcaster.Game.Npcs;
using Clipcaster.Game.Ui;
using Clipcaster.Game.World;
using Material.Icons;

namespace Clipcaster.Game.Trends;

/// <summary>One post of the feed. Its template leaves out what its kind does not have.</summary>
public sealed class UISocivaPost : Selectable
{
    const int MostTrends = 10;
    const float SecondsOfCounting = 3;

    UISociva feed = null!;
    Tween? _sequenceLike;
    int shownLikes;

    [Authored]
    Picture _avatarImage = null!;

    [Authored]
    Label _avatarName = null!,
        _postDate = null!,
        _postDescription = null!;

    [Authored]
    SceneObject _newPostAlert = null!;

    [Authored]
    Picture? _postImage;

    /// <summary>The hour, weather and thing that an invitation needs.</summary>
    [Authored]
    Label? needs;

    [Authored]
    UISocivaPromo? promo;

    [Authored]
    UICommonTrendingPanel? _trendsPannel;

    [Authored]
    Icon? _imageButtonLike;

    [Authored]
    Label? _likesNumber;

    [Authored]
    UIButtonBase? likeButton,
        acceptButton;

    public SocivaPostDB Data { get; private set; } = null!;

    public bool CanBeLiked => Data.content_type != SocivaContent.PrivateMessage;
    public bool IsInvitation => Data.Destination != SceneType.None;

    public bool CanBeAccepted => IsInvitation && Data.CanTakePlaceNow;

    /// <summary>Shows a post, which from now on counts as seen.</summary>
    public void Initialize(SocivaPostDB post, UISociva screen)
    {
        (Data, feed) = (post, screen);
        _postDate.Text = new GameDateTime(post.publish_date).GetShortDateString();
        _newPostAlert.SetActive(!post.viewed);
        _postDescription.Text = post.Message;
        _postDescription.Object.SetActive(post.text != "");
        acceptButton?.Object.SetActive(CanBeAccepted);
        needs?.Text = Invitation();
        needs?.Object.SetActive(needs.Text != "");
        acceptButton?.onClick.AddListener(() => UISociva.TeleportToPostScene(this));
        likeButton?.onClick.AddListener(() => feed.OnFavorite(this));
        ShowAuthor();
        promo?.LoadImage(post);
        if (_postImage != null)
            post.LoadPostImage(_postImage.ShowOrHide);
        ShowTrendsAndLikes();
        ShowHeart();
        post.viewed = true;
    }

    /// <summary>What it needs, and until then, that nobody waits for an answer.</summary>
    string Invitation() =>
        !CanBeAccepted && Data.CanTakePlaceToday
            ? LocaleManager.getLiteral("_ui_sociva_date_drop_by", MapSpotPin.NameOf(MissionPlaces.SpotIn(Data.Destination)!.Value), Data.Needs)
            : Data.Needs;

    /// <summary>Likes it, or takes that back.</summary>
    public void UpdateLike()
    {
        Data.player_like = !Data.player_like;
        ShowHeart();
        if (_likesNumber is { Text: not "" })
            ShowLikes(shownLikes);
        if (_imageButtonLike?.Object is not { } heart)
            return;
        _sequenceLike?.Kill(complete: true);
        _sequenceLike = Tween.Sequence(heart).Then(heart.ScaleTo(1.5f, 0.1f)).Hold(0.1f).Then(heart.ScaleTo(1, 0.2f));
    }

    public override void Selected()
    {
        base.Selected();
        feed.OnPostFocus(this);
    }

    protected override void WhenDestroyed() => Data.Dispose(forceDelete: false);

    void ShowAuthor()
    {
        var db = DataManager.get.db;
        if (Data.clipcaster == ClipcasterID.None)
        {
            IconsManager.get.GetBrandIcon(Data.brand, _avatarImage);
            _avatarName.Text = LocaleManager.getLiteral(db.Brand.GetByID(Data.brand)?.brand_name);
            return;
        }
        IconsManager.get.GetClipcasterIcon(Data.clipcaster, _avatarImage, Data.id);
        _avatarName.Text = db.Clipcaster.GetClipcasterName(Data.clipcaster, Data.id);
    }

    /// <summary>A post about nothing shows no likes.</summary>
    void ShowTrendsAndLikes()
    {
        if (_trendsPannel == null)
            return;
        var trends = DataManager.get.db.SocivaTrend.GetTrends(Data.id);
        _trendsPannel.AddTrends([.. trends], limit: MostTrends, removeGreys: !Data.show_gray_trends);
        _trendsPannel.Object.SetActive(_trendsPannel.GetNumTrends() > 0);
        if (trends.Count == 0)
            return;
        // Likes count up only once, and not again whenever the feed is rebuilt.
        if (!Data.IsBrandNew)
            ShowLikes(Data.likes);
        else if (Data.viewed)
            CountTo(Data.likes);
        else
        {
            ShowLikes(0);
            Tween.Value(this, () => shownLikes, CountTo, Data.likes, SecondsOfCounting).Eased(Ease.OutCubic);
        }
    }

    void CountTo(int likes)
    {
        ShowLikes(likes);
        if (Data.clipcaster == ClipcasterID.you)
            feed.UpdateLikes(likes);
    }

    void ShowLikes(int likes)
    {
        shownLikes = likes;
        int all = likes + (Data.player_like ? 1 : 0);
        _likesNumber?.Text = $"{LocaleManager.formatNumber(all)} {LocaleManager.getLiteral(all == 1 ? "_ui_sociva_one_like" : "_ui_sociva_likes")}";
    }

    void ShowHeart() => _imageButtonLike?.Glyph = Data.player_like ? MaterialIconKind.Heart : MaterialIconKind.HeartOutline;
}
