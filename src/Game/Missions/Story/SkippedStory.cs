using Clipcaster.Game.Logic;

namespace Clipcaster.Game.Missions;

/// <summary>What a game begins with that leaves the story out, such as a visit or a test: all is open, and nobody calls.</summary>
public sealed class SkippedStory : DataAsset
{
    sealed class Wish
    {
        public bool Skips;
    }

    /// <summary>The variables that are set to 1.</summary>
    [Authored]
    public List<GlobalVars> gates { get; private set; } = [];

    /// <summary>The missions that other content waits for. They count as done.</summary>
    [Authored]
    List<MissionLogic> missions = [];

    /// <summary>Whether the new games of this host leave the story out.</summary>
    public static bool IsWanted
    {
        get => GameHost.Current.Get<Wish>().Skips;
        set => GameHost.Current.Get<Wish>().Skips = value;
    }

    public static SkippedStory Load() => GameHost.Current.Assets.Load<SkippedStory>(nameof(SkippedStory))!;

    public void ApplyTo(DAO db)
    {
        gates.ForEach(gate => db.Variable.Save(new Variable { id = gate, value = 1 }));
        foreach (var mission in missions)
            db.MissionState.Save(
                new MissionState
                {
                    mission_name = mission.Name,
                    complete = true,
                    successful = true,
                    mission_seen = true,
                }
            );
    }
}
