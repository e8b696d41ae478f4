using Clipcaster.Game.Logic;
using Clipcaster.Game.Trends;
using Clipcaster.Game.World;

namespace Clipcaster.Game.Npcs;

/// <summary>A happening: things and people that are added to a place while its conditions hold, such as a festival.</summary>
public sealed class HappnConfig : DataAsset
{
    /// <summary>What is added to the place.</summary>
    [Authored]
    Template? asset;

    /// <summary>Takes the place of the usual songs.</summary>
    [Authored]
    public NamedAudio? music { get; private set; }

    /// <summary>Runs while it is on, and prepares its day in the night before.</summary>
    [Authored]
    public VisualLogic? logic { get; private set; }

    /// <summary>Where it happens; without a place, wherever it is listed or shown.</summary>
    [Authored]
    public SceneType scene { get; private set; }

    /// <summary>All must behave as asked. They are given the time, the place and the happening.</summary>
    [Authored]
    public CustomCondition[] Filters { get; private set; } = [];

    /// <summary>It is over while this one is on.</summary>
    [Authored]
    HappnConfig? givesWayTo;

    /// <summary>The clock stands while it is on.</summary>
    [Authored]
    public bool stopTime { get; private set; }

    /// <summary>Seen and heard in its place instead of the day's weather. It harms no drone and changes nobody's routine.</summary>
    [Authored]
    public Weather? weather { get; private set; }

    /// <summary>Makes a trend popular from the morning of each day on which it happens.</summary>
    [Authored]
    public TrendQuality? trendQuality { get; private set; }

    /// <summary>What a copy has added to the place.</summary>
    public SceneObject? Instance { get; private set; }

    /// <summary>Adds a copy of a happening to the player's place, whatever its conditions say. One that fails is logged.</summary>
    public static void CreateHappn(HappnConfig happn) => GameHost.Current.Guard(() => HappnManager.get.Add((HappnConfig)happn.Copy()), happn);

    public bool IsValid(GameDateTime time, SceneType place)
    {
        if (scene != SceneType.None && scene != place)
            return false;
        if (givesWayTo?.IsValid(time, place) == true)
            return false;
        object[] context = [time, place, this];
        return Array.TrueForAll(Filters, condition => condition.IsValid(context) == condition.Valid);
    }

    /// <summary>Whether it is on at some hour of this day.</summary>
    public bool HappensOn(int day, SceneType place)
    {
        int hours = TimeManager.get.HoursPerDay;
        return Enumerable.Range(0, TimeManager.get.HourDayEnds).Any(hour => IsValid(new GameDateTime(day + (hour + 0.5) / hours), place));
    }

    /// <summary>Sets up the day on which it happens.</summary>
    internal void Prepare()
    {
        trendQuality?.ApplyQuality();
        logic?.InitHappnHandle();
    }

    internal void Begin()
    {
        Instance = asset?.Instantiate() ?? new SceneObject(Name);
        if (logic != null)
            Instance.Add(new VisualLogicListener { logic = logic });
        SoundManager.get.OrNull()?.UpdateMusicOfPlace();
    }

    protected override void WhenDestroyed()
    {
        Instance.OrNull()?.Destroy();
        SoundManager.get.OrNull()?.UpdateMusicOfPlace();
    }
}
