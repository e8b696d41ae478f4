using Clipcaster.Engine.Platform;

namespace Clipcaster.Engine.Tests.Platform;

/// <summary>
/// The real window on a virtual screen. It closes before its screen does, also after a failed test: a window that loses
/// its screen ends the whole process. An error in the log fails the test.
/// </summary>
sealed class TestWindow : IDisposable
{
    readonly VirtualScreen screen;
    readonly string folder;
    readonly List<string> errors = [];

    TestWindow(VirtualScreen screen, string folder, WindowHost host)
    {
        (this.screen, this.folder, Host) = (screen, folder, host);
        host.Clock.Stopwatch = () => 0;
        host.Log.Written += line =>
        {
            if (line.Level >= LogLevel.Error)
                errors.Add(line.Message);
        };
    }

    public WindowHost Host { get; }

    /// <param name="meanwhile">Begins just before the window opens.</param>
    public static TestWindow Open(OpeningSign? sign = null, Action? meanwhile = null)
    {
        var screen = VirtualScreen.Start();
        meanwhile?.Invoke();
        string folder = Directory.CreateTempSubdirectory("clipcaster-window").FullName;
        if (WindowHost.Open("Test", out string problem, new GameFolders(folder, folder), sign: sign) is { } host)
            return new TestWindow(screen, folder, host);
        screen.Dispose();
        Directory.Delete(folder, recursive: true);
        throw new InvalidOperationException(problem);
    }

    public void Dispose()
    {
        Host.Dispose();
        screen.Dispose();
        Directory.Delete(folder, recursive: true);
        Assert.Empty(errors);
    }
}
