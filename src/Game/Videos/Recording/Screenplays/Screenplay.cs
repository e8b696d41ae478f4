using Clipcaster.Engine.Interface;
using Clipcaster.Game.Channels;
using Clipcaster.Game.Characters;
using Clipcaster.Game.Items;
using Clipcaster.Game.Trends;

namespace Clipcaster.Game.Videos;

/// <summary>
/// The script of a kind of video or stream. It is known by its name. What each level asks, costs and is worth stands in
/// "Screenplays/Recordings.xml" and "Streams.xml".
/// </summary>
public sealed class Screenplay : DataAsset
{
    /// <summary>A stream takes its energy bit by bit; this much is needed to begin.</summary>
    const int StreamEnergy = 5;

    [Authored]
    public Sprite icon = null!;

    [Authored]
    public LocaleKey screenplayName = new();

    [Authored]
    public ScreenplayDiscoveryType discoveryType = ScreenplayDiscoveryType.NeedsLearning;

    [Authored]
    public List<ScreenplayLevel> levels = [];

    /// <summary>The trend that every video of this kind carries.</summary>
    [Authored, Provides]
    public TrendName trend;

    [Authored]
    public ChannelMode channelMode;

    [Authored]
    public ChannelType channelType;

    [Authored]
    public List<AudienceCalendar> audienceCalendarsBonus = [];

    /// <summary>In how many videos its items must have been before; below 0 there is no bound.</summary>
    [Authored]
    public int numItemUsesRequiredMin = -1;

    [Authored]
    public int numItemUsesRequiredMax = -1;

    /// <summary>The drone's module without which nobody makes it; 0 for none.</summary>
    [Authored]
    public DroneFeature droneFeature;

    /// <summary>The corner of the home that is the only place for it, if there is one.</summary>
    [Authored]
    ItemID? corner;

    /// <summary>What the player does between two cards.</summary>
    [Authored]
    public AnimationDefinition pose = new();

    /// <summary>What the player holds between two cards.</summary>
    [Authored]
    HooksDefinition props = new();

    /// <summary>How the drone frames it at first: degrees around the player, and from 0 for close to 1 for wide.</summary>
    [Authored]
    public float cameraAngle;

    [Authored]
    public float cameraZoom = 0.5f;

    /// <summary>Metres that the drone flies farther away than usual, so that the place is seen and not only the player.</summary>
    [Authored]
    public float cameraDistance;

    public bool HasDroneFeature => droneFeature == 0 || DataManager.get.drone.IsFeatureUnlocked(droneFeature);

    /// <summary>Whether the player has a place for it and the module that it needs.</summary>
    public bool CanBeMade => HasDroneFeature && (corner == null || DataManager.get.inventory.HasItem(corner, InventorySpace.HomeSpace));

    /// <summary>Whether the player is not too tired to begin it.</summary>
    public bool HasEnergy => DataManager.get.energy.HasEnergy(channelType == ChannelType.streemo ? StreamEnergy : CurrentLevel!.GetEnergyCost());

    ScreenplayDiscovery? Progress => DataManager.get.db.ScreenplayDiscovery.GetByID(Name);

    /// <summary>The level it is played at now: streams grow by practice, recordings with the deck.</summary>
    public ScreenplayLevel? CurrentLevel => channelType == ChannelType.streemo ? GetScreenplayLevel() : GetScreenplayLevelByCards();

    public static Screenplay? Load(string name) => GameHost.Current.Assets.Load<Screenplay>("Screenplays/" + name);

    /// <summary>Whether a video of this kind finds its largest audience at this time.</summary>
    public bool IsFavouredAt(GameDateTime time) => audienceCalendarsBonus.Exists(calendar => calendar.timeFrame.IsActiveIn(time));

    /// <summary>From now on the player may choose it.</summary>
    public void Discover() => DataManager.get.db.ScreenplayDiscovery.Discover(Name);

    /// <summary>Takes the last screenplay's props out of somebody's hands, and puts its own in.</summary>
    public void HandProps(CharacterBase body)
    {
        body.hooksManager.OrNull()?.DespawnHooks();
        props.SpawnHooks(body.hooksManager);
    }

    /// <summary>The level that the save remembers; the first one until it is discovered.</summary>
    public ScreenplayLevel? GetScreenplayLevel() => Progress is { } known ? levels.Find(level => level.level == known.level) : levels.FirstOrDefault();

    public ScreenplayLevel? GetScreenplayLevelByCards() =>
        LevelReachedWith(DataManager.get.db.ReactionUnlocked.GetAllUnlockedReactions(skipTalentReactions: true).Count);

    public ScreenplayLevel? GetScreenPlayLevelByEmojisAmount() => Progress is { } known ? LevelReachedWith(known.accum_score) : levels.FirstOrDefault();

    public ScreenplayLevel? GetNextScreenplayLevel(ScreenplayLevel current) => levels.Find(level => level.level == current.level + 1);

    /// <summary>How often its items must have been used, such as "2-4".</summary>
    public string GetRequiredItemUses() => string.Join('-', new[] { numItemUsesRequiredMin, numItemUsesRequiredMax }.Where(bound => bound >= 0));

    public bool ValidItemUses(int uses) => uses >= numItemUsesRequiredMin && (numItemUsesRequiredMax < 0 || uses <= numItemUsesRequiredMax);

    ScreenplayLevel? LevelReachedWith(int score) => levels.TakeWhile(level => level.numRequiredScore <= score).LastOrDefault() ?? levels.FirstOrDefault();
}
