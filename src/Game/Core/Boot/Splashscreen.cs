using Clipcaster.Engine.Input;
using Clipcaster.Engine.Platform;
using Clipcaster.Engine.Scenes;
using Clipcaster.Game.Input;

namespace Clipcaster.Game.Core.Boot;

/// <summary>The title: the first press leads to the main menu.</summary>
public sealed class Splashscreen : Component
{
    // Nobody manages input yet, so the title brings a set of its own.
    Inputs? inputs;
    bool IsLoading;

    protected override void WhenEnabled()
    {
        inputs = new Inputs();
        inputs.UI.Enable();
        inputs.UI.Click.Started += MoveToMainMenu;
        inputs.UI.Submit.Started += MoveToMainMenu;
    }

    protected override void WhenDisabled()
    {
        Unregister();
        inputs?.Disable();
    }

    void MoveToMainMenu(InputContext context)
    {
        if (IsLoading || !context.IsPressed)
            return;
        Log.Info(SettingsManager.GameSettings.CurrentController.ToString());
        Unregister();
        IsLoading = true;
        Loader.LoadMainMenu();
    }

    void Unregister()
    {
        if (inputs == null)
            return;
        inputs.UI.Click.Started -= MoveToMainMenu;
        inputs.UI.Submit.Started -= MoveToMainMenu;
    }
}
