using Clipcaster.Engine.Interface;
using Clipcaster.Game.Logic;
using Clipcaster.Game.Missions;
using Clipcaster.Game.Ui;

namespace Clipcaster.Game.FreeRoam;

/// <summary>The banner that says a mission has begun, is won or has failed. Its template says which.</summary>
public sealed class UIHUDQuestsAnnouncement : Component
{
    const float SecondsBefore = 0.5f;
    const float SecondsShown = 4.5f;
    const float SecondsUntilSeen = 2;

    [Authored]
    SceneObject banner = null!;

    [Authored]
    Label _textMissionType = null!,
        _textMissionTitle = null!;

    /// <summary>Shows the kind of mission, where the banner has no sign of its own.</summary>
    [Authored]
    MissionLook? look;

    /// <summary>What has happened, with the kind of mission at {0}.</summary>
    [Authored]
    LocaleKey news = new();

    /// <param name="onView">The player has had time to read it. Hidden before that, it comes again.</param>
    public void StartAnnouncement(MissionType type, string title, Action onView, Action onCompleted)
    {
        _textMissionType.Text = LocaleManager.getLiteral(news.key, MissionLook.NameOf(type));
        _textMissionTitle.Text = LocaleManager.StripTags(title);
        look?.Show(type);
        Run(Announce(onView, onCompleted));
    }

    protected override void WhenDisabled()
    {
        StopTasks();
        banner.OrNull()?.SetActive(false);
    }

    IEnumerator<Wait?> Announce(Action onView, Action onCompleted)
    {
        yield return Wait.Seconds(SecondsBefore);
        banner.SetActive(true);
        yield return Run(StandingNews.For(SecondsShown, SecondsUntilSeen, onView));
        banner.SetActive(false);
        onCompleted();
    }
}
