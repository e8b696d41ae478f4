using Clipcaster.Engine.Graphs;
using Clipcaster.Game.Logic;

namespace Clipcaster.Game.Career;

public sealed class AddKarmaAction : ActionNode
{
    readonly InPort<int> amount = new();

    [Authored]
    KarmaType karmaType;

    public override void ExecuteAction()
    {
        if (karmaType == KarmaType.Greedy)
            Data.progress.AddKarmaGreedy(amount.Value);
        else
            Data.progress.AddKarmaSelfless(amount.Value);
    }
}

public sealed class DialogueActionResetKarma : ActionNode
{
    public override void ExecuteAction() => Data.progress.SetKarmaValue(0);
}

public sealed class DialogueActionResetSkills : ActionNode
{
    public override void ExecuteAction() => Data.progress.ResetSkills();
}

/// <summary>On which side the player has a rank, if on any.</summary>
public sealed class KarmaCondition : ConditionNode
{
    readonly SentencePort selfless = new(),
        greedy = new(),
        neither = new();

    [Output]
    int karma => (int)Data.progress.KarmaLevel;

    protected override SentencePort Choose() =>
        Data.progress.SelflessRank > 0 ? selfless
        : Data.progress.GreedyRank > 0 ? greedy
        : neither;
}
