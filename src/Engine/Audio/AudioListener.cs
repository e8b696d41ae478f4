using Clipcaster.Engine.Scenes;

namespace Clipcaster.Engine.Audio;

/// <summary>The ears. Spatial sources are heard from here; of several listeners the newest counts.</summary>
public sealed class AudioListener : Component
{
    protected override void WhenEnabled() => Host.Get<AudioMixer>().Add(this);

    protected override void WhenDisabled() => Host.Get<AudioMixer>().Remove(this);
}
