using System.Numerics;
using Clipcaster.Engine.Interface;
using Clipcaster.Game.Missions;
using Clipcaster.Game.Ui;

namespace Clipcaster.Game.FreeRoam;

/// <summary>The apps of the phone, in the order in which they hang below it. An app that the story names installs itself when the phone is opened.</summary>
public sealed class UIMobileMenuPanel : Component
{
    const float InstallingTakes = 1.6f;
    const int Columns = 4;
    const int UsualRows = 3;

    /// <summary>Tiles with the room beside and below them, where their names stand.</summary>
    static readonly (Vector2 Tile, Vector2 Spacing) usual = (new(68), new(20, 51)),
        narrow = (new(58), new(32, 38));

    /// <summary>Names the app in focus.</summary>
    [Authored]
    Label textTitle = null!;

    [Authored]
    Label textAbout = null!;

    /// <summary>Covers the apps while one is being installed.</summary>
    [Authored]
    SceneObject installPanel = null!;

    [Authored]
    Icon installIcon = null!;

    [Authored]
    Bar installBar = null!;

    List<UIMobileButton> apps = [];
    UIMobileButton? installing;
    UIMobileButton? focused;

    /// <param name="onSelect">Gets the state of the app that the player opens.</param>
    /// <param name="setFirst">Gets the app to focus.</param>
    public void Open(Action<string> onSelect, Action<SceneObject?> setFirst)
    {
        apps = Object.GetAllInChildren<UIMobileButton>(includeInactive: true);
        installPanel.SetActive(false);
        string pending = DataManager.get.db.VariableString.GetVariable(VariableStringDAO.currentInstallMobileAppVarName);
        foreach (var app in apps)
            if (app.Setup(onSelect, OnFocus, pending))
                installing = app;
        // What is new in an app that the phone lacks can't be looked up here, and would leave a dot on the HUD for good.
        NotificationManager.get.RemoveNotificationQueue(
            NotificationQueueType.NotificationApp,
            badge => !apps.Exists(app => (app.Object.ActiveSelf || app == installing) && app.Opens(AppNews.Of(badge).App)),
            removedCallback: false
        );
        Arrange();
        if (installing == null)
        {
            Focus();
            return;
        }
        OnFocus(installing);
        // Stored now, so that the app counts as installed even if the player puts the phone away at once.
        DataManager.get.db.VariableString.SetVariable(VariableStringDAO.currentInstallMobileAppVarName, "");
        installing.InstalledOK();
        Run(Install(installing));

        void Focus()
        {
            // After a change of device the player goes on where they were, and coming back from an app, on that app.
            string? last = GameStateManager.get.previousState?.Name;
            var present = apps.FindAll(app => app.Object.ActiveSelf);
            var first = focused.OrNull() ?? present.Find(app => app.Opens(last)) ?? present.Find(IsSought) ?? present.FirstOrDefault();
            if (first != null)
                OnFocus(first);
            if (EventSystem.Current.Selected != first?.Object)
                setFirst(first?.Object);
        }

        static bool IsSought(UIMobileButton app) =>
            MissionManager.get.Opened.Any(mission => mission.CurrentStep is { app.IsEmpty: false } step && app.Opens(step.app));

        IEnumerator<Wait?> Install(UIMobileButton app)
        {
            installPanel.SetActive(true);
            installIcon.Glyph = app.Glyph;
            for (float passed = 0; passed < InstallingTakes; passed += Host.Clock.Delta)
            {
                installBar.Value = passed / InstallingTakes;
                yield return null;
            }
            installPanel.SetActive(false);
            app.Appear();
            installing = null;
            setFirst(app.Object);
        }
    }

    /// <summary>Opens the app that is named below the others.</summary>
    public void OpenFocused()
    {
        if (installing == null)
            focused?.Select();
    }

    public void Close()
    {
        StopTasks();
        installing = null;
        foreach (var app in apps)
            app.Unsetup();
    }

    /// <summary>More apps than fill the usual rows are smaller and stand closer together.</summary>
    void Arrange()
    {
        int rows = (apps.Count(app => app.Object.ActiveSelf) + (installing != null ? 1 : 0) + Columns - 1) / Columns;
        if (Get<GridLayout>() is { } grid)
            (grid.CellSize, grid.Spacing) = rows > UsualRows ? narrow : usual;
    }

    void OnFocus(UIMobileButton app)
    {
        focused.OrNull()?.ShowFocus(false);
        focused = app;
        app.ShowFocus(true);
        textTitle.Text = LocaleManager.getLiteral(app.AppName);
        textAbout.Text = LocaleManager.getLiteral(app.AppName + "_about");
    }
}
