using Clipcaster.Engine.Graphs;
using Clipcaster.Engine.Interface;
using Clipcaster.Game.Dialogues;
using Clipcaster.Game.Items;
using Clipcaster.Game.Logic;
using Clipcaster.Game.Npcs;
using Clipcaster.Game.Trends;
using Clipcaster.Game.Videos;
using Clipcaster.Game.World;

namespace Clipcaster.Game.Missions;

/// <summary>The drone says a sentence at the edge of the picture, as soon as there is room. Neither player nor graph waits for it.</summary>
public sealed class DroneHintAction : ActionNode
{
    [Authored]
    LocaleKey text = new();

    /// <summary>What it says to players with a gamepad, where <see cref="text"/> is about keys and mouse.</summary>
    [Authored]
    LocaleKey? withPad;

    /// <summary>For a hint about the open screen: where on it nothing is hidden.</summary>
    [Authored]
    Anchor? place;

    public override void ExecuteAction()
    {
        var mission = Graph as MissionLogic;
        var (count, day) = (mission?.value, Today);
        UITalkingPopup.Show(
            new()
            {
                speaker = ClipcasterID.Drone,
                lines = [text],
                withPad = withPad,
                place = place,
                // A quick player is not told to do what they have just done, nor what was news yesterday.
                IsStale = () => mission?.value != count || Today != day,
            },
            null
        );
    }
}

/// <summary>Whether the player is in one of some places.</summary>
public sealed class InPlaceCondition : TrueFalseCondition
{
    [Authored]
    List<SceneType> place = [];

    protected override bool IsTrue => place.Contains(SceneManager.get.currentScene);
}

/// <summary>Whether a video is of a screenplay and shows a trend and a thing, as far as they are named. Without a video, whether any of the player's is.</summary>
public sealed class VideoCondition : TrueFalseCondition
{
    readonly InPort<Video> video = new();

    [Authored]
    Screenplay? screenplay;

    [Authored]
    TrendName trend;

    [Authored]
    ItemID? item;

    /// <summary>Counts published videos only.</summary>
    [Authored]
    bool published;

    protected override bool IsTrue => video.IsWritten ? Fits(video.Value) : Data.db.Video.First(Fits) != null;

    bool Fits(Video? candidate) =>
        candidate != null
        && (!published || candidate.state is VideoPublishState.Published or VideoPublishState.Ended or VideoPublishState.CopyrightTakedown)
        && (screenplay == null || candidate.screenplay == screenplay.Name)
        && (trend == TrendName.None || Data.db.VideoTrend.First(row => row.id_video == candidate.id && row.trend == trend) != null)
        && (item is null || Data.db.VideoItem.First(row => row.id_video == candidate.id && row.id_item == item.ToString()) != null);
}

/// <summary>Whether a post is the player's own and shows a trend.</summary>
public sealed class OwnPhotoCondition : TrueFalseCondition
{
    readonly InPort<SocivaPost> post = new();

    [Authored]
    TrendName trend;

    protected override bool IsTrue => post.Value is { Author: ClipcasterID.you } photo && photo.Trends.Contains(trend);
}

/// <summary>Whether an item is a piece of furniture of a kind.</summary>
public sealed class FurnitureCondition : TrueFalseCondition
{
    readonly InPort<ItemData> item = new();

    [Authored]
    FurnitureItemType kind;

    protected override bool IsTrue => item.Value?.sub_type == kind;
}

/// <summary>Whether the player has ever read a book or a note.</summary>
public sealed class ItemReadCondition : TrueFalseCondition
{
    [Authored]
    ItemID item = new();

    protected override bool IsTrue => Data.db.ReadItems.IsRead(item);
}

/// <summary>Whether the bag holds food with a trend. So one asks for a dish, since each that is cooked has an id of its own.</summary>
public sealed class CarriesFoodCondition : TrueFalseCondition
{
    [Authored]
    TrendName trend;

    /// <summary>The dish with the trend that came into the bag last.</summary>
    [Output]
    ItemID? item =>
        Data.inventory.GetInventoryByType(InventorySpace.Bag, InventoryItemType.Food).FindLast(row => row.LoadItem()?.Trends.Contains(trend) == true)
            is { } food
            ? new ItemID(food.id_item)
            : null;

    protected override bool IsTrue => item is not null;
}

/// <summary>Has one of the town's people stand where the graph's object puts somebody.</summary>
public sealed class SeatGuestAction : ActionNode
{
    [Authored]
    ClipcasterID guest;

    public override void ExecuteAction()
    {
        if ((Graph as GameLogic)?.currentGameObject.OrNull()?.Get<NPCSpawner>() is { } seat && seat.GetNPCSpawnedCharacterBase() != Body)
            seat.Respawn(guest);
    }

    Characters.CharacterBase? Body => NPCManager.get.GetStoryNPCByID(guest)?.CharBase;
}
