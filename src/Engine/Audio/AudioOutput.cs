using System.Runtime.CompilerServices;
using System.Runtime.InteropServices;
using Raylib_cs;

namespace Clipcaster.Engine.Audio;

/// <summary>The system's sound device, which asks for the next piece of sound on a thread of its own.</summary>
sealed unsafe class AudioOutput : IDisposable
{
    public delegate void Fill(Span<float> frames);

    // A process has one device, and its thread finds the game through this.
    static volatile Fill? source;

    /// <summary>In milliseconds.</summary>
    const int longestClosing = 2000;

    readonly AudioStream stream;

    AudioOutput()
    {
        Raylib.SetAudioStreamBufferSizeDefault(1024);
        stream = Raylib.LoadAudioStream(AudioClip.Rate, 32, 2);
        Raylib.SetAudioStreamCallback(stream, &Play);
        Raylib.PlayAudioStream(stream);
    }

    /// <summary>Null when this machine has no sound or another game of the process uses it.</summary>
    public static AudioOutput? Open(Fill fill)
    {
        if (source != null)
            return null;
        HushSystem();
        Raylib.InitAudioDevice();
        if (!Raylib.IsAudioDeviceReady())
            return null;
        source = fill;
        return new AudioOutput();
    }

    public void Dispose()
    {
        source = null;
        // When the system's sound service has ended meanwhile, the library waits for its answer for ever.
        var closing = new Thread(Close) { IsBackground = true };
        closing.Start();
        closing.Join(longestClosing);
    }

    void Close()
    {
        Raylib.UnloadAudioStream(stream);
        Raylib.CloseAudioDevice();
    }

    /// <summary>On a machine without a sound card the system's library would fill the terminal with its search for one.</summary>
    static void HushSystem()
    {
        if (NativeLibrary.TryLoad("libasound.so.2", out nint library) && NativeLibrary.TryGetExport(library, "snd_lib_error_set_handler", out nint set))
            ((delegate* unmanaged[Cdecl]<delegate* unmanaged[Cdecl]<nint, int, nint, int, nint, void>, int>)set)(&Ignore);
    }

    [UnmanagedCallersOnly(CallConvs = [typeof(CallConvCdecl)])]
    static void Ignore(nint file, int line, nint function, int error, nint format) { }

    [UnmanagedCallersOnly(CallConvs = [typeof(CallConvCdecl)])]
    static void Play(void* buffer, uint frames)
    {
        var span = new Span<float>(buffer, (int)frames * 2);
        if (source is { } fill)
            fill(span);
        else
            span.Clear();
    }
}
