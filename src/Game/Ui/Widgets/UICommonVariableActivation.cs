namespace Clipcaster.Game.Ui;

/// <summary>Shows objects while a variable of the game fulfils a condition, and looks again whenever any variable changes.</summary>
public sealed class UICommonVariableActivation : Component, IGameEventListener
{
    [Authored]
    GlobalVarCondition varCondition = null!;

    [Authored]
    List<SceneObject> dependentGOs = [];

    public void CheckVar()
    {
        bool holds = varCondition.CheckConditionFlag();
        foreach (var dependent in dependentGOs)
            dependent.OrNull()?.SetActive(holds);
    }

    public void OnBroadcast(GameEventData data) => CheckVar();

    protected override void WhenEnabled()
    {
        DataManager.get.modifiedVariableEvent.AddListener(this);
        CheckVar();
    }

    protected override void WhenDisabled() => DataManager.get.OrNull()?.modifiedVariableEvent.RemoveListener(this);
}
