using Clipcaster.Engine.Interface;
using Clipcaster.Game.Input;

namespace Clipcaster.Game.Videos;

/// <summary>The drone's own screen, in one of two forms: its name and skins, or its memory, from which a project goes to the editor.</summary>
public sealed class UIDron : UIDronStore
{
    public static readonly StateName Looks = new("GameStateUIDrone");

    [Authored]
    UIDronMemorySelection? UIMemory;

    [Authored]
    UIDronSectionSkin? UISkin;

    [Authored]
    TextField? dronName;

    /// <summary>Without a name the drone picks one itself.</summary>
    public void ChangeName(string newName)
    {
        DataManager.get.drone.DroneName = newName.Trim();
        dronName!.Text = DataManager.get.drone.DroneName;
    }

    public void RollName() => ChangeName("");

    void OpenChangeName()
    {
        dronName!.Select();
        // A pad can't type, but beside the field it can throw the dice.
        if (InputManager.get.ControllerActive)
            EventSystem.Current.Move(MoveDirection.Right);
        else
            dronName.StartEdit();
    }

    protected override void Init()
    {
        base.Init();
        if (dronName != null)
        {
            dronName.Text = DataManager.get.drone.DroneName;
            shortcuts.ShowShortcut(InputManager.inputs.UI.AlternateButton1, "_ui_dron_creation_name", OpenChangeName);
        }
        UISkin?.Open(this);
        UIMemory?.Setup(
            first => SetFirstSelected(first, forceSelection_keyboard: true),
            project => GameStateVideoEditor.Open(project.Video),
            EnergyDataManager.Offer("_ui_common_edit", GameStateManager.get.GetGameState<GameStateVideoEditor>(PublishingStates.Editor)!.EnergyCost),
            mayDelete: true
        );
    }
}
