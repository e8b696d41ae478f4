using Clipcaster.Engine.Interface;
using Clipcaster.Game.Input;
using Clipcaster.Game.Ui;

namespace Clipcaster.Game.Videos;

/// <summary>The projects in the drone's memory to choose one from, beside the details of the one in focus.</summary>
public sealed class UIDronMemorySelection : Component
{
    readonly List<UICommonProject> UIProjects = [];

    [Authored]
    SceneObject projectsParent = null!;

    [Authored]
    Template UIProjectPref = null!,
        UIProjectEmptyPref = null!;

    [Authored]
    UIProjectDetails infoBox = null!;

    [Authored]
    SceneObject noProjects = null!;

    [Authored]
    Label memoryTxt = null!;

    [Authored]
    UICommonShortcuts shortcuts = null!;

    /// <summary>Projects can be deleted once this is set.</summary>
    [Authored]
    GlobalVars unlockDeleteProjects = new();

    UIDronMemoryData data = null!;
    UICommonProject? focused;
    Action<SceneObject?> setFirstSelected = null!;
    Action<UICommonProject> openProject = null!;
    string confirmMessage = "";
    bool canDelete;

    /// <param name="confirmLabel">What the hint calls opening a project.</param>
    public void Setup(Action<SceneObject?> select, Action<UICommonProject> open, string confirmLabel, bool mayDelete)
    {
        (setFirstSelected, openProject, confirmMessage) = (select, open, confirmLabel);
        canDelete = mayDelete && unlockDeleteProjects.IsSet;
        data = UIDronMemoryData.Current;
        Object.SetActive(true);
        ShowProjects();
    }

    void ShowProjects()
    {
        foreach (var old in projectsParent.Children.ToArray())
            old.Destroy();
        UIProjects.Clear();
        foreach (var video in data.videos)
        {
            var entry = UIProjectPref.Instantiate<UICommonProject>(projectsParent)!;
            entry.Object.Name = $"Project{UIProjects.Count + 1}";
            entry.Init(video, FocusProject, OpenProject, canDelete ? DeleteProject : null);
            UIProjects.Add(entry);
        }
        for (int slot = data.videos.Count; slot < DataManager.get.drone.DroneUnlockedMemory; slot++)
            UIProjectEmptyPref.Instantiate(projectsParent);

        memoryTxt.Text = UIDronMemoryData.MemoryText;
        noProjects.SetActive(UIProjects.Count == 0);
        infoBox.Object.SetActive(UIProjects.Count > 0);
        ShowShortcuts();
        if (UIProjects.Count == 0)
            return;
        // Whoever comes here has mostly just filmed something, and two projects may have the same name.
        var newest = UIProjects.Index().MaxBy(entry => (entry.Item.Video.create_time, entry.Index)).Item;
        FocusProject(newest);
        setFirstSelected(newest.Object);
    }

    void ShowShortcuts()
    {
        var keys = InputManager.inputs.UI;
        shortcuts.ClearAll();
        if (UIProjects.Count == 0)
            return;
        if (canDelete)
            shortcuts.ShowShortcut(keys.AlternateButton2, "_ui_shortcuts_delete", () => DeleteProject(focused!));
        shortcuts.ShowShortcut(keys.ButtonsSubmit, confirmMessage, () => OpenProject(focused!));
    }

    void FocusProject(UICommonProject entry)
    {
        if (focused == entry)
            return;
        focused = entry;
        infoBox.Show(entry.Video);
    }

    /// <summary>The key reaches both the hint and the entry; the second of them finds the question open, or the screen gone.</summary>
    void OpenProject(UICommonProject entry)
    {
        if (this.Exists() && !UIManager.get.popups.IsAsking)
            openProject(entry);
    }

    void DeleteProject(UICommonProject entry) => data.AskToDelete(entry.Video, ShowProjects);
}
