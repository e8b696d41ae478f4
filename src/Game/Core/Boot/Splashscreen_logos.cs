using Clipcaster.Engine.Assets;
using Clipcaster.Engine.Platform;
using Clipcaster.Engine.Scenes;
using Clipcaster.Engine.Videos;

namespace Clipcaster.Game.Core.Boot;

/// <summary>Plays the logo while the platform is made ready, then goes on to the title.</summary>
public sealed class Splashscreen_logos : Component
{
    const string TitleScene = "Scenes/Splashscreen";

    [Authored]
    VideoPlayer? videoPlayer;

    bool hasPlayed;
    bool left;

    /// <summary>Cuts the logo short.</summary>
    public void NextStep()
    {
        if (left)
            return;
        left = true;
        videoPlayer?.Object.SetActive(false);
        var platform = PreparePlatform.Get;
        if (platform.IsCompleted)
            FinishLogos();
        else
            platform.OnComplete += FinishLogos;
    }

    protected override void WhenEnabled() => videoPlayer?.OnError.AddListener(OnErrorVideo);

    protected override void WhenDisabled() => videoPlayer?.OnError.RemoveListener(OnErrorVideo);

    protected override void WhenStarted()
    {
        videoPlayer?.Play();
        Run(Utils.DelayedFunction(PreparePlatform.Get.Init, 0));
    }

    protected override void EachFrame()
    {
        hasPlayed |= videoPlayer?.IsPlaying ?? true;
        if (hasPlayed && videoPlayer?.IsPlaying != true)
            NextStep();
    }

    /// <summary>A logo that cannot be shown keeps nobody from playing.</summary>
    void OnErrorVideo(string message)
    {
        Log.Error($"{videoPlayer?.Name} :: {message}");
        NextStep();
    }

    void FinishLogos() => CallLater(0.5f, () => Host.Scenes.Load(TitleScene));
}
