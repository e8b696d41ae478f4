using Microsoft.Win32.SafeHandles;

namespace Clipcaster.Engine.Audio;

/// <summary>
/// The packed samples of a clip. Short sounds are kept in memory, songs are read from their file piece by piece. What cannot
/// be read is silent.
/// </summary>
sealed class SoundData : IDisposable
{
    /// <summary>Bytes at the beginning of a file that tell how long it is and how it is to be read.</summary>
    const int Beginning = SoundCodec.FileHeader + 8;

    /// <summary>Seconds from which on a sound is not kept in memory.</summary>
    const int LongSound = 5;

    volatile byte[]? whole;
    readonly SafeFileHandle? file;

    public SoundData(byte[] packed)
    {
        whole = packed;
        (Length, Rate) = (SoundCodec.ReadLength(packed) ?? 0, SoundCodec.ReadRate(packed));
    }

    SoundData(SafeFileHandle song, int length, int rate) => (file, Length, Rate) = (song, length, rate);

    /// <summary>Samples for each ear.</summary>
    public int Length { get; }

    /// <summary>Samples a second; fewer than the device plays where there is little treble.</summary>
    public int Rate { get; }

    /// <summary>None if the file is not there, or a power cut has left it without its end.</summary>
    public static SoundData? Open(string path)
    {
        if (!File.Exists(path))
            return null;
        var file = File.OpenHandle(path, share: FileShare.ReadWrite | FileShare.Delete);
        Span<byte> header = stackalloc byte[Beginning];
        header = header[..RandomAccess.Read(file, header, 0)];
        int? length = SoundCodec.ReadLength(header);
        if (length is { } samples && RandomAccess.GetLength(file) == SoundCodec.SizeOf(samples))
        {
            var song = new SoundData(file, samples, SoundCodec.ReadRate(header));
            if (samples <= LongSound * song.Rate)
                song.KeepInMemory();
            return song;
        }
        file.Dispose();
        return null;
    }

    /// <summary>Unpacks a frame. Called on the device's thread too.</summary>
    public void Read(int frame, Span<short> samples)
    {
        int start = SoundCodec.FileHeader + frame * SoundCodec.FrameSize;
        if (whole is { } bytes)
        {
            SoundCodec.Unpack(bytes.AsSpan(Math.Min(start, bytes.Length)..Math.Min(start + SoundCodec.FrameSize, bytes.Length)), samples);
            return;
        }
        Span<byte> packed = stackalloc byte[SoundCodec.FrameSize];
        SoundCodec.Unpack(packed[..ReadFile(packed, start)], samples);
    }

    /// <summary>From now on it needs no file.</summary>
    public void KeepInMemory()
    {
        if (whole != null)
            return;
        byte[] bytes = new byte[SoundCodec.SizeOf(Length)];
        ReadFile(bytes, 0);
        whole = bytes;
        file!.Dispose();
    }

    public void Dispose() => file?.Dispose();

    int ReadFile(Span<byte> bytes, long start)
    {
        int done = 0;
        try
        {
            while (done < bytes.Length && RandomAccess.Read(file!, bytes[done..], start + done) is > 0 and var more)
                done += more;
        }
        catch (Exception exception) when (exception is IOException or UnauthorizedAccessException or ObjectDisposedException) { }
        return done;
    }
}
