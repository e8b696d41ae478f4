using System.Runtime.CompilerServices;
using System.Runtime.InteropServices;
using Raylib_cs;

namespace Clipcaster.Engine.Audio;

/// <summary>
/// The system's sound device, which asks for the next piece of sound on a thread of its own. When its service ends or the
/// headphones are gone, the next device that can be found takes over; until then the sound goes on unheard.
/// </summary>
sealed unsafe class AudioOutput : IDisposable
{
    public delegate void Fill(Span<float> frames);

    // A process has one device, and its thread finds the game through this.
    static volatile Fill? source;

    /// <summary>What a device plays that outlives its game, since the game's sounds are gone from memory.</summary>
    static readonly Fill silence = static frames => frames.Clear();

    /// <summary>When the device asked for sound last, by the system's clock, and on which thread.</summary>
    static long lastAsked;
    static volatile int deviceThread;

    // In milliseconds. A service that restarts is back sooner; looking for it too early would take the sound card from it.
    const int LongestSilence = 3000;
    const int LongestPause = 60_000;
    const int LongestClosing = 2000;
    const int BlocksASecond = 50;

    /// <summary>The signal of a terminal that changes its size, which harms nobody.</summary>
    const int HarmlessSignal = 28;

    readonly ManualResetEventSlim isEnding = new();
    readonly Thread keeper;
    AudioStream stream;
    bool isOpen;
    volatile int devices;

    AudioOutput()
    {
        HushSystem();
        OpenDevice();
        keeper = new Thread(KeepOpen) { IsBackground = true };
        keeper.Start();
    }

    /// <summary>How many devices have played the game's sound so far, one after the other.</summary>
    public int Devices => devices;

    /// <summary>Null when another game of the process uses the device.</summary>
    public static AudioOutput? Open(Fill fill) => Interlocked.CompareExchange(ref source, fill, null) == null ? new AudioOutput() : null;

    public void Dispose()
    {
        source = silence;
        isEnding.Set();
        // A service that hangs may never answer.
        keeper.Join(LongestClosing);
    }

    void KeepOpen()
    {
        var unheard = new float[2 * AudioClip.Rate / BlocksASecond];
        int pause = LongestSilence;
        long nextTry = Environment.TickCount64 + pause;
        while (!isEnding.Wait(1000 / BlocksASecond))
            if (isOpen)
            {
                if (Environment.TickCount64 - Volatile.Read(ref lastAsked) > LongestSilence)
                    CloseDevice();
            }
            else
            {
                source!(unheard);
                if (Environment.TickCount64 < nextTry)
                    continue;
                OpenDevice();
                // Ever more seldom, since each failure costs the library a file handle.
                pause = isOpen ? LongestSilence : Math.Min(2 * pause, LongestPause);
                nextTry = Environment.TickCount64 + pause;
            }
        if (isOpen)
            CloseDevice();
        // Released last, since another game may open the device from here on.
        source = null;
    }

    void OpenDevice()
    {
        Raylib.InitAudioDevice();
        if (!Raylib.IsAudioDeviceReady())
            return;
        (deviceThread, lastAsked) = (0, Environment.TickCount64);
        Raylib.SetAudioStreamBufferSizeDefault(1024);
        stream = Raylib.LoadAudioStream(AudioClip.Rate, 32, 2);
        Raylib.SetAudioStreamCallback(stream, &Play);
        Raylib.PlayAudioStream(stream);
        isOpen = true;
        devices++;
    }

    void CloseDevice()
    {
        var closing = new Thread(() =>
        {
            Raylib.UnloadAudioStream(stream);
            Raylib.CloseAudioDevice();
        });
        closing.IsBackground = true;
        closing.Start();
        // The device's thread sleeps until its service says something, which one that has ended never does. A signal wakes it.
        using var wakes = OperatingSystem.IsLinux() ? PosixSignalRegistration.Create(PosixSignal.SIGWINCH, static _ => { }) : null;
        while (!closing.Join(50))
            if (wakes != null)
                _ = tgkill(Environment.ProcessId, deviceThread, HarmlessSignal);
        isOpen = false;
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
        Volatile.Write(ref lastAsked, Environment.TickCount64);
        if (deviceThread == 0 && OperatingSystem.IsLinux())
            deviceThread = gettid();
        source!(new Span<float>(buffer, (int)frames * 2));
    }

    [DllImport("libc")]
    static extern int gettid();

    [DllImport("libc")]
    static extern int tgkill(int process, int thread, int signal);
}
