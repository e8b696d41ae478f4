namespace Clipcaster.Game.World;

/// <summary>Lets events of the interface play effects by name, and a panel be heard when it comes.</summary>
public sealed class PlaySound : Component
{
    [Authored]
    SoundName whenShown;

    public void PlayUISound(SoundName soundName) => SoundManager.get.PlaySound(soundName);

    protected override void WhenEnabled()
    {
        if (!whenShown.IsEmpty)
            PlayUISound(whenShown);
    }
}
