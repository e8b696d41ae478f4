using Clipcaster.Game.FreeRoam;
using Clipcaster.Game.Logic;
using Clipcaster.Game.Ui;

namespace Clipcaster.Game.Missions;

/// <summary>The mission at which the log opens next.</summary>
public sealed class UIQuestsData : UIGenericData
{
    MissionLogic? mission;

    static UIQuestsData Shared => GameStateManager.get.GetGameState<GameStateUIGeneric>(MissionStates.Log)!.GetData<UIQuestsData>()!;

    /// <summary>Opens the log, at this mission if there is one.</summary>
    public static void OpenLog(MissionLogic? mission)
    {
        Shared.mission = mission;
        GameStateManager.get.ChangeGameState(MissionStates.Log);
    }

    /// <summary>The mission to show first; taking it clears it.</summary>
    public static MissionLogic? Take()
    {
        var wanted = Shared.mission;
        Shared.mission = null;
        return wanted;
    }

    public override void LoadGameData(DAO db) { }
}
