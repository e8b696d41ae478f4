/*
 * Adds a "show info" entry to the inherited actions, which opens the info state for the video in
 * videoID.
 */
using Clipcaster.Game.Items;

namespace Clipcaster.Game.Videos;

/// <summary>What can be done with a published video on the player's page.</summary>
public sealed class ItemActionInfoVideo : ItemActions
{
    public int videoID { get; set; }

    public override void LoadActions()
    {
        base.LoadActions();
        ContextualMenuActions.Add(
            new ContextualMenuAction
            {
                Label_Key = "_ui_common_show_info",
                SortOrder = 20,
                ActionFunc = ShowInfo,
            }
        );
    }

    public void ShowInfo()
    {
        // The state's data gets the video first, so that it is in place when the state changes.
        PublishingStates.DataOf<UIInfoVideoData>(PublishingStates.VideoInfo).videoID = videoID;
        GameStateManager.get.ChangeGameState(PublishingStates.VideoInfo);
    }
}
