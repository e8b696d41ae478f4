using Clipcaster.Game.FreeRoam;
using Clipcaster.Game.Input;
using Clipcaster.Game.Ui;

namespace Clipcaster.Game.Videos;

/// <summary>The screen of the drone's workshop, which shows one of its sections.</summary>
public class UIDronStore : UIScreen
{
    [Authored]
    Dictionary<EDroneStoreSection, UIDronStoreSection> _storeSections = [];

    [Authored]
    protected UICommonShortcuts shortcuts = null!;

    public void OpenStoreSection(EDroneStoreSection activeSection) => _storeSections[activeSection].Open(this);

    protected override void WhenStarted()
    {
        Init();
        if ((GameStateManager.get.currentState as GameStateUIGeneric)?.GetData<UIDronStoreData>() is { } data)
            OpenStoreSection(data.StoreSection);
    }

    protected virtual void Init() => shortcuts.ShowShortcut(InputManager.inputs.UI.CancelClick, "_ui_shortcuts_back", OnDoCancelAction);
}

public sealed class UIDronStoreData : UIGenericData
{
    public EDroneStoreSection StoreSection { get; set; } = EDroneStoreSection.Feature;

    public override void LoadGameData(DAO db) { }
}
