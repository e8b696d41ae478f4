using Clipcaster.Engine.Interface;
using Clipcaster.Game.Ui;

namespace Clipcaster.Game.Videos;

/// <summary>The player's published videos as cards, the newest first: those of these days, or all there have been.</summary>
public sealed class UIFreshvidVideoList : Component
{
    readonly List<UIFreshvidVideo> MyVideos = [];

    [Authored]
    Template UIFreshvidVideoPref = null!;

    [Authored]
    SceneObject videosParent = null!;

    [Authored]
    SceneObject noVideoText = null!;

    /// <summary>Whether to show the whole history.</summary>
    [Authored]
    bool allVideos;

    /// <summary>Takes the place of showing a card's ratings when it is pressed.</summary>
    public Action<UIFreshvidVideo>? OnSelect { get; set; }

    public bool HasVideos => DataManager.get.db.Video.First(IsListed) != null;

    /// <summary>Presses the card that has the focus, or else the first.</summary>
    public void PressFocused()
    {
        if ((MyVideos.Find(card => card.Object == EventSystem.Current.Selected) ?? MyVideos.FirstOrDefault()) is { } card)
            Press(card);
    }

    protected override void WhenEnabled() => Run(Fill());

    bool IsListed(Video video) => video.IsOnline && (allVideos || !video.is_deleted);

    IEnumerator<Wait?> Fill()
    {
        var videos = DataManager.get.db.Video.All(IsListed).OrderByDescending(video => video.publish_time).ToList();
        noVideoText.SetActive(videos.Count == 0);
        var filling = Run(ScrollOptimizer.InBatches(videos.Skip(MyVideos.Count), AddCard));
        // The player may move on while a long history is still being made.
        yield return null;
        if (MyVideos.Count > 0)
            UIManager.get.currentScreen!.SetFirstSelected(MyVideos[0].Object, forceSelection_keyboard: true);
        yield return filling;
    }

    void AddCard(Video video)
    {
        var card = UIFreshvidVideoPref.Instantiate<UIFreshvidVideo>(videosParent)!;
        card.Object.Name = $"Video{MyVideos.Count + 1}";
        card.InitFreshvid(video, allVideos);
        card.Get<UIButtonBase>()!.onClick.AddListener(() => Press(card));
        MyVideos.Add(card);
    }

    void Press(UIFreshvidVideo card) => (OnSelect ?? ToggleInfo)(card);

    void ToggleInfo(UIFreshvidVideo pressed)
    {
        bool wasShown = pressed.ShowsInfo;
        foreach (var card in MyVideos)
            card.ShowsInfo = card == pressed && !wasShown;
    }
}
