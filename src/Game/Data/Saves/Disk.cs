using System.Runtime.InteropServices;

namespace Clipcaster.Game.Data;

/// <summary>
/// Writes files so that, whatever interrupts it, either the old or the new file is whole. A link in a file's place is replaced, and
/// what it leads to stays as it is: it may come from a stranger's save. Whoever keeps a save elsewhere links its folder.
/// </summary>
public sealed class Disk
{
    const int Chunk = 1 << 16;

    // The system's error numbers. Some network folders know no flush.
    const int Interrupted = 4,
        NotOffered = 22,
        Full = 28,
        FullForUser = 122,
        ReadOnly = 30,
        FullOnWindows = unchecked((int)0x80070070);

    /// <summary>Told before every step of a write. A test throws here to play a full disk or a killed process.</summary>
    public Action<string>? BeforeStep { get; set; }

    public void Write(string path, ReadOnlySpan<byte> data)
    {
        string fresh = path + ".new";
        try
        {
            // An old one may be a link, too, and would be written through.
            File.Delete(fresh);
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

    /// <summary>What to tell the player of a failed write.</summary>
    public static EFileResult Explain(Exception failure) =>
        failure is UnauthorizedAccessException || failure.HResult == ReadOnly ? EFileResult.NoWritePermission
        : failure.HResult is Full or FullForUser or FullOnWindows ? EFileResult.DiskFull
        : EFileResult.Unknown;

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
        Flush(file);
    }

    /// <summary>Returns once the data is on the disk, and throws when it does not get there: the base library keeps that to itself.</summary>
    static void Flush(FileStream file)
    {
        if (OperatingSystem.IsWindows())
            file.Flush(flushToDisk: true);
        else
            while (fsync((int)file.SafeFileHandle.DangerousGetHandle()) != 0)
                switch (Marshal.GetLastPInvokeError())
                {
                    case Interrupted:
                        continue;
                    case NotOffered:
                        return;
                    case var error:
                        throw new IOException(Marshal.GetPInvokeErrorMessage(error), error);
                }
    }

    // Declared here because the base library can't open folders.
    [DllImport("libc", BestFitMapping = false)]
    static extern int open([MarshalAs(UnmanagedType.LPUTF8Str)] string path, int flags);

    [DllImport("libc", SetLastError = true)]
    static extern int fsync(int handle);

    [DllImport("libc")]
    static extern int close(int handle);
}
