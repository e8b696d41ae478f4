using Clipcaster.Engine.Graphs;
using Clipcaster.Game.Npcs;
using Clipcaster.Game.Trends;
using Clipcaster.Game.World;

namespace Clipcaster.Game.Logic;

/// <summary>Shows the player that a trend can be caught here, now or in the next place.</summary>
public sealed class ActivateTrendAction : ActionNode
{
    [Authored]
    TrendName trend;

    [Authored]
    bool ShowOnNextScene;

    public override void ExecuteAction() => Data.trends.ShowTrendActivePoint(trend, ShowOnNextScene, false);
}

/// <summary>Holds a trend at a given popularity for some days.</summary>
public sealed class SetTrendQualityAction : ActionNode
{
    /// <summary>Replaces the trend that the request itself names, from now on.</summary>
    readonly InPort<TrendName> setTrend = new();

    [Authored]
    TrendQuality data = null!;

    public override void ExecuteAction()
    {
        if (setTrend.Value is not TrendName.None and var trend)
            data.trend = trend;
        data.ApplyQuality();
    }
}

/// <summary>Gives trends to a bound sight, one for each link.</summary>
public sealed class AddInterestObjectTrendsAction : ActionNode
{
    readonly InPort<TrendName> trends = new();

    [Authored]
    BoundKey gameObjectBindKey;

    public override void ExecuteAction() => Logic.GetBindedGameobject(gameObjectBindKey)?.Get<InterestObject>()?.AddTrends(trends.All);
}

/// <summary>A character posts. Without a sender it is one whom the player follows; who follows nobody hears nothing.</summary>
public sealed class PublishSocivaPostAction : ActionNode
{
    [Authored]
    ClipcasterID sender;

    [Authored]
    SocivaContent ContentType;

    [Authored]
    LocaleKey Text = new();

    [Authored]
    bool notifyHUD;

    [Authored]
    bool stay_on_top;

    public override void ExecuteAction()
    {
        var author = sender;
        if (author == ClipcasterID.None)
        {
            if (SocivaFollowerDAO.GetPlayerFollowings() is not { Count: > 0 } followed)
                return;
            author = Chance.Pick(followed).following;
        }
        string text = Wordings.Next(Text.key);
        var post = new SocivaPostDB
        {
            content_type = ContentType,
            publish_date = Now.Value,
            text = text,
            clipcaster = author,
            stay_on_top = stay_on_top,
            stay_on_top_clipcaster = author,
        }.With(Text.parameters);
        Data.db.SocivaPostDB.Add(post, []);
        SocivaPostDBDAO.NotifyPhone(post);
        if (notifyHUD)
            SocivaPostDBDAO.PublishNotificationHUD(author, text, Text.parameters ?? []);
    }

    protected override string? FindProblem() =>
        ContentType is SocivaContent.None or SocivaContent.Promotion
            ? $"ContentType cannot be {ContentType}: only shops promote, and show their goods"
            : Needs(Text.key != "", "its text");
}

/// <summary>Opens photo mode, with a character in the picture.</summary>
public sealed class TakePhotoAction : ActionNode
{
    readonly InPort<ClipcasterID> _clipcaster = new();

    [Authored]
    PhotoMode _mode = PhotoMode.ControlledCapture;

    public override void ExecuteAction() => GameStateTakePhoto.Open(_mode, _clipcaster.Value);
}
