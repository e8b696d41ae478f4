using Clipcaster.Engine.Interface;
using Clipcaster.Game.Npcs;
using Clipcaster.Game.Ui;

namespace Clipcaster.Game.Videos;

/// <summary>One streamer in the live ranking.</summary>
public sealed class UIStreamingSliderBox : UICommonLiveSortItem
{
    [Authored]
    Picture streamerImage = null!;

    [Authored]
    Label streamerName = null!,
        vierwersText = null!,
        rankText = null!;

    /// <summary>Marks the player's own.</summary>
    [Authored]
    SceneObject playerImage = null!;

    public override void ShowDataValue() => vierwersText.Text = LocaleManager.formatNumber(data.value);

    protected override void ShowData()
    {
        var channel = ((UIStreamerData)data).Channel;
        streamerName.Text = channel.Title;
        IconsManager.get.GetClipcasterIcon(channel.owner, streamerImage, channel.id);
        playerImage.SetActive(channel.owner == ClipcasterID.you);
    }

    protected override void SetIndex(int rank)
    {
        base.SetIndex(rank);
        rankText.Text = LocaleManager.formatNumber(rank + 1);
    }
}
