using System.Text.RegularExpressions;
using Clipcaster.Game.Items;
using Clipcaster.Game.Missions;
using Clipcaster.Game.Npcs;
using Clipcaster.Game.World;

namespace Clipcaster.Game.Logic;

/// <summary>A mission: a graph that counts towards a goal. It is known by its name; while it is open, a copy of it runs.</summary>
public partial class MissionLogic : VisualLogic, IChecksItsValues
{
    const string Goal = "goal";

    /// <summary>The count at which the mission is fulfilled.</summary>
    [Authored]
    int goal = 1;

    [Authored]
    bool canDecrease;

    [Authored]
    bool _completeAtEndProgress = true;

    /// <summary>The title.</summary>
    [Authored]
    public LocaleKey localeGoal = new();

    [Authored]
    public LocaleKey localeDescription = new();

    [Authored]
    public MissionType missionType;

    /// <summary>Where the mission takes place.</summary>
    [Authored]
    public EMapSpot worldMapSpot;

    /// <summary>Days in which it must be done; negative for no limit.</summary>
    [Authored]
    public float CompletionTime = -1;

    /// <summary>What the screens promise. Giving it is up to the graph.</summary>
    [Authored]
    public List<ItemID> ItemsReward = [];

    /// <summary>What the screens promise in money. Paying it is up to the graph.</summary>
    [Authored, NotNegative]
    int moneyReward;

    /// <summary>For a mission whose count tells its stage: what to do at 0, at 1 and so on. Their number is its goal then.</summary>
    [Authored]
    List<MissionStep> steps = [];

    public IReadOnlyList<MissionStep> Steps => steps;

    public virtual float PromisedMoney => moneyReward;

    public MissionStep? CurrentStep => steps.Count == 0 ? null : steps[Math.Clamp(value, 0, steps.Count - 1)];

    /// <summary>Where the player is to go now.</summary>
    public virtual EMapSpot CurrentSpot => CurrentStep is { Spot: not EMapSpot.None and var spot } ? spot : worldMapSpot;

    /// <summary>Whom the player is to find now.</summary>
    public virtual ClipcasterID CurrentPerson => CurrentStep?.npc ?? ClipcasterID.None;

    /// <summary>What the player is to bring them.</summary>
    public virtual ItemID? CurrentItem => CurrentStep?.item;

    /// <summary>Where only one can be pointed out, the highest is: the story before errands, and what the player follows before the rest.</summary>
    public int Urgency => (missionType == MissionType.Main ? 3 : 1) + (missionState is { tracking: true } ? 1 : 0);

    /// <summary>Whether its count means something to the player, as five shells do and the third of four steps does not.</summary>
    public bool IsCounted => steps.Count == 0 && GetGoal() > 1;

    /// <summary>Its row in the save, while it is open or after it was closed.</summary>
    public MissionState? missionState { get; set; }

    /// <summary>Whether it ended well.</summary>
    public bool completed { get; private set; }

    /// <summary>The share of the goal that is reached.</summary>
    public float progress { get; private set; }

    /// <summary>How far it has counted.</summary>
    public int value { get; private set; }

    bool IsExpired
    {
        get
        {
            float expiry =
                (missionState ?? DataManager.get.db.MissionState.First(row => row.mission_name == Name && !row.complete))?.date_expiry ?? CompletionTime;
            return expiry > 0 && LastMoment(expiry) < TimeManager.get.Time.Value;
        }
    }

    /// <summary>False once it has ended, since one event may reach the goal twice, and a step that waits may go on after the end.</summary>
    bool CanEnd => missionState is not { complete: true } && !IsExpired;

    /// <summary>Until when one that runs out then can still end well.</summary>
    public virtual float LastMoment(float expiry) => expiry;

    public virtual string GetTitle() => Text(localeGoal, GetParametersTitle());

    public string GetDescription() => Text(localeDescription, GetParametersDescription());

    /// <summary>
    /// What the player is to do now. A text marks with &lt;usual&gt; where and when somebody is to be found; on a day that
    /// is different, that is left out. What stands between &lt;lacking&gt; tags is for a home without the corner that the step needs.
    /// </summary>
    public virtual string GetNextStep()
    {
        string text = Text(CurrentStep?.text ?? localeDescription, GetParametersDescription());
        text = UsualPart().Replace(text, MissionPlaces.IsAsUsual(this) ? "$1" : "");
        return LackingPart().Replace(text, CurrentStep is { HasCorner: true } ? "" : "$1");
    }

