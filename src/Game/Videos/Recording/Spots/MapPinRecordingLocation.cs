using Clipcaster.Game.Channels;
using Clipcaster.Game.Missions;
using Clipcaster.Game.Trends;
using Clipcaster.Game.World;

namespace Clipcaster.Game.Videos;

/// <summary>Keeps a spot only while people talk about the place, or a mission asks for it.</summary>
public sealed class MapPinRecordingLocation : MissionFollower
{
    [Authored]
    SceneObject recPointGO = null!;

    protected override void InitImpl()
    {
        base.InitImpl();
        if (!IsWanted)
            recPointGO.SetActive(false);
    }

    protected override void WhenMissionGoesOn()
    {
        if (IsWanted)
            recPointGO.OrNull()?.SetActive(true);
    }

    static bool IsWanted =>
        SceneManager.get.sceneConfig is { locationTrend: not TrendName.None and var place }
        && (
            MissionManager.get.ExistsMissionWithTrend(place, ChannelType.streemo)
            || MissionManager.get.ExistsMissionWithTrend(place, ChannelType.vidora)
            || DataManager.get.trends.GetActiveTrends().Exists(active => active.trend == place)
        );
}
