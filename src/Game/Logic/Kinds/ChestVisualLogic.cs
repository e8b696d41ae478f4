namespace Clipcaster.Game.Logic;

/// <summary>The graph of a chest. A save remembers whether it is open.</summary>
public sealed class ChestVisualLogic : VisualLogic
{
    const string IsOpen = "IsOpen";

    public event Action? OnChestOpen;
    public event Action? OnChestClose;

    public void Open()
    {
        SetLocalVariable(IsOpen, 1);
        OnChestOpen?.Invoke();
    }

    public void Close()
    {
        SetLocalVariable(IsOpen, 0);
        OnChestClose?.Invoke();
    }

    protected override void InitLogic() => defaultLocalVariables.TryAdd(IsOpen, 0);

    protected override void StartLogic(bool isNew) => (GetLocalVariable(IsOpen) == 0 ? OnChestClose : OnChestOpen)?.Invoke();
}
