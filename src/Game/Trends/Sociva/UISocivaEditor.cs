using Clipcaster.Engine.Interface;
using Clipcaster.Game.Career;
using Clipcaster.Game.Channels;
using Clipcaster.Game.FreeRoam;
using Clipcaster.Game.Input;
using Clipcaster.Game.Npcs;
using Clipcaster.Game.Ui;

namespace Clipcaster.Game.Trends;

/// <summary>
/// Shows the photo just taken; the player writes a line under it and publishes it, or throws it away.
/// What friends in it think of that stands in tables/SocialInteractions.tsv.
/// </summary>
public sealed class UISocivaEditor : UIScreen
{
    const int MostTrends = 11;

    /// <summary>Real seconds after which the keys are offered even if something else keeps the focus.</summary>
    const float FocusTakes = 1;

    [Authored]
    UISocivaData _socialData = null!;

    [Authored]
    Picture _postImage = null!;

    [Authored]
    Label photoDate = null!;

    [Authored]
    UICommonTrendingPanel trendPanel = null!;

    /// <summary>The field for the text, which appears after the player has had a look at the photo.</summary>
    [Authored]
    TextField _inputField = null!;

    [Authored]
    float secondsOfPhotoAlone = 1;

    [Authored]
    UICommonShortcuts _shortcuts = null!,
        publishShortcut = null!;

    /// <summary>The post, which can be taken once.</summary>
    SocivaPostDB? TakePost()
    {
        if (_socialData.SelectedPost is not { } post)
            return null;
        _socialData.SelectedPost = null;
        return post;
    }

    /// <summary>Publishes the post and shows it in the app.</summary>
    public void SaveEdition()
    {
        _inputField.EndEdit();
        if (TakePost() is not { } post)
            return;
        var game = DataManager.get;
        var trends = game.db.SocivaTrend.GetTrends(post.id);
        foreach (var trend in trends.Select(game.db.TrendData.GetByTrend).OfType<TrendData>())
            CountPhotoOf(trend, post);
        post.text = string.IsNullOrWhiteSpace(_inputField.Text) ? "" : _inputField.Text;
        SocivaPostDBDAO.GeneratePostLikes(post);
        game.PostPublishedEvent.Broadcast(
            new SocivaPostPublishedEventData(
                new SocivaPost
                {
                    Author = ClipcasterID.you,
                    Trends = trends,
                    Likes = post.likes,
                },
                post
            )
        );
        SocivaPostDBDAO.MarkUsedTrendToday(post);
        game.subs.RegisterAction(EngagementAction.GlimmoPost, trends.Contains(TrendName.GalaxyDisco) ? game.db.Badges.GetBadgeValue(BadgeType.PartyGuy, 1) : 1);
        game.db.SocivaPostDB.RemoveLeftOverPost();
        // A mission that waited for this photo may have begun a talk.
        if (UIManager.get.currentScreen == this)
            GameStateManager.get.ChangeGameState(SocivaStates.App);
    }

    /// <summary>Throws the photo away.</summary>
    public void OnCancel()
    {
        // Escape only gives up the text.
        if (_inputField.IsEditing || TakePost() is not { } post)
            return;
        InputManager.get.SpendPress();
        DataManager.get.db.SocivaPostDB.Remove(post);
        GameStateManager.get.ChangeGameState(FreeRoamStates.Idle);
    }

    protected override void WhenStarted()
    {
        var post = _socialData.SelectedPost!;
        post.LoadPostImage(photo => _postImage.Sprite = photo);
        photoDate.Text = new GameDateTime(post.publish_date).GetShortDateString();
        trendPanel.AddTrends(DataManager.get.db.SocivaTrend.GetTrends(post.id), limit: MostTrends);
        CallLater(secondsOfPhotoAlone, LoadPanelDescription);
    }

    void LoadPanelDescription()
    {
        _inputField.Hint = LocaleManager.getLiteral("_ui_sociva_description");
        _inputField.Object.SetActive(true);
        SetFirstSelected(_inputField.Object, forceSelection_keyboard: true);
        Run(OfferKeys());
    }

    /// <summary>Only once the field has the focus, or for a moment the hint would name a letter that the field then takes.</summary>
    IEnumerator<Wait?> OfferKeys()
    {
        double since = Host.Clock.RealTime;
        while (UIManager.get.eventSystem?.Selected != _inputField.Object && Host.Clock.RealTime - since < FocusTakes)
            yield return null;
        _shortcuts.ShowShortcut(InputManager.inputs.UI.Cancel, "_ui_shortcuts_cancel", OnCancel);
        publishShortcut.ShowShortcut(InputManager.inputs.UI.AlternateButton1, "_ui_shortcuts_publish", SaveEdition);
    }

    /// <summary>The album may keep the picture, today's videos get the trend, and whoever is in it is pleased.</summary>
    static void CountPhotoOf(TrendData trend, SocivaPostDB post)
    {
        var game = DataManager.get;
        trend.UsedTrendPhoto(SocivaPostDB.ImageFolder, post.ImageId);
        if (trend.capturable)
            game.trends.AddDailyTrend(trend.trend);
        if (trend.type == TrendType.People)
            game.db.Clipcaster.GetByID(trend.character)?.ApplySocialInteraction(SocialInteraction.TagOnShotlyn);
    }
}
