namespace Clipcaster.Engine.Audio.Synthesis;

/// <summary>Plays notes into two channels and a room, then brings everything to one loudness.</summary>
sealed class Synthesiser
{
    const int Rate = AudioClip.Rate;

    /// <summary>Slow changes are worked out once for so many samples.</summary>
    const int Block = 32;

    /// <summary>The longest that a note rings, in samples: 24 seconds.</summary>
    const int LongestNote = 1 << 20;

    /// <summary>Samples that a string takes to sound.</summary>
    const float Pluck = 30;

    /// <summary>How much softer the second of two copies is.</summary>
    const float SecondCopy = 0.355f;

    /// <summary>A note of this strength sounds as its instrument says; a harder one is brighter.</summary>
    const float UsualStrength = 0.75f;

    readonly AudioBuffer dry;

    /// <summary>What goes into the room and has not echoed yet. It is used round and round.</summary>
    readonly AudioBuffer room;
    readonly Reverb reverb;
    int echoed;
    uint noise;

    Synthesiser(string name, AudioBuffer dry, AudioBuffer room, float roomSize) =>
        (noise, this.dry, this.room, reverb) = (SeedOf(name), dry, room, new Reverb(roomSize));

    /// <param name="name">Two sounds of the same noise would be one, so each has a chance of its own.</param>
    /// <param name="seconds">Length of the result.</param>
    /// <param name="loop">What rings on past the end is heard at the beginning, so that repeating leaves no seam.</param>
    /// <param name="loudness">Wished loudness as <see cref="Loudness"/> measures it.</param>
    public static AudioBuffer Render(string name, IEnumerable<Note> notes, float seconds, bool loop, float roomSize, float loudness)
    {
        int length = (int)(seconds * Rate);
        var sound = new AudioBuffer(length + (loop ? 8 * Rate : 0));
        using (var room = new AudioBuffer(LongestNote))
        {
            var synthesiser = new Synthesiser(name, sound, room, roomSize);
            foreach (var note in notes.OrderBy(note => note.Start))
                synthesiser.Play(note);
            synthesiser.EchoUpTo(sound.Length);
        }
        CutRumble(sound.Left);
        CutRumble(sound.Right);
        sound.Fold(length);
        float measured = Loudness.Of(sound);
        if (measured > -70)
            sound.Scale(Decibels.ToFactor(Math.Min(40, loudness - measured)));
        Limiter.Apply(sound, loop);
        return sound;
    }

    /// <summary>A number of its own for each name, the same on every machine.</summary>
    public static uint SeedOf(string name) => name.Aggregate(2166136261, static (seed, letter) => (seed ^ letter) * 16777619) | 1;

    void Play(Note note)
    {
        EchoUpTo((int)(note.Start * Rate));
        for (var instrument = note.Instrument; instrument != null; instrument = instrument.With)
        {
            int copies = Math.Clamp(instrument.Copies, 1, 7);
            float volume = Decibels.ToFactor(instrument.Level + note.Volume) * note.Strength * 0.3f;
            if (copies == 2)
            {
                Play(instrument, note, volume, 0, note.Pan);
                Play(instrument, note, volume * SecondCopy, instrument.Detune / 50, Math.Clamp(note.Pan + instrument.Width, -1, 1));
                continue;
            }
            volume /= MathF.Sqrt(copies);
            for (int copy = 0; copy < copies; copy++)
            {
                float place = copies == 1 ? 0 : copy * 2f / (copies - 1) - 1;
                Play(instrument, note, volume, place * instrument.Detune / 100, Math.Clamp(note.Pan + place * instrument.Width, -1, 1));
            }
        }
    }

    void EchoUpTo(int end)
    {
        for (; echoed < Math.Min(end, dry.Length); echoed++)
        {
            int at = echoed % LongestNote;
            var (left, right) = reverb.Next(room.Left[at], room.Right[at]);
            room.Left[at] = room.Right[at] = 0;
            dry.Left[echoed] += left;
            dry.Right[echoed] += right;
        }
    }

    /// <summary>Nobody hears what lies below 28 hertz, but it takes room from what can be heard.</summary>
    static void CutRumble(Span<float> samples)
    {
        var filter = new Filter();
        filter.Tune(28, 0);
        for (int i = 0; i < samples.Length; i++)
            samples[i] = filter.High(samples[i]);
    }

