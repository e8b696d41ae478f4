using System.Globalization;
using Clipcaster.Game.Dialogues;
using Clipcaster.Game.House;
using Clipcaster.Game.Items;
using Clipcaster.Game.Logic;
using Clipcaster.Game.Trends;
using Clipcaster.Game.World;

namespace Clipcaster.Game.Npcs;

/// <summary>
/// Small talk: takes one of the topics within it that fit the day and the friendship. What is special about today comes
/// first, but not again for some weeks; after that, whatever was said longest ago.
/// The lines of each person stand in Npcs/Cast.
/// </summary>
public sealed class TopicsNode : DialogueNode
{
    const int DaysUntilItIsNewsAgain = 14;

    /// <summary>The player's videos and photos are a topic every day, and would leave no turn to the plain lines.</summary>
    const int DaysUntilVideosAreNewsAgain = 21;

    readonly SentencePort topics = new() { HoldsAlternatives = true };

    string Occasion => $"{Graph.Name}_{Index}";

    public override void Execute()
    {
        var speaker = Data.db.Clipcaster.GetByID(Run.Speaker);
        var fitting = topics.Targets.Cast<TopicNode>().Where(topic => topic.Fits(speaker)).ToList();
        if (fitting is [])
            return;
        int news = fitting.Max(NewsIn);
        var chosen = Wordings.Next(Occasion, fitting.FindAll(topic => NewsIn(topic) == news), NameOf);
        if (FriendLetters.TakeUp(Run.Speaker) is { } afterthought)
            Run.Say(Run.Speaker, afterthought, emotion: null, isQuestion: false, () => Logic.Enter(chosen));
        else
            Logic.Enter(chosen);
    }

    protected override string? FindProblem() =>
        Needs(topics is { IsWritten: true, Targets.Count: > 0 } && topics.Targets.All(target => target is TopicNode), "topics within it, and nothing else");

    /// <summary>How urgent a topic is; 0 while it was raised not long ago.</summary>
    int NewsIn(TopicNode topic) =>
        Wordings.DaysSince(Occasion, NameOf(topic)) < (topic.Urgency == 1 ? DaysUntilVideosAreNewsAgain : DaysUntilItIsNewsAgain) ? 0 : topic.Urgency;

    /// <summary>Its place among the topics: what is added at the end leaves the memory of older saves true.</summary>
    string NameOf(TopicNode topic) => topics.Targets.Index().First(entry => entry.Item == topic).Index.ToString(CultureInfo.InvariantCulture);
}

/// <summary>Something to talk about, with the conditions under which it fits. What stands within it is said.</summary>
public sealed class TopicNode : DialogueNode
{
    readonly SentencePort next = new();

    /// <summary>The weathers that the topic fits; any if none is named.</summary>
    [Authored]
    Weather weather;

    [Authored]
    TimeFrame? when;

    /// <summary>The mission of the story whose end people talk about.</summary>
    [Authored]
    AssetName<MissionLogic> after;

    /// <summary>The last day of the game on which it is news, counted from 1; 0 for no end.</summary>
    [Authored]
    int untilDay;

    /// <summary>How many must follow the player, which also means that there is a video to talk about.</summary>
    [Authored]
    int followers;

    /// <summary>On the birthday of the speaker, or of the player, whose date nobody knows on the first day.</summary>
    [Authored]
    bool birthday,
        playersBirthday;

    /// <summary>Only to a player who wears something of a costume, such as a sardine for a hat.</summary>
    [Authored]
    bool inCostume;

    /// <summary>Only to a player who wears something that they have bought today.</summary>
    [Authored]
    bool inNewClothes;

    /// <summary>On the day whose card has promised this, so that it comes true.</summary>
    [Authored]
    LocaleKey? foretold;

    /// <summary>Only to a player who has a thing of one of these kinds in the bag; any if none is named.</summary>
    [Authored]
    List<InventoryItemType> carrying = [];

    /// <summary>The least size of the player's home.</summary>
    [Authored]
    HouseLevel home;

    /// <summary>On the day on which the player has posted a photo, and on the next.</summary>
    [Authored]
    bool afterPhoto;

    /// <summary>On the day after the player's date with the speaker at this level.</summary>
    [Authored]
    SocialRelationLevel afterDate = SocialRelationLevel.Unknown;

    /// <summary>For a housemate in the shared home, where what they say about the town would be out of place.</summary>
    [Authored]
    bool atHome;

    /// <summary>The least and the most that the speaker thinks of the player.</summary>
    [Authored]
    SocialRelationLevel from = SocialRelationLevel.Unknown,
        upTo = SocialRelationLevel.Married;

    internal int Urgency =>
        birthday || playersBirthday || foretold != null || afterDate != SocialRelationLevel.Unknown ? 3
        : inNewClothes || inCostume || carrying.Count > 0 || weather != 0 ? 2
        : when != null || !after.IsEmpty || followers > 0 || afterPhoto || home != default ? 1
        : 0;

    public override void Execute() => ExecutePort(next);

    /// <param name="speaker">None for a passer-by.</param>
    internal bool Fits(ClipcasterRow? speaker)
    {
        var level = speaker?.relation_level ?? SocialRelationLevel.Unknown;
        return level >= from
            && level <= upTo
            && (weather == 0 || weather.HasFlag(WeatherManager.Overhead))
            && when?.IsActiveIn(Now) != false
            && (!playersBirthday || (Data.clipcaster.IsBirthDay && Now.Value >= 1))
            && (foretold == null || Wordings.IsOfToday(foretold.key))
            && (untilDay == 0 || Now.Value < untilDay)
            && (!inCostume || ClothingStyles.Worn().Any(garment => garment.HasTrend(TrendName.cosplay)))
            && (!inNewClothes || ClothingStyles.IsNewToday())
            && (carrying.Count == 0 || Data.db.Inventory.GetInventoryByType(InventorySpace.Bag, carrying).Count > 0)
            && Data.saveGame.house_level >= home
            && (followers == 0 || (Data.vidoraChannel.followers >= followers && Data.db.Video.Latest != null))
            && (
                !afterPhoto
                || SocivaPostDBDAO.GetPlayerPosts().Exists(post => post.content_type == SocivaContent.Selfie && post.publish_date >= MathF.Floor(Now.Value) - 1)
            )
            && (afterDate == SocialRelationLevel.Unknown || (speaker != null && HeartSceneGraph.WasYesterday(speaker.id, afterDate)))
            && (after.IsEmpty || Data.db.MissionState.GetLatest(after) is { complete: true })
            && (birthday ? speaker is { IsBirthDay: true } : atHome == (speaker is { living_with_player: true } && SceneManager.get.InHome));
    }
}
