using Clipcaster.Engine.Input;
using Clipcaster.Game.Trends;

namespace Clipcaster.Game.Tests;

public sealed partial class TestGame
{
    /// <summary>From free roam into photo mode, by its key.</summary>
    public UIPhoto RaiseCamera()
    {
        Press(Key.Q);
        return WaitForScreen<UIPhoto>();
    }

    /// <summary>From photo mode to the editor, until that takes a description.</summary>
    public void ReleaseShutter()
    {
        Click("Take photo");
        WaitForScreen<UISocivaEditor>();
        Play(0.5f);
    }

    /// <summary>Takes a photo where the player stands, publishes it and closes the app.</summary>
    public void PostPhoto()
    {
        RaiseCamera();
        ReleaseShutter();
        Click("Publish");
        WaitForScreen<UISociva>();
        Press(Key.Escape);
        Play(0.5f);
    }
}
