using Clipcaster.Engine.Interface;

namespace Clipcaster.Game.Ui;

/// <summary>Makes a window's tabs from their list when the window opens.</summary>
public sealed class UIWindowTabs : Component
{
    [Authored]
    UIWindowTabsData tabsData = null!;

    [Authored]
    Template tabPrefab = null!;

    [Authored]
    SceneObject tabsContainer = null!;

    /// <summary>Told the number of the tab the player chose.</summary>
    [Authored]
    public AuthoredEvent<int> OnTabChanged { get; set; } = new();

    protected override void WhenStarted()
    {
        for (int i = 0; i < tabsData.tabs.Count; i++)
        {
            int number = i;
            var tab = tabPrefab.Instantiate(tabsContainer);
            tab.SiblingIndex = i;
            tab.Get<UITabElement>()?.Init(tabsData.tabs[i]);
            if (tab.Get<Toggle>() is not { } toggle)
                continue;
            toggle.Group ??= tabsContainer.Get<ToggleGroup>();
            if (i == 0)
                toggle.SetSilently(true);
            toggle.OnChanged.AddListener(on =>
            {
                if (on)
                    OnTabChanged.Invoke(number);
            });
        }
    }
}
