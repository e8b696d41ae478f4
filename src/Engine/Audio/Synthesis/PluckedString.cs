namespace Clipcaster.Engine.Audio.Synthesis;

/// <summary>A string as a loop of noise that loses its edge with every round (Karplus and Strong).</summary>
sealed class PluckedString
{
    readonly float[] line;
    readonly float tuning;
    readonly float loss;
    int at;
    float last;
    float allpass;

    public PluckedString(float hertz, float decay, float brightness, ref uint noise)
    {
        float period = AudioClip.Rate / hertz - 0.5f;
        int whole = Math.Max(2, (int)(period - 0.2f));
        float part = period - whole;
        // A small phase shift tunes the string between whole samples.
        tuning = (1 - part) / (1 + part);
        line = new float[whole];
        loss = MathF.Pow(10, -2 / (Math.Max(0.05f, decay) * hertz));
        var soft = new Filter();
        soft.Tune(Math.Min(brightness, hertz * 12), 0);
        float sum = 0;
        for (int i = 0; i < whole * 2; i++)
        {
            noise ^= noise << 13;
            noise ^= noise >> 17;
            noise ^= noise << 5;
            float value = soft.Low((noise >> 8) / 8388608f - 1);
            if (i >= whole)
                sum += line[i - whole] = value;
        }
        float strength = 0;
        for (int i = 0; i < whole; i++)
        {
            line[i] -= sum / whole;
            strength += line[i] * line[i];
        }
        // High and low strings are struck equally hard.
        strength = 0.5f / MathF.Sqrt(strength / whole + 1e-9f);
        for (int i = 0; i < whole; i++)
            line[i] *= strength;
    }

    public float Next()
    {
        float value = line[at];
        float smooth = (value + last) * 0.5f * loss;
        last = value;
        float tuned = tuning * smooth + allpass;
        allpass = smooth - tuning * tuned;
        line[at] = tuned;
        if (++at == line.Length)
            at = 0;
        return value;
    }
}
