using Clipcaster.Engine.Audio;
using Clipcaster.Engine.Videos;

namespace Clipcaster.Game.Core;

/// <summary>Makes the platform ready, then goes on to the title. At the first start the logo plays meanwhile.</summary>
public sealed class Splashscreen_logos : Component
{
    const string TitleScene = "Scenes/Splashscreen";

    [Authored]
    VideoPlayer videoPlayer = null!;

    bool hasPlayed;

    protected override void WhenStarted()
    {
        Run(Utils.DelayedFunction(PreparePlatform.Get.Init, 0));
        if (PlayerPrefsCustom.AreThere)
        {
            PrepareMusic();
            NextStep();
            return;
        }
        videoPlayer.OnError.AddListener(_ => NextStep());
        videoPlayer.Object.SetActive(true);
        videoPlayer.Play();
        // After the sound of the logo itself.
        CallLater(0.3f, PrepareMusic);
    }

    protected override void EachFrame()
    {
        hasPlayed |= videoPlayer.IsPlaying;
        if (hasPlayed && !videoPlayer.IsPlaying)
            NextStep();
    }

    void NextStep()
    {
        if (!Enabled)
            return;
        Enabled = false;
        if (PreparePlatform.Get.IsCompleted)
            FinishLogos();
        else
            PreparePlatform.Get.OnComplete += FinishLogos;
    }

    /// <summary>The menu should not open in silence while its song is made for the first time.</summary>
    void PrepareMusic()
    {
        if (Host.Get<AudioMixer>().IsHeard && Host.Assets.Load<AudioClip>("MainTheme") is { } theme)
            Host.Get<SoundLibrary>().Prepare([theme]);
    }

    void FinishLogos()
    {
        if (hasPlayed)
            CallLater(0.5f, LoadTitle);
        else
            LoadTitle();
    }

    void LoadTitle() => Host.Scenes.Load(TitleScene);
}
