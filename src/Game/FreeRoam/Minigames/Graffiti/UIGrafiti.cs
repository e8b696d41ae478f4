using Clipcaster.Engine.Interface;
using Clipcaster.Game.Input;
using Clipcaster.Game.Ui;
using SkiaSharp;

namespace Clipcaster.Game.FreeRoam;

/// <summary>The colours to spray with, and how.</summary>
public sealed class UIGrafiti : UIScreen
{
    readonly List<Toggle> toggles = [];

    [Authored]
    Template grafitiTogglePrefab = null!;

    [Authored]
    ToggleGroup toggleContainer = null!;

    [Authored]
    UICommonShortcuts shortcuts = null!;

    /// <param name="choose">Gets the number of a colour that was clicked.</param>
    /// <param name="step">Gets -1 for the colour before, 1 for the next.</param>
    public void SetColors(IEnumerable<SKColor> colours, Action<int> choose, Action<int> step)
    {
        foreach (var colour in colours)
        {
            int index = toggles.Count;
            var toggle = grafitiTogglePrefab.Instantiate<Toggle>(toggleContainer.Object)!;
            toggle.Group = toggleContainer;
            toggle.Object.GetInChildren<Icon>()!.Colour = colour;
            toggle.OnChanged.AddListener(isOn =>
            {
                if (isOn)
                    choose(index);
            });
            toggles.Add(toggle);
        }
        var keys = InputManager.inputs.UI;
        shortcuts.ShowShortcut(keys.TapClick, "_ui_graffiti_spray", null);
        shortcuts.ShowShortcut(keys.LeftShoulder, "_ui_graffiti_previous", () => step(-1));
        shortcuts.ShowShortcut(keys.RightShoulder, "_ui_graffiti_next", () => step(1));
        shortcuts.ShowShortcut(keys.Cancel, "_ui_graffiti_done", () => GameStateManager.get.ChangeGameState(FreeRoamStates.Idle));
    }

    public void SetSelectedIndex(int index) => toggles[index].SetSilently(true);
}
