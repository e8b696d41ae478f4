using Clipcaster.Engine.Interface;
using Clipcaster.Game.Input;
using Clipcaster.Game.Ui;

namespace Clipcaster.Game.Career;

/// <summary>The video terminal: the crew, what each is working on, and a button to ask for more.</summary>
public sealed class UINetworkCreators : UIScreen
{
    [Authored]
    Template _prefabBox = null!;

    [Authored]
    SceneObject _anchorBoxes = null!;

    /// <summary>Tells how to get a crew, and how to get a larger one.</summary>
    [Authored]
    SceneObject _nobody = null!;

    [Authored]
    Label _textBrought = null!;

    [Authored]
    UICommonShortcuts _shortcuts = null!;

    static NetworkManager Network => DataManager.get.network;

    protected override void WhenStarted()
    {
        _shortcuts.ShowShortcut(InputManager.inputs.UI.CancelClick, "_ui_shortcuts_back", OnDoCancelAction);
        var crew = Network.GetAllCollaborators();
        _nobody.SetActive(crew.Count < Network.DesksToHave);
        _anchorBoxes.SetActive(crew.Count > 0);
        if (crew.Count > 0)
            _nobody.GetInChildren<LocaleTextReplacer>(includeInactive: true)!.SetLocale("_crew_more");
        if (NetworkManager.CrewFollowers > 0)
            _textBrought.Text = LocaleManager.getLiteral("_crew_brought", LocaleManager.formatNumber(NetworkManager.CrewFollowers));
        foreach (var person in crew)
        {
            var box = _prefabBox.Instantiate<UINetworkCreatorsBox>(_anchorBoxes)!;
            box.Initialize(person, () => UpdateShortcuts(box), () => MakeVideo(box));
            if (person == crew[0])
                SetFirstSelected(box.Object, forceSelection_keyboard: true);
        }
    }

    void UpdateShortcuts(UINetworkCreatorsBox box)
    {
        _shortcuts.HideShortcut(InputManager.inputs.UI.Submit);
        if (Network.GetAvailableVideos(box.Person) > 0)
            _shortcuts.ShowSubmitHint("_crew_ask", () => MakeVideo(box));
    }

    void MakeVideo(UINetworkCreatorsBox box)
    {
        if (!Network.MakeVideo(box.Person))
            NotificationManager.get.AddError("_crew_hands_full");
        box.Refresh();
        UpdateShortcuts(box);
    }
}
