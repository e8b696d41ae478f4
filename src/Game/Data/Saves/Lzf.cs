namespace Clipcaster.Game.Data;

/// <summary>
/// The LZF compression as a raw stream. A control byte below 32 starts a run of that many plain bytes plus one.
/// Any other holds the length (upper three bits, plus 2; 7 adds the next byte) and, with the byte after it,
/// the distance of an earlier piece that repeats here.
/// </summary>
static class Lzf
{
    const int LongestRun = 32;
    const int LongestPiece = 264;
    const int Farthest = 8192;

    public static byte[] Compress(ReadOnlySpan<byte> data)
    {
        // Where each triple of bytes was seen last, by a hash of it.
        var seen = new int[1 << 14];
        Array.Fill(seen, -Farthest - 1);
        var result = new List<byte>(data.Length + data.Length / LongestRun + 1);
        int runStart = 0;
        int position = 0;
        while (position + 2 < data.Length)
        {
            int triple = data[position] << 16 | data[position + 1] << 8 | data[position + 2];
            ref int slot = ref seen[(uint)(triple * 2654435761) >> 18];
            int earlier = slot;
            slot = position;
            int distance = position - earlier - 1;
            if (distance >= Farthest || !data.Slice(earlier, 3).SequenceEqual(data.Slice(position, 3)))
            {
                position++;
                continue;
            }

            int limit = Math.Min(LongestPiece, data.Length - position);
            int length = 3;
            while (length < limit && data[earlier + length] == data[position + length])
                length++;
            WriteRuns(data[runStart..position], result);
            if (length < 9)
                result.Add((byte)(length - 2 << 5 | distance >> 8));
            else
            {
                result.Add((byte)(7 << 5 | distance >> 8));
                result.Add((byte)(length - 9));
            }
            result.Add((byte)distance);
            position += length;
            runStart = position;
        }
        WriteRuns(data[runStart..], result);
        return [.. result];
    }

    /// <summary>The clear bytes, or null when the stream is damaged.</summary>
    public static byte[]? Decompress(ReadOnlySpan<byte> data)
    {
        var result = new List<byte>(data.Length * 2);
        int position = 0;
        while (position < data.Length)
        {
            int control = data[position++];
            if (control < LongestRun)
            {
                int run = control + 1;
                if (position + run > data.Length)
                    return null;
                result.AddRange(data.Slice(position, run));
                position += run;
                continue;
            }

            int length = (control >> 5) + 2;
            if (length == 9 && position < data.Length)
                length += data[position++];
            if (position >= data.Length)
                return null;
            int from = result.Count - ((control & 31) << 8 | data[position++]) - 1;
            if (from < 0)
                return null;
            // A piece may repeat itself, so it is copied byte by byte.
            for (int i = 0; i < length; i++)
                result.Add(result[from + i]);
        }
        return [.. result];
    }

    static void WriteRuns(ReadOnlySpan<byte> data, List<byte> result)
    {
        while (!data.IsEmpty)
        {
            int run = Math.Min(LongestRun, data.Length);
            result.Add((byte)(run - 1));
            result.AddRange(data[..run]);
            data = data[run..];
        }
    }
}
