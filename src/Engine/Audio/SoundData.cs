using System.IO.MemoryMappedFiles;
using System.Runtime.InteropServices;

namespace Clipcaster.Engine.Audio;

/// <summary>
/// The samples of a clip as they lie on disk, two channels of 16 bits. The system reads them in as they are needed,
/// so long songs stream and take no memory of ours.
/// </summary>
sealed unsafe class SoundData : IDisposable
{
    const int Header = 44;
    const int LongSound = 5 * AudioClip.Rate;
    const int DontNeed = 4;

    readonly MemoryMappedFile file;
    readonly MemoryMappedViewAccessor view;

    public SoundData(string path)
    {
        long size = new FileInfo(path).Length;
        file = MemoryMappedFile.CreateFromFile(path, FileMode.Open, null, 0, MemoryMappedFileAccess.Read);
        view = file.CreateViewAccessor(0, size, MemoryMappedFileAccess.Read);
        byte* start = null;
        view.SafeMemoryMappedViewHandle.AcquirePointer(ref start);
        Samples = (short*)(start + Header);
        Length = (int)((size - Header) / 4);
    }

    public short* Samples { get; }

    /// <summary>Samples for each ear.</summary>
    public int Length { get; }

    public float LeftAt(int index) => Samples[index * 2] / 32768f;

    /// <summary>What was played of a long sound would otherwise count as the game's memory for good.</summary>
    public void LeaveMemory()
    {
        if (Length > LongSound && !OperatingSystem.IsWindows())
            _ = madvise((byte*)Samples - Header, (nuint)Length * 4, DontNeed);
    }

    public void Dispose()
    {
        view.SafeMemoryMappedViewHandle.ReleasePointer();
        view.Dispose();
        file.Dispose();
    }

    /// <summary>A power cut can leave the name of a file without its content.</summary>
    public static bool IsWritten(string path) => new FileInfo(path) is { Exists: true, Length: > Header };

    /// <summary>Writes a sound as a WAV file, which any player opens.</summary>
    public static void Write(string path, AudioBuffer sound)
    {
        Directory.CreateDirectory(Path.GetDirectoryName(path)!);
        // Always the same name, so that nothing stays of a game that was closed while it wrote.
        string unfinished = path + ".part";
        var file = File.Create(unfinished);
        try
        {
            using (var writer = new BinaryWriter(file))
                Write(writer, sound);
            File.Move(unfinished, path, overwrite: true);
        }
        catch
        {
            // On a full disk it would take up the room that the next save needs.
            File.Delete(unfinished);
            throw;
        }
    }

    static void Write(BinaryWriter writer, AudioBuffer sound)
    {
        int size = sound.Length * 4;
        writer.Write("RIFF"u8);
        writer.Write(size + Header - 8);
        writer.Write("WAVEfmt "u8);
        writer.Write(16);
        writer.Write((short)1);
        writer.Write((short)2);
        writer.Write(AudioClip.Rate);
        writer.Write(AudioClip.Rate * 4);
        writer.Write((short)4);
        writer.Write((short)16);
        writer.Write("data"u8);
        writer.Write(size);
        for (int i = 0; i < sound.Length; i++)
        {
            writer.Write(Sample(sound.Left[i]));
            writer.Write(Sample(sound.Right[i]));
        }
    }

    static short Sample(float value) => (short)Math.Clamp(MathF.Round(value * 32767), -32768, 32767);

    [DllImport("libc")]
    static extern int madvise(void* start, nuint length, int advice);
}
