using SkiaSharp;

namespace Clipcaster.Game.Missions;

/// <summary>How a kind of channel challenge looks.</summary>
public sealed class ChallengeTypes : DAOData<ChannelChallengeType>
{
    [Names(typeof(SKColor))]
    public string hex_color { get; init; } = "";

    public string icon_name { get; init; } = "";
}

public sealed class ChallengeTypesDAO(DAO db) : DAOTable<ChallengeTypes, ChannelChallengeType>(db, isReadOnly: true);
