using Clipcaster.Engine.Assets;
using Clipcaster.Engine.Scenes;

namespace Clipcaster.Game.Core.Boot;

/// <summary>Shows the logo while the platform is made ready, then goes on to the title.</summary>
public sealed class Splashscreen_logos : Component
{
    const string TitleScene = "Scenes/Splashscreen";

    /// <summary>Seconds that the logo stays.</summary>
    [Authored]
    float logoTime = 1.6f;

    bool left;

    /// <summary>Cuts the logo short.</summary>
    public void NextStep()
    {
        if (left)
            return;
        left = true;
        var platform = PreparePlatform.Get;
        if (platform.IsCompleted)
            FinishLogos();
        else
            platform.OnComplete += FinishLogos;
    }

    protected override void WhenStarted()
    {
        Run(Utils.DelayedFunction(PreparePlatform.Get.Init, 0));
        CallLater(logoTime, NextStep);
    }

    void FinishLogos() => CallLater(0.5f, () => Host.Scenes.Load(TitleScene));
}
