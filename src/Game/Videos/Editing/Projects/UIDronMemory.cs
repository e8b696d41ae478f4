using Clipcaster.Engine.Input;
using Clipcaster.Engine.Interface;
using Clipcaster.Game.Input;
using Clipcaster.Game.Ui;

namespace Clipcaster.Game.Videos;

/// <summary>The drone's app on the phone: its projects, each shown by its first clip, and which modules it has.</summary>
public sealed class UIDronMemory : UIScreen
{
    readonly List<UICommonClip> cards = [];

    [Authored]
    SceneObject videoGrid = null!;

    [Authored]
    Template m_commonClip = null!,
        emptySlot = null!;

    [Authored]
    Label m_memoryUsajeText = null!;

    [Authored]
    UIDronMemoryAccesoriesPanel m_accesoriesPanel = null!;

    [Authored]
    UIEntryMenu menu = null!;

    [Authored]
    UICommonShortcuts m_shortcuts = null!;

    UIDronMemoryData data = null!;

    public void DeleteVideo(Video project)
    {
        int place = data.videos.IndexOf(project);
        data.AskToDelete(project, () => ShowProjects(focus: place));
    }

    protected override void WhenStarted()
    {
        data = UIDronMemoryData.Current;
        m_accesoriesPanel.Init(data);
        m_shortcuts.ShowShortcut(InputManager.inputs.UI.AlternateButton1, "_ui_dron_looks", () => GameStateManager.get.ChangeGameState(UIDron.Looks));
        m_shortcuts.ShowShortcut(InputManager.inputs.UI.Cancel, "_ui_shortcuts_back", () => menu.CloseOr(OnDoCancelAction));
        ShowProjects(focus: 0);
    }

    /// <summary>The hint for going back hears the key, since it closes the menu first.</summary>
    protected override void OnCancel(InputContext context) { }

    void ShowProjects(int focus)
    {
        foreach (var old in videoGrid.Children.ToArray())
            old.Destroy();
        cards.Clear();
        foreach (var project in data.videos)
        {
            var card = m_commonClip.Instantiate<UICommonClip>(videoGrid)!;
            card.Object.Name = $"Project{cards.Count + 1}";
            card.Object.Find("Name")!.Get<Label>()!.Text = project.ScreenplayTitle;
            project.LoadClips(DataManager.get.db);
            if (project.videoClips is [var first, ..])
                card.SetClip(first);
            card.Get<UIButtonBase>()!.onClick.AddListener(() => OpenMenu(card, project));
            cards.Add(card);
        }
        for (int slot = cards.Count; slot < DataManager.get.drone.DroneUnlockedMemory; slot++)
            emptySlot.Instantiate(videoGrid);
        m_memoryUsajeText.Text = UIDronMemoryData.MemoryText;
        SetFirstSelected(cards.ElementAtOrDefault(Math.Min(focus, cards.Count - 1))?.Object, forceSelection_keyboard: true);
    }

    void OpenMenu(UICommonClip card, Video project)
    {
        var actions = Get<ItemActionVideoClip>()!;
        actions.vid = project;
        menu.Open(this, actions, card.Object);
    }
}
