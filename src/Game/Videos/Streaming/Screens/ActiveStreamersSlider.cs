using Clipcaster.Game.Channels;
using Clipcaster.Game.Npcs;
using Clipcaster.Game.Ui;
using Clipcaster.Game.World;

namespace Clipcaster.Game.Videos;

/// <summary>The player among some who are live too. The rivals stay near the viewers they had when the stream began.</summary>
public sealed class ActiveStreamersSlider : UICommonLiveSort
{
    const int NotListed = 999;

    /// <summary>The share by which a rival's count may stray, and the most of that way that it goes at a time.</summary>
    const float Sway = 0.08f,
        SwayStep = 0.25f;

    readonly List<(UIStreamerData Entry, int AtFirst)> rivals = [];

    /// <summary>With the player.</summary>
    [Authored]
    int maxStreamers = 7;

    UIStreamerData streamerDataPlayer = null!;

    public void GenerateStreamerBoxes(int viewers)
    {
        var streams = DataManager.get.streaming;
        streamerDataPlayer = new UIStreamerData(DataManager.get.vidoraChannel) { value = viewers };
        rivals.AddRange(streams.streamers.Take(maxStreamers - 1).Select(EntryOf).Select(entry => (entry, entry.value)));
        Init(rivals.Select(rival => rival.Entry).Append(streamerDataPlayer));

        UIStreamerData EntryOf(GlitchStreamers rival) =>
            new(DataManager.get.db.Channel.GetByID(rival.channel_id)!) { value = streams.GetStreamerAudience(rival) };
    }

    public void UpdatePlayerViewers(int viewers)
    {
        int before = GetPosition(ClipcasterID.you);
        streamerDataPlayer.value = viewers;
        foreach (var (entry, atFirst) in rivals)
            entry.value = (int)MathF.Round(float.Lerp(entry.value, atFirst * (1 + Host.Random.Range(-Sway, Sway)), SwayStep));
        UpdateNumbers();
        UpdatePositions();
        if (GetPosition(ClipcasterID.you) < before)
            SoundManager.get.PlaySound("gain");
    }

    /// <summary>From 1.</summary>
    public int GetPosition(ClipcasterID owner) =>
        instaces.FindIndex(box => ((UIStreamerData)box.data).Channel.owner == owner) is >= 0 and var index ? index + 1 : NotListed;
}

public sealed class UIStreamerData(Channel channel) : UICommonLifeSortItemData
{
    public Channel Channel { get; } = channel;
}
