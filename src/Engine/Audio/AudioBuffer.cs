using System.IO.MemoryMappedFiles;

namespace Clipcaster.Engine.Audio;

/// <summary>
/// Sound in two channels, from -1 to 1. A song is tens of megabytes, so it lies in memory of its own that goes back to
/// the system at once, without a collection that would stop the game.
/// </summary>
public sealed unsafe class AudioBuffer : IDisposable
{
    readonly MemoryMappedFile memory;
    readonly MemoryMappedViewAccessor view;
    readonly float* left;
    readonly float* right;

    public AudioBuffer(int length)
    {
        Length = length;
        memory = MemoryMappedFile.CreateNew(null, Math.Max(1, length) * 2L * sizeof(float));
        view = memory.CreateViewAccessor();
        left = (float*)view.SafeMemoryMappedViewHandle.DangerousGetHandle();
        right = left + length;
    }

    public Span<float> Left => new(left, Length);
    public Span<float> Right => new(right, Length);
    public int Length { get; private set; }

    public float Peak => PeakOf(0, Length);

    public float PeakOf(int from, int to)
    {
        float peak = 0;
        for (int i = from; i < to; i++)
            peak = Math.Max(peak, Math.Max(Math.Abs(Left[i]), Math.Abs(Right[i])));
        return peak;
    }

    public void Scale(float by)
    {
        for (int i = 0; i < Length; i++)
        {
            Left[i] *= by;
            Right[i] *= by;
        }
    }

    /// <summary>Lets the last seconds die away, so that it does not end with a click.</summary>
    public void FadeOut(float seconds)
    {
        int fade = Math.Min(Length, (int)(seconds * AudioClip.Rate));
        for (int i = 0; i < fade; i++)
        {
            float left = (float)i / fade;
            Left[Length - 1 - i] *= left;
            Right[Length - 1 - i] *= left;
        }
    }

    /// <summary>Shortens it; what lay past the new end is heard at the beginning.</summary>
    public void Fold(int length)
    {
        for (int i = length; i < Length; i++)
        {
            Left[i % length] += Left[i];
            Right[i % length] += Right[i];
        }
        Length = Math.Min(Length, length);
    }

    public void Dispose()
    {
        Length = 0;
        view.Dispose();
        memory.Dispose();
    }
}
