using Clipcaster.Engine.Audio;

namespace Clipcaster.Desktop;

/// <summary>Takes the sound at a device's pace and drops it, so that a machine without one does the same work.</summary>
sealed class MuteDevice : IDisposable
{
    const int blocksASecond = 50;

    readonly Thread thread;
    volatile bool isClosed;

    public MuteDevice(AudioMixer mixer)
    {
        mixer.OpenWithoutDevice();
        thread = new Thread(() =>
        {
            var block = new float[2 * AudioClip.Rate / blocksASecond];
            for (; !isClosed; Thread.Sleep(1000 / blocksASecond))
                mixer.Mix(block);
        });
        thread.Start();
    }

    public void Dispose()
    {
        isClosed = true;
        thread.Join();
    }
}
