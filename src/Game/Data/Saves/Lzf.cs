using System.Runtime.InteropServices;

namespace Clipcaster.Game.Data;

/// <summary>The LZF compression of the system's liblzf, as a raw stream: no header, no length.</summary>
public static class Lzf
{
    const string Library = "liblzf.so.1";

    /// <summary>The system's error number E2BIG: the output does not fit.</summary>
    const int TooBig = 7;

    public static byte[] Compress(byte[] data)
    {
        // What does not repeat grows by one byte in 32, and the library wants a few to spare.
        var packed = new byte[data.Length * 2 + 16];
        return packed[..lzf_compress(data, data.Length, packed, packed.Length)];
    }

    /// <summary>The clear bytes, or null when the stream is damaged.</summary>
    public static byte[]? Decompress(byte[] data)
    {
        if (data.Length == 0)
            return [];
        for (int room = data.Length * 2; ; room *= 2)
        {
            var clear = new byte[room];
            if (lzf_decompress(data, data.Length, clear, room) is > 0 and var length)
                return clear[..length];
            if (Marshal.GetLastPInvokeError() != TooBig)
                return null;
        }
    }

    [DllImport(Library)]
    static extern int lzf_compress(byte[] input, int length, [Out] byte[] output, int room);

    [DllImport(Library, SetLastError = true)]
    static extern int lzf_decompress(byte[] input, int length, [Out] byte[] output, int room);
}
