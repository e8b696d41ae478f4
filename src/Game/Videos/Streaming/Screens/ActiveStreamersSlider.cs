using Clipcaster.Game.Channels;
using Clipcaster.Game.Npcs;
using Clipcaster.Game.Ui;
using Clipcaster.Game.World;

namespace Clipcaster.Game.Videos;

/// <summary>The player among some who are live too. The rivals keep the viewers they had when the stream began, so that the player alone decides the race.</summary>
public sealed class ActiveStreamersSlider : UICommonLiveSort
{
    const int NotListed = 999;

    /// <summary>With the player.</summary>
    [Authored]
    int maxStreamers = 7;

    UIStreamerData streamerDataPlayer = null!;

    public void GenerateStreamerBoxes(int viewers)
    {
        var streams = DataManager.get.streaming;
        streamerDataPlayer = new UIStreamerData(DataManager.get.vidoraChannel) { value = viewers };
        Init(streams.streamers.Take(maxStreamers - 1).Select(EntryOf).Append(streamerDataPlayer));

        UIStreamerData EntryOf(GlitchStreamers rival) =>
            new(DataManager.get.db.Channel.GetByID(rival.channel_id)!) { value = streams.GetStreamerAudience(rival) };
    }

    public void UpdatePlayerViewers(int viewers)
    {
        int before = GetPosition(ClipcasterID.you);
        streamerDataPlayer.value = viewers;
        UpdateNumbers();
        UpdatePositions();
        if (GetPosition(ClipcasterID.you) < before)
            SoundManager.get.PlaySound("gain");
    }

    /// <summary>The place of a streamer in the list, from 1.</summary>
    public int GetPosition(ClipcasterID owner) =>
        instaces.FindIndex(box => ((UIStreamerData)box.data).Channel.owner == owner) is >= 0 and var index ? index + 1 : NotListed;
}

public sealed class UIStreamerData(Channel channel) : UICommonLifeSortItemData
{
    public Channel Channel { get; } = channel;
}
