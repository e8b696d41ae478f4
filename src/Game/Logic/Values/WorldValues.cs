/*
 * Gives graphs the present state of the world: weather, scene, day, time, game state, an item
 * released around today and the drone's remark on a trend. The nodes work their values out at
 * every read and keep nothing themselves. Only the remark takes several steps: it finds a topic
 * for the trend, gathers the wordings for it and has Wordings pick one.
 */
using System.Globalization;
using Clipcaster.Engine.Graphs;
using Clipcaster.Game.Items;
using Clipcaster.Game.Trends;
using Clipcaster.Game.Videos;
using Clipcaster.Game.World;

namespace Clipcaster.Game.Logic;

public sealed class CurrentWeatherValueNode : BaseVariableNode
{
    [Output]
    Weather weather => Data.saveGame.weather;
}

public sealed class CurrentSceneValueNode : BaseVariableNode
{
    [Output]
    SceneType value => SceneManager.get.currentScene;
}

/// <summary>The first day is 0.</summary>
public sealed class CurrentDayValueNode : BaseVariableNode
{
    [Output]
    float day => Today;
}

public sealed class TimeValueNode : BaseVariableNode
{
    [Output]
    GameDateTime time => Now;

    /// <summary>The first year is 1.</summary>
    [Output]
    int year => Now.Year + 1;
}

public sealed class GameStatusNode : BaseVariableNode
{
    [Authored]
    GameStatus status;

    /// <summary>
    /// The time is its number in days, written with a decimal point whatever the culture, so 12.5
    /// gives "12.5". Without a current state the result is null.
    /// </summary>
    [Output]
    string? value =>
        status switch
        {
            GameStatus.CurrentScene => SceneManager.get.currentScene.ToString(),
            GameStatus.CurrentGameState => GameStateManager.get.currentState?.Name,
            GameStatus.CurrentTime => Now.Value.ToString(CultureInfo.InvariantCulture),
            _ => null,
        };
}

public sealed class GetGameStateValueText : BaseVariableNode
{
    [Authored]
    GameStateType gameStateType;

    [Output]
    string? value => (gameStateType == GameStateType.Current ? GameStateManager.get.currentState : GameStateManager.get.previousState)?.Name;
}

/// <summary>The first item of a type that is released around today.</summary>
public sealed class ReleaseItemTypeNode : BaseVariableNode
{
    [Authored]
    InventoryItemType itemType;

    [Authored]
    int prevDaysValidToRelease,
        nextDaysValidToRelease;

    [Output]
    ItemData? itemData => Data.db.ItemData.GetReleasedAround(itemType, Today, prevDaysValidToRelease, nextDaysValidToRelease);
}

/// <summary>What the drone has to say about the first trend of the day, if that is neither faint nor on everybody's lips.</summary>
public sealed class DroneDailyTrendMessageStringValueNode : BaseVariableNode
{
    [Output]
    string value
    {
        get
        {
            // Popularity from 3 to 5 passes, both ends included; 2 or 6 gives the empty text, as
            // does a day without trends.
            if (Data.trends.GetActiveTrends().FirstOrDefault() is not { } first || first.GetPopularity() is < 3 or > 5)
                return "";
            // For these types the sub type names the topic; for any other, the type itself does.
            bool hasSubTypes = first.type is TrendType.Item or TrendType.People or TrendType.Event or TrendType.Action or TrendType.ItemDescriptor;
            // The topic becomes part of a text key, so a Screenplay trend looks under
            // "_drone_trend_message_screenplay_".
            string topic = (hasSubTypes ? first.sub_type.ToString() : first.type.ToString()).ToLowerInvariant();
            // Whoever has just made such a video need not be told that a good one is missing.
            if (first.type == TrendType.Screenplay && Data.db.Video.All(video => video.IsOnline && video.publish_time > Now.Value - 5).Exists(IsAboutIt))
                topic = "ours";
            const string Texts = "_drone_trend_message_";
            // The wordings for any trend join those for the topic, so a topic without its own can
            // still get a remark. Keys without a text are dropped before the pick.
            var wordings = Wordings.Of($"{Texts}any_").Concat(Wordings.Of($"{Texts}{topic}_")).Where(LocaleManager.HasText).ToList();
            // The last argument cuts off the shared start, so "_drone_trend_message_any_1" becomes
            // "any_1".
            string key = Wordings.Next("drone_trend", wordings, wording => wording[Texts.Length..]);
            // Passes the trend as "{trend:...}", the same form that TextParameters gives it.
            return LocaleManager.getLiteral(key, $"{{trend:{first.trend}}}");

            // One matching trend row is enough. With the clock at 20.5, only online videos
            // published after 15.5 get as far as this check.
            bool IsAboutIt(Video video) => video.LoadTrends(Data.db).Any(row => row.trend == first.trend);
        }
    }
}
