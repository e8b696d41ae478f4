namespace Clipcaster.Game.Items;

/// <summary>Shows on a workbench in the home that something inside it is broken, as smoke does on the computer.</summary>
public sealed class WorkbenchPartParams : Component, IGameEventListener
{
    bool isInit;

    /// <summary>What the workbench holds.</summary>
    [Authored]
    InventorySpace _space;

    [Authored]
    SceneObject _goBrokenState = null!;

    [Authored]
    ItemEvent _stateItemEvent = null!;

    [Authored]
    ItemEvent _removedItemEvent = null!;

    /// <summary>Called for a workbench that stands in the home rather than in a shop or a preview.</summary>
    public void Install()
    {
        isInit = true;
        CheckBrokenState();
    }

    public void OnBroadcast(GameEventData data) => CheckBrokenState();

    protected override void WhenEnabled()
    {
        _stateItemEvent.AddListener(this);
        _removedItemEvent.AddListener(this);
        CheckBrokenState();
    }

    protected override void WhenDisabled()
    {
        _stateItemEvent.RemoveListener(this);
        _removedItemEvent.RemoveListener(this);
    }

    void CheckBrokenState() =>
        _goBrokenState.SetActive(isInit && DataManager.get.inventory.GetInventory(_space).Any(row => row.item_state == ItemState.Broken));
}
