using Clipcaster.Engine.Rendering;
using Clipcaster.Game.Ui;

namespace Clipcaster.Game.Videos;

/// <summary>The player's published videos as cards: those of these days, or all there have been.</summary>
public sealed class UIFreshvidVideoList : Component
{
    readonly List<UIFreshvidVideo> MyVideos = [];

    [Authored]
    Template UIFreshvidVideoPref = null!;

    [Authored]
    SceneObject videosParent = null!;

    [Authored]
    SceneObject noVideoText = null!;

    /// <summary>The whole history, the newest first.</summary>
    [Authored]
    bool allVideos;

    /// <summary>Takes the place of showing a card's ratings when it is pressed.</summary>
    public Action<UIFreshvidVideo>? OnSelect { get; set; }

    protected override void WhenEnabled() => Run(Fill());

    IEnumerator<Wait?> Fill()
    {
        var videos = DataManager
            .get.db.Video.All(video => video.IsOnline && (allVideos || !video.is_deleted))
            .OrderBy(video => allVideos ? -video.publish_time : video.publish_time)
            .ToList();
        noVideoText.SetActive(videos.Count == 0);
        yield return Run(ScrollOptimizer.InBatches(videos.Skip(MyVideos.Count), AddCard));
        if (MyVideos.Count > 0)
            UIManager.get.currentScreen!.SetFirstSelected(MyVideos[0].Object);
    }

    void AddCard(Video video)
    {
        var card = UIFreshvidVideoPref.Instantiate<UIFreshvidVideo>(videosParent)!;
        card.Object.Name = $"Video{MyVideos.Count + 1}";
        card.InitFreshvid(video, allVideos);
        card.Get<UIButtonBase>()!.onClick.AddListener(() => (OnSelect ?? ToggleInfo)(card));
        MyVideos.Add(card);
    }

    void ToggleInfo(UIFreshvidVideo pressed)
    {
        bool wasShown = pressed.ShowsInfo;
        foreach (var card in MyVideos)
            card.ShowsInfo = card == pressed && !wasShown;
    }
}
