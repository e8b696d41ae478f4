using System.Buffers.Binary;

namespace Clipcaster.Engine.Audio;

/// <summary>
/// Packs two channels of sound into a fifth of their room, as a QOA file. Each sample is guessed from the four before it,
/// and only three bits of what the guess has missed are kept. Every frame can be unpacked without the others, in a few
/// hundredths of a millisecond, so one may begin anywhere.
/// </summary>
static class SoundCodec
{
    /// <summary>Samples for each ear in a frame.</summary>
    public const int FrameLength = SlicesInFrame * SliceLength;

    /// <summary>Bytes of a whole frame; only the last one is shorter.</summary>
    public const int FrameSize = FrameHeader + SlicesInFrame * Channels * 8;

    public const int FileHeader = 8;

    const int Channels = 2;
    const int SliceLength = 20;
    const int SlicesInFrame = 256;
    const int FrameHeader = 8 + Channels * 16;
    const uint Mark = 0x716F6166;

    /// <summary>How coarse a slice may be.</summary>
    static readonly int[] steps = [.. Enumerable.Range(1, 16).Select(step => (int)Math.Round(Math.Pow(step, 2.75)))];

    /// <summary>For each coarseness, what the eight values of three bits stand for.</summary>
    static readonly int[] values =
    [
        .. steps.SelectMany(step =>
            new[] { 0.75, -0.75, 2.5, -2.5, 4.5, -4.5, 7, -7 }.Select(part => (int)Math.Round(step * part, MidpointRounding.AwayFromZero))
        ),
    ];

    /// <summary>The three bits for a miss of -8 to 8 steps.</summary>
    static ReadOnlySpan<byte> Codes => [7, 7, 7, 5, 5, 3, 3, 1, 0, 0, 2, 2, 4, 4, 6, 6, 6];

    /// <summary>How many bytes a sound of so many samples takes.</summary>
    public static int SizeOf(int length)
    {
        var (frames, rest) = Math.DivRem(length, FrameLength);
        return FileHeader + frames * FrameSize + (rest == 0 ? 0 : FrameHeader + SlicesFor(rest) * Channels * 8);
    }

    /// <summary>How many samples the file that begins so has; none if it is no packed sound.</summary>
    public static int? ReadLength(ReadOnlySpan<byte> header) =>
        header.Length >= FileHeader && BinaryPrimitives.ReadUInt32BigEndian(header) == Mark ? BinaryPrimitives.ReadInt32BigEndian(header[4..]) : null;

    /// <summary>Samples a second of the file that begins so.</summary>
    public static int ReadRate(ReadOnlySpan<byte> header) =>
        header.Length >= FileHeader + 8 ? (int)(BinaryPrimitives.ReadUInt64BigEndian(header[FileHeader..]) >> 32) & 0xffffff : AudioClip.Rate;

    /// <param name="rate">Samples a second.</param>
    public static byte[] Pack(AudioBuffer sound, int rate)
    {
        byte[] file = new byte[SizeOf(sound.Length)];
        BinaryPrimitives.WriteUInt32BigEndian(file, Mark);
        BinaryPrimitives.WriteInt32BigEndian(file.AsSpan(4), sound.Length);
        var rest = file.AsSpan(FileHeader);
        Span<Guesser> ears = [Guesser.Fresh, Guesser.Fresh];
        Span<int> coarseness = [0, 0];
        Span<short> slice = stackalloc short[SliceLength];
        for (int start = 0; start < sound.Length; start += FrameLength)
        {
            int length = Math.Min(FrameLength, sound.Length - start);
            int size = FrameHeader + SlicesFor(length) * Channels * 8;
            BinaryPrimitives.WriteUInt64BigEndian(rest, (ulong)Channels << 56 | (ulong)rate << 32 | (ulong)length << 16 | (uint)size);
            for (int ear = 0; ear < Channels; ear++)
                ears[ear].Write(rest[(8 + ear * 16)..]);
            int at = FrameHeader;
            for (int offset = 0; offset < length; offset += SliceLength)
            for (int ear = 0; ear < Channels; ear++, at += 8)
            {
                var samples = (ear == 0 ? sound.Left : sound.Right)[(start + offset)..(start + Math.Min(offset + SliceLength, length))];
                for (int i = 0; i < samples.Length; i++)
                    slice[i] = (short)Math.Clamp(MathF.Round(samples[i] * 32767), -32768, 32767);
                BinaryPrimitives.WriteUInt64BigEndian(rest[at..], PackSlice(slice[..samples.Length], ref ears[ear], ref coarseness[ear]));
            }
            rest = rest[size..];
        }
        return file;
    }

