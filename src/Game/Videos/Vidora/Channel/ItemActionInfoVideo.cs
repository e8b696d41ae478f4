using Clipcaster.Game.Items;

namespace Clipcaster.Game.Videos;

/// <summary>What can be done with a published video on the player's page.</summary>
public sealed class ItemActionInfoVideo : ItemActions
{
    public int videoID { get; set; }

    protected override void LoadActionsImpl() => Offer("_ui_common_show_info", ShowInfo);

    public void ShowInfo()
    {
        PublishingStates.DataOf<UIInfoVideoData>(PublishingStates.VideoInfo).videoID = videoID;
        GameStateManager.get.ChangeGameState(PublishingStates.VideoInfo);
    }
}
