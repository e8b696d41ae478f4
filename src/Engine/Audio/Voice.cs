namespace Clipcaster.Engine.Audio;

/// <summary>
/// One sound on its way to the device. The game sets what it should be like, the device's thread plays it. It serves
/// the next sound when both are done with it.
/// </summary>
sealed class Voice
{
    /// <summary>From silence to full volume takes a hundredth of a second: anything quicker is heard as a click.</summary>
    const float Glide = 100f / AudioClip.Rate;

    readonly SoundReader sound = new();
    int length;
    double position;
    int delay;
    float level;
    (float Left, float Right) heard;
    bool isHeld;
    volatile bool isSounding;
    volatile bool isCut;

    public bool IsFree => !isHeld && !isSounding;
    public bool IsSounding => isSounding;

    /// <summary>Seconds into the sound; below 0 while it has to wait.</summary>
    public double Time => (Volatile.Read(ref position) - delay * Pitch) / AudioClip.Rate;

    // Single floats: written and read in one piece.
    public float Left { get; set; }
    public float Right { get; set; }
    public float Pitch { get; set; } = 1;
    public bool Loop { get; set; }

    /// <param name="seconds">Where in the sound to begin; below 0, how long to wait first.</param>
    public void Begin(SoundData data, double seconds)
    {
        sound.Open(data);
        length = data.Length;
        position = Math.Max(0, seconds * AudioClip.Rate);
        delay = (int)Math.Max(0, -seconds / Pitch * AudioClip.Rate);
        // Only a sound that is struck begins in silence by itself.
        level = position > 0 || Loop ? 0 : 1;
        heard = (Left, Right);
        (isHeld, isCut) = (true, false);
        isSounding = true;
    }

    /// <param name="cut">Ends it now. Otherwise it rings out, since the device is a little behind the game.</param>
    public void LetGo(bool cut) => (isHeld, isCut) = (false, cut);

    public void Mix(Span<float> frames)
    {
        if (!isSounding)
            return;
        int count = frames.Length / 2;
        // Volumes glide over the block, so that no step is heard.
        var (left, right) = heard;
        heard = (Left, Right);
        var (stepLeft, stepRight) = ((heard.Left - left) / count, (heard.Right - right) / count);
        var (cut, loop, pitch) = (isCut, Loop, Pitch);
        for (int i = 0; i < count; i++)
        {
            left += stepLeft;
            right += stepRight;
            if (loop && position >= length)
                position %= length;
            level = Math.Min(1, level + (cut ? -Glide : Glide));
            if (position >= length || (cut && (level <= 0 || delay > 0)))
            {
                isSounding = false;
                return;
            }
            if (delay > 0)
            {
                delay--;
                continue;
            }
            int at = (int)position;
            int next =
                at + 1 < length ? at + 1
                : loop ? 0
                : at;
            float part = (float)(position - at);
            var (here, there) = (sound[at], sound[next]);
            frames[i * 2] += float.Lerp(here.Left, there.Left, part) * left * level / 32768;
            frames[i * 2 + 1] += float.Lerp(here.Right, there.Right, part) * right * level / 32768;
            position += pitch;
        }
    }
}
