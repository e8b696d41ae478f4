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

    /// <summary>Samples of the sound for each one of the device.</summary>
    float share = 1;
    int delay;
    float level;
    (float Left, float Right) heard;
    bool isHeld;
    volatile bool isSounding;
    volatile bool isCut;

    public bool IsFree => !isHeld && !isSounding;
    public bool IsSounding => isSounding;

    /// <summary>Seconds into the sound; below 0 while it has to wait.</summary>
    public double Time => (Volatile.Read(ref position) / share - delay * Pitch) / AudioClip.Rate;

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
        share = (float)data.Rate / AudioClip.Rate;
        position = Math.Max(0, seconds * data.Rate);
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
            var (heardLeft, heardRight) = Read(loop);
            frames[i * 2] += heardLeft * left * level / 32768;
            frames[i * 2 + 1] += heardRight * right * level / 32768;
            position += pitch * share;
        }
    }

    /// <summary>What lies at the present place, on a curve through the four samples around it.</summary>
    (float Left, float Right) Read(bool loop)
    {
        int at = (int)position;
        float part = (float)(position - at);
        var here = sound[at];
        if (part == 0)
            return here;
        var (before, next, after) = (sound[Near(at - 1, loop)], sound[Near(at + 1, loop)], sound[Near(at + 2, loop)]);
        return (Curve(before.Left, here.Left, next.Left, after.Left, part), Curve(before.Right, here.Right, next.Right, after.Right, part));
    }

    int Near(int index, bool loop) =>
        index >= 0 && index < length ? index
        : loop ? (index + length) % length
        : Math.Clamp(index, 0, length - 1);

    /// <summary>Goes through the second value at 0 and the third at 1 without a corner (Catmull and Rom).</summary>
    static float Curve(float before, float here, float next, float after, float part) =>
        here + 0.5f * part * (next - before + part * (2 * before - 5 * here + 4 * next - after + part * (3 * (here - next) + after - before)));
}
