namespace Clipcaster.Engine.Audio;

/// <summary>Walks through a sound sample by sample, and unpacks it on the way. Each listener has one of its own.</summary>
sealed class SoundReader
{
    SoundData? sound;

    // The place between two samples may lie between two frames, too.
    short[] samples = [];
    short[] others = [];
    int frame;
    int otherFrame;

    public void Open(SoundData next)
    {
        if (samples.Length == 0)
            (samples, others) = (new short[SoundCodec.FrameLength * 2], new short[SoundCodec.FrameLength * 2]);
        if (sound == next)
            return;
        sound = next;
        frame = otherFrame = -1;
    }

    /// <summary>From -32768 to 32767.</summary>
    public (short Left, short Right) this[int index]
    {
        get
        {
            int wanted = index / SoundCodec.FrameLength;
            if (wanted != frame)
                Turn(wanted);
            int at = (index - wanted * SoundCodec.FrameLength) * 2;
            return (samples[at], samples[at + 1]);
        }
    }

    void Turn(int wanted)
    {
        (samples, others, frame, otherFrame) = (others, samples, otherFrame, frame);
        if (frame == wanted)
            return;
        sound!.Read(wanted, samples);
        frame = wanted;
    }
}
