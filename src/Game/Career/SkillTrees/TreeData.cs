namespace Clipcaster.Game.Career;

/// <summary>A skill tree. What the player owns of it stands in the save's tables alone, so the asset holds no state.</summary>
public abstract class TreeData : DataAsset
{
    [Authored]
    LocaleKey title = new();

    /// <summary>Broadcast after each purchase.</summary>
    [Authored]
    GenericEvent onNodesChange = null!;

    [Authored]
    public List<NodeData> rootNodes { get; private set; } = [];

    public string Title => title.locale;

    /// <summary>Every node, each before those that follow from it.</summary>
    public IEnumerable<NodeData> Nodes => rootNodes.SelectMany(root => root.WithFollowers);

    /// <summary>Brings the bonuses in line with the save.</summary>
    public virtual void Init()
    {
        foreach (var node in Nodes)
            node.ApplyBonus();
    }

    public void UpdateNodes()
    {
        Init();
        onNodesChange.Broadcast();
    }

    protected override void WhenLoaded() => rootNodes.ForEach(root => root.Link(this, null));
}
