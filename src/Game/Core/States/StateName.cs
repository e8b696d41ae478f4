namespace Clipcaster.Game.Core;

/// <summary>Names a game state, so that the content check can follow it. The default names none.</summary>
public readonly record struct StateName : IChecked
{
    readonly string? name;

    public StateName(string? name) => this.name = name == "" ? null : name;

    public bool IsEmpty => name == null;

    public static implicit operator string(StateName state) => state.ToString();

    public static implicit operator StateName(string? name) => new(name);

    public static StateName Parse(string text) => new(text);

    public string? FindProblem() =>
        name == null || GameHost.Current.Assets.Has("GameStates/" + name) ? null : GameHost.Current.Assets.WhyMissing(name, typeof(GameStateBase));

    public override string ToString() => name ?? "";
}
