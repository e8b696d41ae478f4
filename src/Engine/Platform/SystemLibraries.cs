using System.Runtime.InteropServices;
using System.Text;
using System.Text.RegularExpressions;

namespace Clipcaster.Engine.Platform;

/// <summary>Looks whether the system has what the game's own libraries build on. Without it they end the program, in words for programmers.</summary>
public static partial class SystemLibraries
{
    /// <summary>The names by which the runtime looks for OpenSSL, which reads tables and saves.</summary>
    static readonly string[] openSsl = ["libssl.so.3", "libssl.so.1.1", "libssl.so.1.0.2", "libssl.so.1.0.0", "libssl.so.10"];

    /// <summary>The library that opens the window. Of all that the game brings, it asks for the newest system.</summary>
    public static string WindowLibrary => Path.Combine(AppContext.BaseDirectory, "libraylib.so");

    /// <summary>What is missing, in one sentence; empty when nothing is.</summary>
    public static string FindProblem() => OperatingSystem.IsLinux() ? FindProblem(WindowLibrary, openSsl) : "";

    public static string FindProblem(string windowLibrary, string[] openSsl)
    {
        try
        {
            NativeLibrary.Load(windowLibrary);
        }
        catch (DllNotFoundException failure) when (failure.Message.Contains("GLIBC_"))
        {
            return $"Clipcaster needs a newer Linux: one with glibc {NeededGlibc(windowLibrary)} or later.";
        }
        return Array.Exists(openSsl, name => NativeLibrary.TryLoad(name, out _)) ? "" : "Clipcaster needs the system library OpenSSL (libssl).";
    }

    /// <summary>The newest version of the system's C library that a library asks for.</summary>
    public static Version NeededGlibc(string library) =>
        GlibcVersion().Matches(Encoding.Latin1.GetString(File.ReadAllBytes(library))).Max(match => Version.Parse(match.Groups[1].Value))!;

    [GeneratedRegex(@"GLIBC_(\d+\.\d+)")]
    private static partial Regex GlibcVersion();
}