    public virtual List<string>? GetParametersTitle() => null;

    public virtual List<string>? GetParametersDescription() => null;

    /// <summary>The count at which the mission is at this step; negative if it has no such step.</summary>
    public int FindStep(string id) => steps.FindIndex(step => step.id == id);

    public int GetGoal() => LogicNumbers.Whole(GetLocalVariable(Goal));

    /// <summary>The goal is not saved: the caller sets it again after a load.</summary>
    public void SetGoal(int goal) => localVariables[Goal] = goal;

    public void IncrementProgress() => SetProgress(value + 1);

    public void SetProgress(int _value)
    {
        Trace($"PROGRESS {_value}");
        if ((!canDecrease && _value <= value) || missionState is { complete: true })
            return;
        Count(_value);
        Trace(FormattableString.Invariant($"PROGRESS % {progress}"));
        if (missionState != null)
            (missionState.value, missionState.progress, missionState.date_last_update) = (value, progress, TimeManager.get.Time.Value);
        CompleteAtGoal();
        MissionManager.get.updatedMissionEvent.Broadcast(new MissionEventData { mission = this });
        BeginStep();
    }

    /// <summary>
    /// Takes up the count that its row holds, without completing anything. Call it once the kind has set its goal and
    /// before <see cref="VisualLogic.Run"/>, or half of a large goal would count as all of the usual one.
    /// </summary>
    public void RestoreProgress()
    {
        RestoreVariables();
        Count(missionState?.value ?? 0);
    }

    /// <summary>Ends it well, unless its time is up.</summary>
    public void Complete()
    {
        if (!CanEnd)
            return;
        Trace("COMPLETED");
        (progress, completed) = (1, true);
        MissionManager.get.FinishMission(this, success: true);
        WhenCompleted();
        GetNodes<EntryCompletedNode>().ForEach(node => node.Execute());
    }

    public void CompleteMissionWithoutSuccess()
    {
        if (CanEnd)
            MissionManager.get.FinishMission(this, success: false);
    }

    public override void Run(bool isNew)
    {
        base.Run(isNew);
        if (isNew && value == 0)
            BeginStep();
    }

    /// <summary>What a kind adds to a good end.</summary>
    protected virtual void WhenCompleted() { }

    protected override void InitLogic() => defaultLocalVariables.TryAdd(Goal, steps.Count > 0 ? steps.Count : goal);

    protected override void StartLogic(bool isNew)
    {
        completed = false;
        if (isNew)
            Count(0);
        else
            CompleteAtGoal();
    }

    [GeneratedRegex("<usual>(.*?)</usual>")]
    private static partial Regex UsualPart();

    [GeneratedRegex("<lacking>(.*?)</lacking>")]
    private static partial Regex LackingPart();

    static string Text(LocaleKey text, List<string>? parameters)
    {
        text.parameters = parameters ?? text.parameters;
        return text.locale;
    }

    void Count(int count) => (value, progress) = (count, GetGoal() < 1 ? 0 : (float)count / GetGoal());

    string? IChecksItsValues.FindProblem(object value) =>
        value is not MissionStep step ? null
        : step.id != "" && steps.Count(other => other.id == step.id) > 1 ? $"{Name} has two steps called '{step.id}'."
        : step.FindUntoldNeed(this);

    /// <summary>Tells of followers between which no channel can have them.</summary>
    /// <param name="most">0 for any number.</param>
    protected string? FindChannelProblem(int least, int most) =>
        most > 0 && least > most ? $"{Name} is for nobody: no channel has {least} followers or more, and {most} or fewer." : null;

    internal string? FindStepProblem(string id) =>
        FindStep(id) >= 0 ? null : $"{Name} has no step '{id}'.{ContentError.Suggest(id, steps.Select(step => step.id))}";

    void BeginStep()
    {
        if (missionState is not { complete: true } && CurrentStep is { } begun)
            GetNodes<EntryStepNode>().Find(node => node.step == begun.id)?.Execute();
    }

    void CompleteAtGoal()
    {
        if (progress >= 1 && _completeAtEndProgress)
            Complete();
    }
}
