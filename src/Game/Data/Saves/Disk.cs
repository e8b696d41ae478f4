using System.Runtime.InteropServices;

namespace Clipcaster.Game.Data;

/// <summary>Writes files so that, whatever interrupts it, either the old or the new file is whole.</summary>
public sealed class Disk
{
    const int Chunk = 1 << 16;

    /// <summary>Told before every step of a write. A test throws here to play a full disk or a killed process.</summary>
    public Action<string>? BeforeStep { get; set; }

    public void Write(string path, ReadOnlySpan<byte> data)
    {
        string fresh = path + ".new";
        try
        {
            WriteFresh(fresh, data);
            BeforeStep?.Invoke("replace");
            File.Move(fresh, path, overwrite: true);
        }
        catch
        {
            // On a full disk the half-written file would only take up room.
            File.Delete(fresh);
            throw;
        }
        SyncFolder(Path.GetDirectoryName(Path.GetFullPath(path))!);
        BeforeStep?.Invoke("done");
    }

    /// <summary>Until its folder is on the disk, a power cut undoes a rename. The new file is whole either way.</summary>
    static void SyncFolder(string folder)
    {
        if (OperatingSystem.IsWindows() || open(folder, 0) is not (>= 0 and var handle))
            return;
        _ = fsync(handle);
        _ = close(handle);
    }

    void WriteFresh(string fresh, ReadOnlySpan<byte> data)
    {
        BeforeStep?.Invoke("create");
        using var file = new FileStream(fresh, FileMode.Create, FileAccess.Write, FileShare.None, 0);
        for (int start = 0; start < data.Length; start += Chunk)
        {
            BeforeStep?.Invoke("write");
            file.Write(data.Slice(start, Math.Min(Chunk, data.Length - start)));
        }
        BeforeStep?.Invoke("flush");
        file.Flush(flushToDisk: true);
    }

    // The base library opens no folders.
    [DllImport("libc", BestFitMapping = false)]
    static extern int open([MarshalAs(UnmanagedType.LPUTF8Str)] string path, int flags);

    [DllImport("libc")]
    static extern int fsync(int handle);

    [DllImport("libc")]
    static extern int close(int handle);
}
