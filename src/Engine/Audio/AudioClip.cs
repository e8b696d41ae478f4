using Clipcaster.Engine.Assets;

namespace Clipcaster.Engine.Audio;

/// <summary>Something that can be heard. Its length is known from its score, long before it is turned into sound.</summary>
public abstract class AudioClip : DataAsset
{
    /// <summary>Samples per second of all sound.</summary>
    public const int Rate = 44100;

    /// <summary>Seconds.</summary>
    public abstract float Length { get; }

    /// <summary>The end flows into the beginning.</summary>
    [Authored]
    public bool Loops { get; set; }

    /// <summary>Plays on its own thread, so it touches nothing but the clip.</summary>
    public abstract AudioBuffer Render();
}
