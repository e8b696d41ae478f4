using Clipcaster.Game.Trends;
using Clipcaster.Game.Ui;
using Clipcaster.Game.Videos;
using Clipcaster.Game.World;

namespace Clipcaster.Game.Npcs;

/// <summary>
/// A friend writes to the player about a new video or photo, at most once a day: whose subject it is, or anybody they know
/// if it was a triumph or went wrong. Nobody writes the same again within two weeks.
/// Texts named "_letter_", with the friend's id and one of the occasions, say what they write.
/// </summary>
public sealed class FriendLetters : Component, IGameEventListener
{
    [Provides]
    static readonly GlobalVars lastDay = new("friend_letter_day");

    /// <summary>What the last letter was, until its writer has come back to it.</summary>
    const string LastLetter = "friend_letter";

    /// <summary>The first days are full of messages that explain the game.</summary>
    const int FirstDay = 5;

    const int DaysUntilTheSameAgain = 14;

    /// <summary>Scores of a video, of 10, from which it is a triumph and up to which it went wrong.</summary>
    const int Triumph = 7,
        Flop = 3;

    [Authored]
    VideoStatusChangedEvent videoPublished = null!;

    [Authored]
    SocivaPostPublishedEvent postPublished = null!;

    static DAO Db => DataManager.get.db;

    static int Today => (int)TimeManager.get.Time.realTimeValue;

    /// <summary>What somebody adds to their letter when the player first talks to them on the next day; none if they have not written.</summary>
    public static string? TakeUp(ClipcasterID speaker)
    {
        string letter = Db.VariableString.GetByID(LastLetter)?.value ?? "";
        if (!letter.StartsWith(LettersOf(speaker), StringComparison.Ordinal) || Db.Variable.GetByID(lastDay)?.value != Today - 1)
            return null;
        Db.VariableString.SetVariable(LastLetter, "");
        return LocaleManager.getLiteral(Wordings.Next(letter));
    }

    public void OnBroadcast(GameEventData data)
    {
        if (Today < FirstDay || Db.Variable.GetByID(lastDay)?.value == Today)
            return;
        if (data is VideoStatusChangedEventData { video: { } video })
            WriteAbout(video);
        else if (data is SocivaPostPublishedEventData { Post: { Author: ClipcasterID.you } photo })
            Write("photo", photo.Trends.Select(trend => Db.TrendData.GetByTrend(trend)?.character ?? ClipcasterID.None));
    }

    protected override void WhenEnabled()
    {
        videoPublished.AddListener(this);
        postPublished.AddListener(this);
    }

    protected override void WhenDisabled()
    {
        videoPublished.RemoveListener(this);
        postPublished.RemoveListener(this);
    }

    void WriteAbout(Video video)
    {
        if (video.score <= Flop)
            Write("flop", Everybody());
        else if (video.score < Triumph)
            Write("own", WhoKnowsAbout(video));
        else
            Write("triumph", Everybody(), WhoKnowsAbout(video));

        static IEnumerable<ClipcasterID> Everybody() => Db.Clipcaster.Fill().Select(person => (ClipcasterID)person.id);
    }

    /// <summary>Whoever posts about this kind of video, and of those who post about no kind, whoever posts about a place in it.</summary>
    static List<ClipcasterID> WhoKnowsAbout(Video video)
    {
        var kinds = Db.TrendData.All(row => row.type == TrendType.Screenplay);
        // The town as a whole is in every picture, and on no spot of the map.
        var places = video
            .LoadTrends(Db)
            .Select(row => Db.TrendData.GetByTrend(row.trend))
            .Where(row => row is { type: TrendType.Location, map_spot: not EMapSpot.None });
        return
        [
            .. kinds.Where(kind => kind.trend == video.GetScreenplay()?.trend).Select(kind => kind.glimmopost_author),
            .. places.Select(place => place!.glimmopost_author).Where(author => !kinds.Exists(kind => kind.glimmopost_author == author)),
        ];
    }

    /// <summary>One of those whom the player knows writes; the others get their turn before the same one does again.</summary>
    /// <param name="experts">Whoever of these writes does so about their own subject every other time.</param>
    void Write(string occasion, IEnumerable<ClipcasterID> possible, List<ClipcasterID>? experts = null)
    {
        var friends = possible.Where(person => IsFriend(person) && HasNewWords(KeyOf(person))).ToList();
        if (friends is [])
            return;
        var sender = Wordings.Next("letters", friends, person => person.ToString());
        if (experts?.Contains(sender) == true)
            occasion = Wordings.Next("letters_of_" + sender, [occasion, "own"], subject => subject);
        NotificationManager.get.AddMessage(sender, Wordings.Next(KeyOf(sender)));
        Db.Variable.SetVariable(lastDay, Today);
        Db.VariableString.SetVariable(LastLetter, KeyOf(sender));

        string KeyOf(ClipcasterID person) => $"{LettersOf(person)}{occasion}_";
    }

    static bool HasNewWords(string letters) =>
        Wordings.Of(letters).Exists(words => LocaleManager.HasText(words) && !(Wordings.DaysSince(letters, words[letters.Length..]) < DaysUntilTheSameAgain));

    static string LettersOf(ClipcasterID person) => $"_letter_{person}_";

    static bool IsFriend(ClipcasterID person) => Db.Clipcaster.GetByID(person)?.relation_level >= SocialRelationLevel.Acquaintance;
}
