namespace Clipcaster.Game.Logic;

/// <summary>Runs a graph for its object and lets it hear its events. All who name the same graph share it.</summary>
public class VisualLogicListener : QuorelInitializer, IChecked
{
    [Authored]
    bool listenWhileDisabled;

    /// <summary>The objects that the graph knows by a key.</summary>
    [Authored]
    Dictionary<string, SceneObject> gameObjectsBinding = [];

    [Authored]
    public VisualLogic? logic { get; set; }

    public bool isInitialized { get; private set; }

    /// <summary>Puts another graph in place of this one, without running it.</summary>
    public void SetLogic(VisualLogic? graph)
    {
        logic?.StopListeningEvents();
        logic = graph;
        if (!IsActive)
            return;
        graph?.SetGameObject(Object);
        graph?.StartListeningEvents();
    }

    string? IChecked.FindProblem() =>
        (logic?.Nodes ?? [])
            .SelectMany(node => AuthoredFields.Of(node.GetType()).Values.Select(field => field.Get(node)).OfType<BoundKey>())
            .Select(key => KnownNames.Missing("bound object", key, gameObjectsBinding.Keys))
            .FirstOrDefault(problem => problem != null);

    protected override void InitImpl()
    {
        if (isInitialized)
            return;
        if (logic != null)
        {
            Log.Info($"Started Visual Logic={logic.Name}({Name})");
            logic.SetBindedGameObjects(gameObjectsBinding);
            logic.RunFor(Object);
        }
        OnInitComplete();
        isInitialized = true;
    }

    protected virtual void OnInitComplete() { }

    protected override void WhenEnabled() => logic?.StartListeningEvents();

    protected override void WhenDisabled()
    {
        if (isInitialized && !listenWhileDisabled)
            logic?.StopListeningEvents();
    }

    protected override void WhenDestroyed()
    {
        base.WhenDestroyed();
        logic?.StopListeningEvents();
    }
}
