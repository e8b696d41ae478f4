using Clipcaster.Engine.Interface;
using Clipcaster.Game.Input;
using Clipcaster.Game.Npcs;
using Clipcaster.Game.Ui;
using Clipcaster.Game.World;

namespace Clipcaster.Game.Trends;

/// <summary>The app: the player's profile and today's trends beside the feed.</summary>
public sealed class UISociva : UIScreen
{
    const int MostTrends = 10;

    readonly List<UISocivaPost> _instances = [];
    FrameTask? _routineLoadingPosts;

    /// <summary>The likes of all the player's posts but a brand-new one, whose likes are still being counted.</summary>
    int likes;

    [Authored]
    Picture _avatarImage = null!;

    [Authored]
    Label _avatarName = null!,
        _textFollowers = null!,
        _textFollowing = null!,
        _textLikes = null!,
        _textPublish = null!;

    [Authored]
    UICommonTrendingPanel _trendsPanel = null!;

    /// <summary>Explain the marks that the list shows.</summary>
    [Authored]
    SceneObject cameraLegend = null!,
        postLegend = null!;

    /// <summary>Stand in for an empty list.</summary>
    [Authored]
    SceneObject _textNoFavorites = null!,
        textNoPosts = null!,
        textNoTrends = null!;

    [Authored]
    Toggle allTab = null!,
        favouritesTab = null!;

    [Authored]
    ScrollView _scrollRect = null!;

    [Authored]
    Dictionary<SocivaContent, Template> postTemplates = [];

    [Authored]
    UICommonShortcuts _shortcutsPanel = null!;

    static UIActions Keys => InputManager.inputs.UI;

    /// <summary>Builds the feed anew.</summary>
    public void LoadSocivaPosts(bool onlyFavourites)
    {
        _routineLoadingPosts?.Stop();
        _instances.ForEach(post => post.Object.DestroyNow());
        _instances.Clear();
        OnPostFocus(null);
        var posts = DataManager.get.db.SocivaPostDB.GetFeed(onlyFavourites);
        _textNoFavorites.SetActive(posts.Count == 0 && onlyFavourites);
        textNoPosts.SetActive(posts.Count == 0 && !onlyFavourites);
        _scrollRect.Offset = default;
        _routineLoadingPosts = Run(FrameBudget.Spread(posts, AddPost, FrameBudget.OnScreen));
    }

    /// <summary>From all posts to the liked ones, and back.</summary>
    public void OnUpdateShownPosts() => (favouritesTab.IsOn ? allTab : favouritesTab).IsOn = true;

    public void UpdateLikes(int extra) => _textLikes.Text = LocaleManager.formatNumber(likes + extra);

    /// <summary>Offers what can be done with the post that the player is at.</summary>
    public void OnPostFocus(UISocivaPost? post)
    {
        _shortcutsPanel.HideShortcut(Keys.ButtonsSubmit);
        _shortcutsPanel.HideShortcut(Keys.AlternateButton1);
        if (post is { CanBeLiked: true })
            _shortcutsPanel.ShowShortcut(Keys.ButtonsSubmit, "_ui_sociva_like", () => OnFavorite(post));
        if (post is { CanBeAccepted: true })
            _shortcutsPanel.ShowShortcut(Keys.AlternateButton1, "_ui_sociva_accept_date", () => TeleportToPostScene(post));
    }

    public void OnFavorite(UISocivaPost post)
    {
        post.UpdateLike();
        if (favouritesTab.IsOn)
            LoadSocivaPosts(onlyFavourites: true);
    }

    /// <summary>Accepts an invitation.</summary>
    public static void TeleportToPostScene(UISocivaPost post)
    {
        if (!post.CanBeAccepted)
            return;
        var place = post.Data.Destination;
        DataManager.get.db.SocivaPostDB.Accept(post.Data);
        SceneManager.get.LoadScene(place);
    }

    protected override void WhenStarted()
    {
        var game = DataManager.get;
        var own = SocivaPostDBDAO.GetPlayerPosts();
        IconsManager.get.GetClipcasterIcon(ClipcasterID.you, _avatarImage);
        _avatarName.Text = game.db.Clipcaster.GetClipcasterName(ClipcasterID.you);
        _textFollowers.Text = LocaleManager.formatNumber(game.vidoraChannel.followers);
        _textFollowing.Text = LocaleManager.formatNumber(SocivaFollowerDAO.GetPlayerFollowings().Count);
        var past = game.db.SocivaPostDB.OfThePast;
        _textPublish.Text = LocaleManager.formatNumber(past.Posts + own.Count);
        likes = past.Likes + own.Where(post => !post.IsBrandNew).Sum(post => post.likes);
        UpdateLikes(0);
        _trendsPanel.AddActiveTrens(MostTrends);
        textNoTrends.SetActive(_trendsPanel.GetNumTrends() == 0);
        cameraLegend.SetActive(_trendsPanel.HasAnyTrendWithCapturableIcon());
        postLegend.SetActive(_trendsPanel.HasAnyTrendWithGlimmoIcon());

        _shortcutsPanel.ShowShortcut(Keys.AlternateButton2, "_ui_sociva_favourites", OnUpdateShownPosts);
        _shortcutsPanel.ShowShortcut(Keys.Cancel, "_ui_shortcuts_back", Close);
        LoadSocivaPosts(onlyFavourites: false);
    }

    void Close()
    {
        InputManager.get.SpendPress();
        OnDoCancelAction();
    }

    void AddPost(SocivaPostDB post)
    {
        var widget = postTemplates[post.content_type].Instantiate<UISocivaPost>(_scrollRect.Content!.Object)!;
        widget.Initialize(post, this);
        _instances.Add(widget);
        if (_instances.Count == 1)
            SetFirstSelected(widget.Object);
    }
}
