namespace Clipcaster.Game.World;

/// <summary>Something in the world that reacts when the player comes near or uses it.</summary>
public abstract class Interactive : QuorelInitializer
{
    /// <summary>The conditions that must all hold for it to offer anything.</summary>
    [Authored]
    List<GlobalVarCondition> requirements = [];

    [Authored]
    CustomFilter filter = new();

    [Authored]
    AuthoredEvent onEnter = new();

    [Authored]
    AuthoredEvent onExit = new();

    [Authored]
    bool zone;

    /// <summary>
    /// A zone is entered by standing within its spot's reach, beside whatever thing is offered there, and left only by
    /// going away.
    /// </summary>
    public virtual bool IsZone => zone || WorksInAnyState;

    public EState State { get; private set; }

    /// <summary>The hours in which it offers anything, if it keeps hours.</summary>
    public ShownHours? Hours => filter.Filters.Select(condition => condition.Hours).FirstOrDefault(hours => hours != null);

    /// <summary>Whether it has something to offer now.</summary>
    public virtual bool CanEnter =>
        IsActive
        && requirements.TrueForAll(condition => condition.CheckConditionFlag())
        && (!filter.HasFilters || filter.IsValid(SceneManager.get.currentScene, Object, TimeManager.get.Time));

    /// <summary>Whether it is a zone that is entered outside free roam too.</summary>
    protected virtual bool WorksInAnyState => false;

    public void EnterAction()
    {
        if (State == EState.In || (!WorksInAnyState && !GameStateManager.get.IsInIdleState))
            return;
        State = EState.In;
        onEnter.Invoke();
        OnEnter();
    }

    public void ExitAction()
    {
        if (State == EState.Out)
            return;
        State = EState.Out;
        onExit.Invoke();
        OnExit();
    }

    protected override void InitImpl() { }

    protected virtual void OnEnter() { }

    protected virtual void OnExit() { }

    protected override void WhenDisabled() => ExitAction();

    /// <summary>Writes the variables that the requirements wait for to say that it was used, such as once a day.</summary>
    protected void MarkUsed()
    {
        foreach (var condition in requirements)
            if (condition.notEqual)
                condition.ChangeValue();
    }
}
