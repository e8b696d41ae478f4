using Clipcaster.Game.Channels;
using Clipcaster.Game.Missions;
using Clipcaster.Game.Trends;
using Clipcaster.Game.World;

namespace Clipcaster.Game.Videos;

/// <summary>Keeps a spot only while people talk about the place, or a mission asks for it.</summary>
public sealed class MapPinRecordingLocation : QuorelInitializer
{
    [Authored]
    SceneObject recPointGO = null!;

    protected override void InitImpl()
    {
        if (!IsWanted(SceneManager.get.sceneConfig?.locationTrend ?? TrendName.None))
            recPointGO.Destroy();
    }

    static bool IsWanted(TrendName place) =>
        place != TrendName.None
        && (
            MissionManager.get.ExistsMissionWithTrend(place, ChannelType.streemo)
            || MissionManager.get.ExistsMissionWithTrend(place, ChannelType.vidora)
            || DataManager.get.trends.GetActiveTrends().Exists(active => active.trend == place)
        );
}
