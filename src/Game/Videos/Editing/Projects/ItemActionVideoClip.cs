using Clipcaster.Game.Items;

namespace Clipcaster.Game.Videos;

/// <summary>What can be done with a project in the drone's app.</summary>
public sealed class ItemActionVideoClip : ItemActions
{
    [Authored]
    GlobalVars unlockDeleteProjects = new();

    public Video vid { get; set; } = null!;

    protected override void LoadActionsImpl()
    {
        Offer("_ui_shortcuts_show_video", ShowVideo);
        // The story's first project must not be thrown away here either.
        if (unlockDeleteProjects.IsSet)
            Offer("_ui_shortcuts_delete", () => Get<UIDronMemory>()!.DeleteVideo(vid));
    }

    void ShowVideo()
    {
        PublishingStates.DataOf<UIInfoProjectData>(PublishingStates.ProjectInfo).vid = vid;
        GameStateManager.get.ChangeGameState(PublishingStates.ProjectInfo);
    }
}
