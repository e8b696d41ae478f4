namespace Clipcaster.Engine.Audio;

/// <summary>Sound in two channels, from -1 to 1.</summary>
public sealed class AudioBuffer(int length)
{
    public float[] Left { get; } = new float[length];
    public float[] Right { get; } = new float[length];
    public int Length => length;

    public float Peak
    {
        get
        {
            float peak = 0;
            for (int i = 0; i < length; i++)
                peak = Math.Max(peak, Math.Max(Math.Abs(Left[i]), Math.Abs(Right[i])));
            return peak;
        }
    }

    public void Scale(float by)
    {
        for (int i = 0; i < length; i++)
        {
            Left[i] *= by;
            Right[i] *= by;
        }
    }
}
