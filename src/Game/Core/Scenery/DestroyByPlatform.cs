namespace Clipcaster.Game.Core;

/// <summary>Takes away what is meant for other machines than a desktop.</summary>
public sealed class DestroyByPlatform : Component
{
    [Authored]
    bool destryForStandalone;

    protected override void WhenCreated()
    {
        if (destryForStandalone)
            Object.Destroy();
    }
}
