using System.Globalization;
using Clipcaster.Game.Missions;
using Clipcaster.Game.Npcs;
using Clipcaster.Game.Videos;

namespace Clipcaster.Game.Ui;

/// <summary>
/// What a message is about. A <see cref="Notification"/> has only columns of text, so each kind of news writes them here
/// and reads them back here, and nowhere else.
/// </summary>
public interface INews
{
    Notification ToNotification();
}

/// <summary>The player's energy has grown for good, or a treat has cost them an exercise.</summary>
public readonly record struct EnergyNews(bool HasGrown, int Before, int After) : INews
{
    public static EnergyNews Grown(int before, int maximum) => new(true, before, maximum);

    public static EnergyNews ExerciseLost(int before) => new(false, before, before - 1);

    public static EnergyNews Of(Notification row) =>
        new(row.extra_data == bool.TrueString, NewsColumns.Number(row.param1) ?? 0, NewsColumns.Number(row.param2) ?? 0);

    public Notification ToNotification() =>
        new()
        {
            notification_queue = NotificationQueueType.EnergyModified,
            owner = ClipcasterID.you,
            extra_data = HasGrown.ToString(),
            param1 = NewsColumns.Text(Before),
            param2 = NewsColumns.Text(After),
        };
}

/// <summary>Somebody thinks better or worse of the player.</summary>
/// <param name="LevelBefore">The relation to the player before the change, like the points.</param>
public readonly record struct FriendshipNews(ClipcasterID Person, SocialRelationLevel LevelBefore, int PointsBefore, int Points, float Expiry) : INews
{
    public static FriendshipNews Of(Notification row) =>
        new(
            row.owner,
            Enum.TryParse(row.extra_data, out SocialRelationLevel level) ? level : SocialRelationLevel.Unknown,
            NewsColumns.Number(row.param1) ?? 0,
            NewsColumns.Number(row.param2) ?? 0,
            row.expiry_date
        );

    public Notification ToNotification() =>
        new()
        {
            notification_queue = NotificationQueueType.FriendRelationLevelChanged,
            owner = Person,
            extra_data = LevelBefore.ToString(),
            param1 = NewsColumns.Text(PointsBefore),
            param2 = NewsColumns.Text(Points),
            expiry_date = Expiry,
        };
}

/// <summary>A mission has begun or ended. Its row tells which time it was, since some come again.</summary>
public readonly record struct MissionNews(NotificationQueueType Queue, string Mission, int Row, float Expiry) : INews
{
    /// <summary>The row of the mission; null if the save has it no longer.</summary>
    public MissionState? State => DataManager.get.db.MissionState.GetByID(Row);

    public static MissionNews Of(Notification row) => new(row.notification_queue, row.extra_data, NewsColumns.Number(row.param1) ?? 0, row.expiry_date);

    public Notification ToNotification() =>
        new()
        {
            notification_queue = Queue,
            extra_data = Mission,
            param1 = NewsColumns.Text(Row),
            expiry_date = Expiry,
        };
}

/// <summary>A video has gone online, passed a number of views or ended.</summary>
public readonly record struct VideoNews(int Id, VideoPublishState State, int Views, float Expiry) : INews
{
    /// <summary>The video; null if the save has it no longer.</summary>
    public Video? Video => DataManager.get.db.Video.GetByID(Id);

    public static VideoNews Of(Notification row) =>
        new(
            NewsColumns.Number(row.extra_data) ?? 0,
            Enum.TryParse(row.param1, out VideoPublishState state) ? state : default,
            NewsColumns.Number(row.param2) ?? 0,
            row.expiry_date
        );

    public Notification ToNotification() =>
        new()
        {
            notification_queue = NotificationQueueType.VideoProgress,
            text = "_ui_common_viewers",
            extra_data = NewsColumns.Text(Id),
            param1 = State.ToString(),
            param2 = NewsColumns.Text(Views),
            expiry_date = Expiry,
        };
}

/// <summary>Why something did not work, or what has been done for the player. Both are told in the same place.</summary>
/// <param name="Several">The text that counts several notices of this kind, which are then told as one; empty where each is told by itself.</param>
/// <param name="Item">Whose picture stands beside the words in place of the drone's; empty for none.</param>
public readonly record struct ToastNews(string Text, bool IsNotice, string Several, float Expiry, string Item = "") : INews
{
    const string Notice = "notice";

    public static ToastNews Of(Notification row) => new(row.text, row.extra_data == Notice, row.param1, row.expiry_date, row.param2);

    /// <summary>Whether a message of any kind tells why something did not work.</summary>
    public static bool IsRefusal(Notification row) => row.notification_queue == NotificationQueueType.GameError && !Of(row).IsNotice;

    public Notification ToNotification() =>
        new()
        {
            notification_queue = NotificationQueueType.GameError,
            text = Text,
            extra_data = IsNotice ? Notice : "",
            param1 = Several,
            param2 = Item,
            expiry_date = Expiry,
        };
}

