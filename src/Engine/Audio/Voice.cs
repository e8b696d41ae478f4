namespace Clipcaster.Engine.Audio;

/// <summary>One sound on its way to the device. The game sets what it should be like, the device's thread plays it.</summary>
sealed class Voice(SoundData data)
{
    double position;
    float left = -1;
    float right;

    public volatile bool IsOver;
    public volatile bool IsPaused;

    // Single floats: written and read in one piece.
    public float Left { get; set; }
    public float Right { get; set; }
    public float Pitch { get; set; } = 1;
    public bool Loop { get; set; }

    /// <summary>Frames to wait before the first sound.</summary>
    public int Delay { get; set; }

    /// <summary>Seconds into the sound at which to go on; -1 leaves it running.</summary>
    public double Jump { get; set; } = -1;

    public unsafe void Mix(Span<float> frames)
    {
        if (IsOver)
            return;
        if (Jump >= 0)
            (position, Jump) = (Jump * AudioClip.Rate, -1);
        if (left < 0)
            (left, right) = (Left, Right);
        int count = frames.Length / 2;
        if (IsPaused && left < 1e-4f && right < 1e-4f)
            return;
        // Volumes glide over the block, so that no step is heard as a click.
        float stepLeft = ((IsPaused ? 0 : Left) - left) / count;
        float stepRight = ((IsPaused ? 0 : Right) - right) / count;
        short* samples = data.Samples;
        int length = data.Length;
        for (int i = 0; i < count; i++)
        {
            left += stepLeft;
            right += stepRight;
            if (Delay > 0)
            {
                Delay--;
                continue;
            }
            int at = (int)position;
            if (at >= length)
            {
                if (!Loop)
                {
                    IsOver = true;
                    return;
                }
                position -= length;
                at = (int)position;
            }
            int next =
                at + 1 < length ? at + 1
                : Loop ? 0
                : at;
            float part = (float)(position - at);
            frames[i * 2] += (samples[at * 2] + (samples[next * 2] - samples[at * 2]) * part) * left / 32768;
            frames[i * 2 + 1] += (samples[at * 2 + 1] + (samples[next * 2 + 1] - samples[at * 2 + 1]) * part) * right / 32768;
            position += Pitch;
        }
    }
}
