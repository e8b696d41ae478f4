using Clipcaster.Engine.Input;
using Clipcaster.Game.DevTools;
using Clipcaster.Game.Input;

namespace Clipcaster.Game.Core;

/// <summary>The title: the first press leads to the main menu.</summary>
public sealed class Splashscreen : Component
{
    // The InputManager is not up yet, so the title has input actions of its own.
    Inputs? inputs;
    bool IsLoading;
    bool speaksOfPad;

    /// <summary>The line that says which key to press.</summary>
    [Authored]
    LocaleTextReplacer prompt = null!;

    [Authored]
    LocaleKey withMouse = new(),
        withPad = new();

    /// <summary>Whether to show the time of a frame from the title on.</summary>
    [Authored]
    bool showFPS;

    protected override void WhenCreated()
    {
        if (showFPS)
            DevOverlay.Show<FPSDisplay>(true);
    }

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

    protected override void WhenStarted() => Run(ReadAhead());

    protected override void EachFrame()
    {
        var devices = Host.Get<InputSystem>();
        // The prompt names the gamepad if one is connected and no other device has been used.
        bool hasPad = devices is { Gamepad: not null, LastUsed: null or Gamepad };
        if (hasPad != speaksOfPad)
            prompt.SetLocale(((speaksOfPad = hasPad) ? withPad : withMouse).key);
        if (devices.Gamepad is { AnyButtonPressed: true })
            GoOn();
    }

    /// <summary>Reads what the menu needs while the player looks at the title.</summary>
    IEnumerator<Wait?> ReadAhead()
    {
        yield return Yielder.EndOfFrame;
        _ = UILoading.Get;
        yield return null;
        // A warm-up: below an inactive object the managers never wake, and building them again for the game is many times faster.
        var aside = new SceneObject("Aside");
        aside.SetActive(false);
        foreach (var manager in Host.Assets.Load<Template>("QuorelController")?.Instantiate<QuorelController>(aside)?.Managers ?? [])
        {
            manager.Instantiate(aside);
            yield return null;
        }
        aside.Destroy();
        Host.Assets.Load<SceneAsset>(Loader.KEY_MENU_SCENE);
        yield return null;
        DAOLoader.CreateNewDB();
    }

    void MoveToMainMenu(InputContext context)
    {
        if (context.IsPressed)
            GoOn();
    }

    void GoOn()
    {
        if (IsLoading)
            return;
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
