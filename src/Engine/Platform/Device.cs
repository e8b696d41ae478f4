namespace Clipcaster.Engine.Platform;

/// <summary>What the game may know of the machine and the window, and ask of them. The host keeps it up to date.</summary>
public sealed class Device
{
    /// <summary>Size of the window's picture in pixels.</summary>
    public int Width { get; set; } = 1280;
    public int Height { get; set; } = 720;
    public bool FullScreen { get; set; }
    public bool Focused { get; set; } = true;

    /// <summary>Frames in a second: as many as the screen shows. With 0 they follow each other at once.</summary>
    public int TargetFrameRate { get; set; } = 60;
    public bool CursorVisible { get; set; } = true;

    /// <summary>0 is the cheapest picture, for machines without a graphics card, and 2 the finest.</summary>
    public int Quality { get; set; } = 2;

    /// <summary>The quality this machine draws fluently, for players who never chose one.</summary>
    public int UsualQuality { get; set; } = 2;

    /// <summary>Code of the player's system language, such as "es"; empty where the system has none.</summary>
    public string Language { get; set; } = LanguageOf(Environment.GetEnvironmentVariable);
    public string Name { get; set; } = Environment.MachineName;
    public string OperatingSystem { get; set; } = System.Runtime.InteropServices.RuntimeInformation.OSDescription;
    public string Graphics { get; set; } = "none";
    public string GraphicsVersion { get; set; } = "";

    /// <summary>In megabytes; 0 where the driver does not tell.</summary>
    public int GraphicsMemory { get; set; }
    public bool HasTouchscreen { get; set; }
    public bool IsDevelopment { get; set; }
    public string Version { get; set; } = typeof(Device).Assembly.GetName().Version?.ToString() ?? "0.0.0.0";

    /// <summary>What programs copy and paste; the window host puts the system's own here.</summary>
    public Clipboard Clipboard { get; set; } = new();

    /// <summary>Set by whoever wants the program to end; the host leaves after the current frame.</summary>
    public bool QuitRequested { get; private set; }

    /// <summary>
    /// The clock's real time at which the player closed the window, or was asked about it. The game still has something to finish or to
    /// ask: it plays on, whatever window is in front, until it takes this back.
    /// </summary>
    public double? ClosingSince { get; set; }

    /// <summary>For reports: what the game runs on, but not what its owner calls it.</summary>
    public string Describe() =>
        FormattableString.Invariant(
            $"""
            Desktop {ReadLine("/sys/class/dmi/id/product_name")}
            {Graphics}/{GraphicsVersion}/Memory={GraphicsMemory / 1024f:0.#}Gb
            {OperatingSystem}
            {ReadLine("/proc/cpuinfo", "model name")}, {Environment.ProcessorCount} processors/RAM={GC.GetGCMemoryInfo().TotalAvailableMemoryBytes / 1e9:0.#}Gb
            """
        );

    /// <summary>The language among the variables by which a desktop tells it; the first that is set holds.</summary>
    public static string LanguageOf(Func<string, string?> variable)
    {
        string? name = new[] { "LC_ALL", "LC_MESSAGES", "LANG" }.Select(variable).FirstOrDefault(value => !string.IsNullOrEmpty(value));
        string code = name?.Split('_', '.', '@')[0] ?? "";
        return code is "C" or "POSIX" ? "" : code;
    }

    /// <summary>What one of the system's own files says; "unknown" where there is none.</summary>
    static string ReadLine(string file, string beginning = "")
    {
        try
        {
            return File.ReadLines(file).FirstOrDefault(line => line.StartsWith(beginning, StringComparison.Ordinal))?.Split(':')[^1].Trim() ?? "unknown";
        }
        catch (Exception exception) when (exception is IOException or UnauthorizedAccessException)
        {
            return "unknown";
        }
    }

    public void Quit() => QuitRequested = true;
}
