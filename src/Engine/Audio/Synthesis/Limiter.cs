namespace Clipcaster.Engine.Audio.Synthesis;

/// <summary>Turns the volume down for a moment around each peak, so that none is cut off.</summary>
static class Limiter
{
    public const float Ceiling = 0.89f;

    const int ahead = 220;

    public static void Apply(AudioBuffer sound, bool loop)
    {
        int length = sound.Length;
        if (length == 0 || sound.Peak <= Ceiling)
            return;
        var gain = new float[length];
        for (int i = 0; i < length; i++)
            gain[i] = Math.Min(1, Ceiling / Math.Max(1e-6f, Math.Max(Math.Abs(sound.Left[i]), Math.Abs(sound.Right[i]))));
        // Down over five milliseconds before a peak, up again over a tenth of a second; a loop goes round twice.
        float down = 1f / ahead;
        float up = 1f / (AudioClip.Rate / 10);
        int rounds = loop ? 2 : 1;
        float now = 1;
        for (int i = length * rounds - 1; i >= 0; i--)
            gain[i % length] = now = Math.Min(gain[i % length], now + down);
        now = 1;
        for (int i = 0; i < length * rounds; i++)
            gain[i % length] = now = Math.Min(gain[i % length], now + up);
        for (int i = 0; i < length; i++)
        {
            sound.Left[i] *= gain[i];
            sound.Right[i] *= gain[i];
        }
    }
}