    /// <summary>Fills in the samples, left and right in turn. What the frame does not hold is silent.</summary>
    public static void Unpack(ReadOnlySpan<byte> frame, Span<short> samples)
    {
        samples.Clear();
        if (frame.Length < FrameHeader)
            return;
        int slices = (frame.Length - FrameHeader) / (Channels * 8);
        for (int ear = 0; ear < Channels; ear++)
        {
            var guesser = Guesser.Read(frame[(8 + ear * 16)..]);
            int to = ear;
            for (int slice = 0; slice < slices; slice++)
            {
                ulong bits = BinaryPrimitives.ReadUInt64BigEndian(frame[(FrameHeader + (slice * Channels + ear) * 8)..]);
                var meanings = values.AsSpan((int)(bits >> 60) * 8, 8);
                for (int i = 0; i < SliceLength; i++, to += Channels)
                {
                    bits = i == 0 ? bits << 4 : bits << 3;
                    samples[to] = guesser.Take(guesser.Guess(), meanings[(int)(bits >> 61)]);
                }
            }
        }
    }

    static int SlicesFor(int samples) => (samples + SliceLength - 1) / SliceLength;

    /// <summary>Tries every coarseness and keeps the one that comes nearest.</summary>
    static ulong PackSlice(ReadOnlySpan<short> samples, ref Guesser guesser, ref int coarseness)
    {
        ulong best = 0;
        long least = long.MaxValue;
        var (before, after) = (guesser, guesser);
        int usual = coarseness;
        for (int attempt = 0; attempt < steps.Length * 2; attempt++)
        {
            // The last slice's is the likeliest, then its neighbours, and the others are soon seen to be worse.
            int choice = usual + ((attempt & 1) == 0 ? attempt / 2 : -(attempt / 2 + 1));
            if (choice < 0 || choice >= steps.Length)
                continue;
            var trial = before;
            ulong bits = (ulong)choice;
            long missed = 0;
            var meanings = values.AsSpan(choice * 8, 8);
            float step = 1f / steps[choice];
            foreach (short sample in samples)
            {
                int guess = trial.Guess();
                float distance = (sample - guess) * step;
                int code = Codes[Math.Clamp((int)(distance + MathF.CopySign(0.5f, distance)), -8, 8) + 8];
                long error = sample - trial.Take(guess, meanings[code]);
                missed += error * error;
                if (missed >= least)
                    break;
                bits = bits << 3 | (uint)code;
            }
            missed += trial.Strain;
            if (missed < least)
                (least, best, after, coarseness) = (missed, bits, trial, choice);
        }
        guesser = after;
        return best << (SliceLength - samples.Length) * 3;
    }

    /// <summary>Guesses the next sample of one ear, and learns from how far off it was.</summary>
    struct Guesser
    {
        int past0,
            past1,
            past2,
            past3,
            weight0,
            weight1,
            weight2,
            weight3;

        public static Guesser Fresh => new() { weight2 = -(1 << 13), weight3 = 1 << 14 };

        /// <summary>Weights that grow too large would no longer fit into the next frame's beginning.</summary>
        public readonly long Strain
        {
            get
            {
                long size = (((long)weight0 * weight0 + (long)weight1 * weight1 + (long)weight2 * weight2 + (long)weight3 * weight3) >> 18) - 0x8ff;
                return size > 0 ? size * size : 0;
            }
        }

        public static Guesser Read(ReadOnlySpan<byte> from) =>
            new()
            {
                past0 = BinaryPrimitives.ReadInt16BigEndian(from),
                past1 = BinaryPrimitives.ReadInt16BigEndian(from[2..]),
                past2 = BinaryPrimitives.ReadInt16BigEndian(from[4..]),
                past3 = BinaryPrimitives.ReadInt16BigEndian(from[6..]),
                weight0 = BinaryPrimitives.ReadInt16BigEndian(from[8..]),
                weight1 = BinaryPrimitives.ReadInt16BigEndian(from[10..]),
                weight2 = BinaryPrimitives.ReadInt16BigEndian(from[12..]),
                weight3 = BinaryPrimitives.ReadInt16BigEndian(from[14..]),
            };

        public void Write(Span<byte> to)
        {
            ReadOnlySpan<int> all = [past0, past1, past2, past3, weight0, weight1, weight2, weight3];
            for (int i = 0; i < all.Length; i++)
                BinaryPrimitives.WriteInt16BigEndian(to[(i * 2)..], (short)all[i]);
            // From here on the packer must guess as the reader of this frame will.
            this = Read(to);
        }

        public readonly int Guess() => (past0 * weight0 + past1 * weight1 + past2 * weight2 + past3 * weight3) >> 13;

        /// <summary>Answers the sample that the reader will hear.</summary>
        public short Take(int guess, int miss)
        {
            int sample = Math.Clamp(guess + miss, -32768, 32767);
            int lesson = miss >> 4;
            weight0 += past0 < 0 ? -lesson : lesson;
            weight1 += past1 < 0 ? -lesson : lesson;
            weight2 += past2 < 0 ? -lesson : lesson;
            weight3 += past3 < 0 ? -lesson : lesson;
            (past0, past1, past2, past3) = (past1, past2, past3, sample);
            return (short)sample;
        }
    }
}
