namespace Clipcaster.Game.Ui;

/// <summary>Shows objects while a variable of the game has a value.</summary>
public sealed class UICommonVariableActivation : Component, IGameEventListener
{
    [Authored]
    GlobalVarCondition varCondition = new();

    [Authored]
    List<SceneObject> dependentGOs = [];

    public void CheckVar()
    {
        bool holds = varCondition.CheckConditionFlag();
        foreach (var item in dependentGOs)
            item.OrNull()?.SetActive(holds);
    }

    public void OnBroadcast(GameEventData data) => CheckVar();

    public string? GetObjectName() => Name;

    protected override void WhenEnabled()
    {
        DataManager.get.modifiedVariableEvent?.AddListener(this);
        CheckVar();
    }

    protected override void WhenDisabled() => DataManager.get.OrNull()?.modifiedVariableEvent?.RemoveListener(this);
}