    void Play(Instrument instrument, Note note, float volume, float detune, float pan)
    {
        int start = (int)(note.Start * Rate);
        int held = (int)(note.Length * Rate);
        // A fading wave is not worth playing below a thousandth.
        float fade = instrument.Sustain > 0 ? float.PositiveInfinity : instrument.Decay * 1.6f;
        float ring = Math.Max(
            instrument.Wave == Wave.None ? 0 : Math.Min(fade, (float)note.Length + instrument.Release * 1.6f),
            Math.Min(instrument.NoiseDecay * 1.6f + 0.05f, (float)note.Length + 4)
        );
        int end = Math.Min(dry.Length, start + Math.Min(LongestNote, (int)((ring + instrument.Attack) * Rate)));
        if (start < 0 || end <= start)
            return;
        float left = volume * MathF.Cos((pan + 1) * MathF.PI / 4) * 1.414f;
        float right = volume * MathF.Sin((pan + 1) * MathF.PI / 4) * 1.414f;
        float pitch = note.Pitch + instrument.Tune + detune;
        float hertz = Pitch.Hertz(pitch);
        float edge = note.Strength - UsualStrength;
        float brightness = MathF.Pow(2, edge);
        float cutoff = instrument.Cutoff * brightness * brightness;
        float modDepth = instrument.ModDepth * Math.Max(0, 1 + edge * 1.6f);
        var text = instrument.Wave == Wave.String ? new PluckedString(hertz, instrument.Decay, cutoff, ref noise) : null;
        var filter = new Filter();
        var (low, high) = (new Filter(), new Filter());
        low.Tune(instrument.NoiseTo * brightness, 0);
        float thinness = MathF.Sqrt(brightness);
        high.Tune(instrument.NoiseFrom * thinness, 0);
        double phase = Random01();
        double modPhase = 0;
        float attack = Math.Max(1, instrument.Attack * Rate);
        float fall = Fall(instrument.Decay);
        float noiseFall = Fall(instrument.NoiseDecay);
        float releaseFall = Fall(instrument.Release);
        float body = 1;
        float release = 1;
        float hiss = 1;
        int strikes = instrument.Strikes;
        bool filtered = instrument.Cutoff < 18000 && text == null;
        float step = 0;
        for (int i = start; i < end; i++)
        {
            int age = i - start;
            if (age % Block == 0)
            {
                float time = (float)age / Rate;
                float bent = pitch + instrument.Bend * MathF.Exp(-time * 4.6f / Math.Max(0.001f, instrument.BendTime));
                if (instrument.Vibrato > 0)
                    bent += instrument.Vibrato * Math.Clamp((time - instrument.VibratoDelay) * 4, 0, 1) * MathF.Sin(time * instrument.VibratoRate * MathF.Tau);
                if (note.Slide != 0)
                    bent += note.Slide * Math.Clamp(time / (float)note.Length, 0, 1);
                step = Pitch.Hertz(bent) / Rate;
                if (instrument.NoiseFollows)
                {
                    float moved = MathF.Pow(2, (bent - 60) / 12);
                    low.Tune(instrument.NoiseTo * brightness * moved, 0);
                    high.Tune(instrument.NoiseFrom * thinness * moved, 0);
                }
                if (filtered)
                {
                    float sweep = instrument.CutoffSweep * MathF.Exp(-time * 4.6f / Math.Max(0.001f, instrument.CutoffDecay));
                    filter.Tune(cutoff * MathF.Pow(2, sweep + (pitch - 60) / 24), instrument.Resonance);
                }
            }
            float envelope = age < attack ? age / attack : instrument.Sustain + (1 - instrument.Sustain) * (body *= fall);
            if (age > held)
                envelope *= release *= releaseFall;
            float value = 0;
            if (instrument.Wave != Wave.None)
            {
                float bend = 0;
                if (modDepth > 0)
                {
                    modPhase += step * instrument.ModRatio;
                    modPhase -= Math.Floor(modPhase);
                    bend = Sine((float)modPhase) * modDepth * MathF.Exp(-(float)age / Rate * 4.6f / instrument.ModDecay);
                }
                phase += step;
                phase -= Math.Floor(phase);
                value =
                    text != null
                        ? text.Next() * (age > held ? release : Math.Min(1, age / Pluck))
                        : Shape(instrument.Wave, (float)phase, step, bend) * envelope;
                if (filtered)
                    value = filter.Low(value);
            }
            if (instrument.Noise > 0)
            {
                // Each strike begins the noise again, a hundredth of a second after the last.
                if (strikes > 1 && age > 0 && age % 480 == 0)
                {
                    hiss = 1;
                    strikes--;
                }
                hiss *= strikes > 1 ? 0.9925f : noiseFall;
                value += high.High(low.Low(Random01() * 2 - 1)) * hiss * instrument.Noise * Math.Min(1, age / attack);
            }
            dry.Left[i] += value * left;
            dry.Right[i] += value * right;
            room.Left[i % LongestNote] += value * left * instrument.Room;
            room.Right[i % LongestNote] += value * right * instrument.Room;
        }
    }

    /// <summary>Factor per sample that loses 40 decibels in this time.</summary>
    static float Fall(float seconds) => MathF.Exp(-4.6f / Math.Max(1, seconds * Rate));

    float Random01()
    {
        noise ^= noise << 13;
        noise ^= noise >> 17;
        noise ^= noise << 5;
        return (noise >> 8) / 16777216f;
    }

    static float Shape(Wave wave, float phase, float step, float bend)
    {
        switch (wave)
        {
            case Wave.Triangle:
                return 1 - 4 * Math.Abs(Wrap(phase + 0.25f + bend * 0.16f) - 0.5f);
            case Wave.Saw:
                return 2 * phase - 1 - Corner(phase, step);
            case Wave.Square:
                return (phase < 0.5f ? 0.8f : -0.8f) + 0.8f * (Corner(phase, step) - Corner(Wrap(phase + 0.5f), step));
            default:
                return Sine(phase + bend * 0.16f);
        }
    }

    static float Wrap(float phase) => phase - MathF.Floor(phase);

    /// <summary>Rounds the jump of a wave by a sample or two, which keeps false pitches out.</summary>
    static float Corner(float phase, float step)
    {
        if (phase < step)
        {
            float t = phase / step;
            return t + t - t * t - 1;
        }
        if (phase > 1 - step)
        {
            float t = (phase - 1) / step;
            return t * t + t + t + 1;
        }
        return 0;
    }

    /// <summary>Sine of a full circle from 0 to 1, good to a few ten-thousandths.</summary>
    static float Sine(float phase)
    {
        float x = (phase - MathF.Floor(phase) - 0.5f) * 2;
        float y = 4 * x * (1 - Math.Abs(x));
        return -(0.225f * (y * Math.Abs(y) - y) + y);
    }
}
