using Clipcaster.Engine.Graphs;
using Clipcaster.Game.Logic;

namespace Clipcaster.Game.Tests.Logic;

/// <summary>A step for the tests' graphs, which notes that it ran.</summary>
public sealed class Noting : ActionNode
{
    readonly InPort<object> what = new();

    sealed class Notes : List<string>;

    /// <summary>What was noted since this was last asked.</summary>
    public static string Taken()
    {
        var notes = GameHost.Current.Get<Notes>();
        string all = string.Join(' ', notes);
        notes.Clear();
        return all;
    }

    /// <summary>A game at home whose content knows this node.</summary>
    public static TestGame Start(string scene = "Scenes/Home_Basic", string? saves = null, string language = "en")
    {
        ContentTypes.Add(typeof(Noting).Assembly);
        return TestGame.Start(scene, saves, language);
    }

    public override void ExecuteAction() =>
        GameHost
            .Current.Get<Notes>()
            .Add(
                what.Value is var told && told is "fail"
                    ? throw new InvalidOperationException("on purpose")
                    : FormattableString.Invariant($"{told ?? "nothing"}")
            );
}
