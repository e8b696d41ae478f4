using Clipcaster.Engine.Interface;
using Clipcaster.Game.Channels;
using Clipcaster.Game.Ui;

namespace Clipcaster.Game.Videos;

/// <summary>What is in a project: its clips, its trends, and its ratings so far.</summary>
public sealed class UIProjectDetails : Component
{
    [Authored]
    Label titleProject = null!;

    /// <summary>The item that it shows, and the console that was played on.</summary>
    [Authored]
    Label itemText = null!;

    [Authored]
    SceneObject clipsParent = null!;

    [Authored]
    Template clipCard = null!;

    [Authored]
    int mostClips = 8;

    [Authored]
    Label hasMoreClips = null!;

    [Authored]
    UICommonTrendingPanel uiTrendsPanel = null!;

    [Authored]
    int numTrendsLimit = 8;

    [Authored]
    UIVideoRatings ratings = null!;

    /// <summary>Tells whoever has all stars where there are more.</summary>
    [Authored]
    Label nextLevel = null!;

    public void Show(Video project)
    {
        var db = DataManager.get.db;
        titleProject.Text = project.title != "" ? project.title : project.ScreenplayTitle;
        itemText.Text = db.VideoItem.GetFirst(project.id) is { } item
            ? string.Join(" / ", new[] { item.id_item, item.requirement_id }.Where(id => id != "").Select(db.ItemDynamicData.NameOf))
            : "";

        project.LoadClips(db);
        foreach (var old in clipsParent.Children.ToArray())
            old.Destroy();
        foreach (var clip in project.videoClips.Take(mostClips))
            clipCard.Instantiate<UICommonClip>(clipsParent)!.SetClip(clip);
        int more = project.videoClips.Count - mostClips;
        hasMoreClips.Text = more > 0 ? LocaleManager.getLiteral("_ui_project_more_clips", LocaleManager.formatNumber(more)) : "";

        uiTrendsPanel.ClearTrends();
        uiTrendsPanel.AddTrends([.. project.LoadTrends(db).Select(row => row.trend)], limit: numTrendsLimit);
        ratings.ShowProject(project);
        var screenplay = project.GetScreenplay();
        var next = project.HasAllStars && screenplay!.channelType != ChannelType.streemo ? screenplay.GetNextScreenplayLevel(screenplay.CurrentLevel!) : null;
        nextLevel.Object.SetActive(next != null);
        nextLevel.Text = next?.HowToReachIt ?? "";
    }
}
