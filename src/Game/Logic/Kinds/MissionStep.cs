using Clipcaster.Game.Dialogues;
using Clipcaster.Game.Items;
using Clipcaster.Game.Missions;
using Clipcaster.Game.Npcs;
using Clipcaster.Game.Videos;
using Clipcaster.Game.World;

namespace Clipcaster.Game.Logic;

/// <summary>One stage of a mission that has several: what the player is to do now, and where.</summary>
public sealed partial class MissionStep : IChecked
{
    /// <summary>By this the mission's nodes name it.</summary>
    [Authored]
    public string id { get; private set; } = "";

    /// <summary>It is filled like the mission's description.</summary>
    [Authored]
    public LocaleKey text { get; private set; } = new();

    /// <summary>Without one, the mission's own spot holds.</summary>
    [Authored]
    EMapSpot spot;

    /// <summary>Where the player is told to look for the person, unless that is at home.</summary>
    internal EMapSpot MeetingSpot => atHome || npc == ClipcasterID.None ? EMapSpot.None : spot;

    /// <summary>The step takes place at the player's home, wherever that is.</summary>
    [Authored]
    bool atHome;

    /// <summary>What it can be done with at home as well. Whoever is there, or nearer to it than to the spot, need not go anywhere else for it, nor out into the dark.</summary>
    [Authored]
    string? thingAtHome;

    public EMapSpot Spot => atHome || IsDoneAtHome ? DataManager.HomeIn(DataManager.get.saveGame.current_town) : spot;

    /// <summary>The name of the object there to which the arrow leads on, such as the spot to record at.</summary>
    [Authored]
    public string? thing
    {
        get => IsDoneAtHome ? thingAtHome : field;
        private set;
    }

    bool IsDoneAtHome =>
        thingAtHome != null
        && SceneManager.get.OrNull() is { } place
        && (place.InHome || (needsLight == true && !DataManager.get.drone.SeesOutdoors) || IsHomeNearer(MissionPlaces.QuarterOf(place.CurrentSpot)));

    /// <summary>Whether the thing is a corner that stands in the player's home already.</summary>
    public bool HasCorner => thing != null && DataManager.get.inventory.HasItem(new ItemID(thing), InventorySpace.HomeSpace);

    /// <summary>The state of the phone's app that it is about. The phone opens on it.</summary>
    [Authored]
    public StateName app { get; private set; }

    /// <summary>What the home is to get. The catalogue opens on it.</summary>
    [Authored]
    public FurnitureItemType furniture { get; private set; }

    /// <summary>Whom the player is to talk to.</summary>
    [Authored]
    public ClipcasterID npc { get; private set; }

    /// <summary>What the player calls them for now, where the name would give away who it is.</summary>
    [Authored]
    public LocaleKey? alias { get; private set; }

    /// <summary>What they say, as often as the player asks, until a <see cref="Missions.NextStepAction"/> in it ends the step.</summary>
    [Authored]
    public DialogueGraph? talk { get; private set; }

    /// <summary>What the player brings them, in the hand or in the bag.</summary>
    [Authored]
    public ItemID? item { get; private set; }

    /// <summary>What is to be filmed. It comes first among the screenplays on offer.</summary>
    [Authored]
    public Screenplay? screenplay { get; private set; }

    /// <summary>The player's drone films or photographs: not while it is broken, and in the open not at night, unless it sees in the dark.</summary>
    [Authored]
    public bool? needsLight { get; private set; }

    /// <summary>It does not count on the day of the step before it.</summary>
    [Authored]
    public bool onAnotherDay { get; private set; }

    /// <summary>At any other, there is nothing to be done.</summary>
    [Authored]
    public ShownHours? hours { get; private set; }

    /// <summary>On a day with any other, there is nothing to be done.</summary>
    [Authored]
    public Weather weather { get; private set; }

    /// <summary>Whether the person is to be met at the thing, as for a duel at the dance floor, and nowhere else.</summary>
    public bool IsMeeting => npc != ClipcasterID.None && thing != null;

    /// <summary>Whether the player is sent to this person, with this in hand: to hear them or, where a step has neither words nor a thing, to photograph them.</summary>
    public bool Expects(ClipcasterID who, ItemID? held) => npc == who && (talk != null || thing == null) && (held is null || held == item);

    bool IsHomeNearer(Town here) => here == DataManager.get.saveGame.current_town && here != MissionPlaces.QuarterOf(spot);

    string? IChecked.FindProblem() =>
        talk != null && npc == ClipcasterID.None ? "A step with a talk needs the npc who says it." : new ObjectName(thing).FindProblem();
}
