namespace Clipcaster.Game.World;

/// <summary>Names a walk point of the world.</summary>
public sealed class WalkPointName : SuperEnum, IChecked
{
    WalkPoint? realWalkpoint;

    public WalkPointName() { }

    public WalkPointName(string _val) => val = _val;

    /// <summary>The place that has the walk point.</summary>
    public SceneType WalkPointScene => ScenePaths.get?.Find(this)?.scene ?? SceneType.None;

    /// <summary>Whether it stands for a home. The player finds nobody there but those who live with them.</summary>
    public bool IsHome => ToString().Contains("home", StringComparison.OrdinalIgnoreCase);

    public static WalkPointName Parse(string text) => new(text);

    public string? FindProblem() => KnownNames.Missing("walk point", val, GameHost.Current.Assets.Load<ScenePaths>("ScenePaths")?.GetAllWalkPoints() ?? []);

    /// <summary>The walk point itself, if its place is loaded.</summary>
    public WalkPoint? FindWalkPoint() => realWalkpoint.OrNull() ?? (realWalkpoint = GameHost.Current.Scenes.FindObject(ToString())?.Get<WalkPoint>());
}
