using Clipcaster.Engine.Scenes;

namespace Clipcaster.Engine.Audio;

/// <summary>The place from which spatial sources are heard. Of several listeners the newest counts.</summary>
public sealed class AudioListener : Component
{
    protected override void WhenEnabled() => Host.Get<AudioMixer>().Add(this);

    protected override void WhenDisabled() => Host.Get<AudioMixer>().Remove(this);
}
