using Clipcaster.Game.Data;

namespace Clipcaster.Game.Missions.Tables;

/// <summary>How a kind of channel challenge looks.</summary>
public sealed class ChallengeTypes : DAOData<ChannelChallengeType>
{
    public string hex_color { get; init; } = "";
    public string icon_name { get; init; } = "";
}