/// <summary>When the drone has to say something.</summary>
public enum DroneMoment
{
    /// <summary>Once nothing else is to be told.</summary>
    AnyTime,

    /// <summary>While the player is in the place that it is about; it goes first there, and is dropped elsewhere.</summary>
    InThisPlace,

    /// <summary>At once, since it answers what the player has just done.</summary>
    Now,
}

/// <summary>The drone remarks on something.</summary>
/// <param name="Place">Where the player was when it was thought of.</param>
/// <param name="Mark">The variable that keeps it from being said again; it is cleared when nobody has heard it.</param>
public readonly record struct DroneNews(string Text, DroneMoment Moment, string Place, string Mark, float Expiry) : INews
{
    /// <summary>Whether the player has left what it is about.</summary>
    public bool IsTooLate => Moment != DroneMoment.AnyTime && Place != Here;

    /// <summary>The name of the place in which the player is.</summary>
    public static string Here => World.SceneManager.get.currentScene.ToString();

    public static DroneNews? Of(Notification row) =>
        row.notification_queue == NotificationQueueType.DroneTalk
            ? new(row.text, Enum.TryParse(row.extra_data, out DroneMoment moment) ? moment : default, row.param1, row.param2, row.expiry_date)
            : null;

    public Notification ToNotification() =>
        new()
        {
            notification_queue = NotificationQueueType.DroneTalk,
            text = Text,
            extra_data = Moment.ToString(),
            param1 = Place,
            param2 = Mark,
            expiry_date = Expiry,
        };
}

/// <summary>Somebody writes to the player.</summary>
/// <param name="Text">A key, or words as they are. Up to three others, which may be either too, fill its places.</param>
public readonly record struct MessageNews(ClipcasterID Sender, string Text, IReadOnlyList<string> Parameters, float Expiry) : INews
{
    /// <summary>What they write, in the language the player has now.</summary>
    public string Words => LocaleManager.getLiteral(Text, [.. Parameters.Select(label => LocaleManager.getLiteral(label))]);

    public static MessageNews Of(Notification row) => new(row.owner, row.text, [row.param1, row.param2, row.extra_data], row.expiry_date);

    public Notification ToNotification() =>
        new()
        {
            notification_queue = NotificationQueueType.NotificationHUD,
            owner = Sender,
            text = Text,
            param1 = Parameters.ElementAtOrDefault(0) ?? "",
            param2 = Parameters.ElementAtOrDefault(1) ?? "",
            extra_data = Parameters.ElementAtOrDefault(2) ?? "",
            expiry_date = Expiry,
        };
}

/// <summary>The player can do something new, which a mark on the HUD shows.</summary>
/// <param name="Highlight">One of the keys in <see cref="HighlightData"/>.</param>
public readonly record struct FeatureNews(string Highlight, float Expiry) : INews
{
    public static FeatureNews Of(Notification row) => new(row.text, row.expiry_date);

    public Notification ToNotification() =>
        new()
        {
            notification_queue = NotificationQueueType.FeatureUnlocked,
            text = Highlight,
            expiry_date = Expiry,
        };
}

/// <summary>The player has got a reaction card.</summary>
public readonly record struct CardNews(string Card) : INews
{
    public static CardNews Of(Notification row) => new(row.extra_data);

    public Notification ToNotification() => new() { notification_queue = NotificationQueueType.ReactionObtained, extra_data = Card };
}

/// <summary>The player has learnt a screenplay.</summary>
public readonly record struct ScreenplayNews(string Screenplay) : INews
{
    public static ScreenplayNews Of(Notification row) => new(row.extra_data);

    public Notification ToNotification() => new() { notification_queue = NotificationQueueType.ScreenplayObtained, extra_data = Screenplay };
}

/// <summary>Something new in an app of the phone, which its tile counts.</summary>
public readonly record struct AppNews(StateName App, float Expiry) : INews
{
    public static AppNews Of(Notification row) => new(row.param1, row.expiry_date);

    /// <summary>Tells whether a badge belongs to this app.</summary>
    public static Func<Notification, bool> IsFor(string app) => badge => badge.param1 == app;

    public Notification ToNotification() =>
        new()
        {
            notification_queue = NotificationQueueType.NotificationApp,
            param1 = App,
            expiry_date = Expiry,
        };
}

/// <summary>How numbers stand in the columns of a message.</summary>
static class NewsColumns
{
    public static string Text(int number) => number.ToString(CultureInfo.InvariantCulture);

    /// <summary>Null for a text that is no number, as in a damaged row.</summary>
    public static int? Number(string text) => int.TryParse(text, CultureInfo.InvariantCulture, out int number) ? number : null;
}
