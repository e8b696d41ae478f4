using Clipcaster.Game.Ui;

namespace Clipcaster.Game.Videos;

/// <summary>What the drone holds: the projects that wait to be edited, and its modules.</summary>
public sealed class UIDronMemoryData : UIGenericData
{
    public List<Video> videos { get; private set; } = [];

    public List<DroneFeatureUnlocked> droneFeatures { get; private set; } = [];

    /// <summary>The inventory row of the bench for which a project is being chosen.</summary>
    public int IdInv { get; set; }

    public override void LoadGameData(DAO db)
    {
        videos = [.. db.Video.All(video => video is { is_deleted: false, state: VideoPublishState.Project }).OrderBy(video => video.id)];
        droneFeatures = [.. db.DroneFeatureUnlocked.Fill()];
    }

    /// <summary>The data of the screen that the present state shows.</summary>
    public static UIDronMemoryData Current => PublishingStates.DataOf<UIDronMemoryData>(GameStateManager.get.currentState!.Name);

    public static string MemoryText => $"{DataManager.get.drone.DroneUsedMemory}/{DataManager.get.drone.DroneUnlockedMemory}";

    /// <summary>Its size and age, which tell it from others of the same screenplay.</summary>
    public static string DetailOf(Video project) =>
        LocaleManager.getLiteral(
            "_ui_project_detail",
            LocaleManager.formatNumber(project.num_clips),
            new GameDateTime(project.create_time).GetShortDateHourString()
        );

    /// <summary>A question that says which project it is about.</summary>
    public static string AskAbout(Video project, string question) => $"{question}\n{project.ScreenplayTitle}\n{DetailOf(project)}";

    /// <summary>Asks first. The trends of a deleted project may be filmed again today.</summary>
    public void AskToDelete(Video project, Action whenDeleted) =>
        UIManager.get.popups.Confirm(
            AskAbout(project, LocaleManager.getLiteral("_ui_popup_delete_project_confirmation")),
            () =>
            {
                var game = DataManager.get;
                foreach (var row in project.LoadTrends(game.db))
                    game.trends.EraseUsedTrendToday(row.trend);
                project.DeleteVideo(game.db, soft: false);
                videos.Remove(project);
                whenDeleted();
            },
            losesSomething: true
        );
}
