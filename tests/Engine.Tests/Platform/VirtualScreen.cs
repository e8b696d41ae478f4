using System.Diagnostics;
using System.Runtime.InteropServices;

namespace Clipcaster.Engine.Tests.Platform;

/// <summary>A screen in memory for tests of the real window.</summary>
sealed class VirtualScreen : IDisposable
{
    /// <summary>The process has one DISPLAY and the library one window, so tests take turns.</summary>
    static readonly SemaphoreSlim turn = new(1);

    readonly Process server;
    readonly string? before;

    VirtualScreen(Process server, string display)
    {
        turn.Wait();
        (this.server, before) = (server, Environment.GetEnvironmentVariable("DISPLAY"));
        Use(display);
    }

    /// <summary>Skips the test where the machine cannot make one.</summary>
    public static VirtualScreen Start(string options = "")
    {
        if (!OperatingSystem.IsLinux() || !Environment.GetEnvironmentVariable("PATH")!.Split(':').Any(folder => File.Exists(Path.Combine(folder, "Xvfb"))))
            Assert.Skip("There is no Xvfb here; tools/packages installs it.");
        // It ends with its last connection, even when the tests are killed. So the game must not let go between its probe and its window.
        var start = new ProcessStartInfo("Xvfb", $"-displayfd 1 -screen 0 640x360x24 -terminate -nolisten tcp {options}")
        {
            RedirectStandardOutput = true,
            RedirectStandardError = true,
        };
        var server = Process.Start(start)!;
        // It writes the number it found free once it is ready.
        string? number = server.StandardOutput.ReadLine();
        Assert.False(string.IsNullOrEmpty(number), "Xvfb did not start.");
        return new VirtualScreen(server, ":" + number);
    }

    public static void Use(string? display)
    {
        Environment.SetEnvironmentVariable("DISPLAY", display);
        Tell("DISPLAY", display);
    }

    /// <summary>The window library and the drivers read the process's own list, which .NET leaves alone.</summary>
    public static void Tell(string name, string? value)
    {
        if (value == null)
            unsetenv(name);
        else
            setenv(name, value, 1);
    }

    public void Dispose()
    {
        Use(before);
        server.Kill();
        server.WaitForExit();
        server.Dispose();
        turn.Release();
    }

    [DllImport("libc")]
    static extern int setenv(string name, string value, int overwrite);

    [DllImport("libc")]
    static extern int unsetenv(string name);
}
