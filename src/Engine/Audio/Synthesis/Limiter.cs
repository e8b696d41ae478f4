namespace Clipcaster.Engine.Audio.Synthesis;

/// <summary>Turns the volume down for a moment around each peak, so that none is cut off.</summary>
static class Limiter
{
    public const float Ceiling = 0.89f;

    /// <summary>Samples that share one volume.</summary>
    const int Block = 128;

    public static void Apply(AudioBuffer sound, bool loop)
    {
        int length = sound.Length;
        if (sound.Peak <= Ceiling)
            return;
        int count = (length + Block - 1) / Block;
        var gain = new float[count];
        for (int i = 0; i < count; i++)
            gain[i] = Math.Min(1, Ceiling / Math.Max(1e-6f, sound.PeakOf(i * Block, Math.Min(length, (i + 1) * Block))));
        // Up again over a tenth of a second; a loop goes round twice.
        float up = Block * 10f / AudioClip.Rate;
        float now = 1;
        for (int i = 0; i < count * (loop ? 2 : 1); i++)
            gain[i % count] = now = Math.Min(gain[i % count], now + up);
        // Between two blocks it is that of the quieter one, so that it glides and no peak slips through.
        float Before(int i) => Math.Min(gain[(i + count - 1) % count], gain[i % count]);
        for (int i = 0; i < length; i++)
        {
            float volume = float.Lerp(Before(i / Block), Before(i / Block + 1), (float)(i % Block) / Block);
            sound.Left[i] *= volume;
            sound.Right[i] *= volume;
        }
    }
}
