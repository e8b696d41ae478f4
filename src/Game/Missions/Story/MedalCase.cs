using Clipcaster.Game.FreeRoam;

namespace Clipcaster.Game.Missions;

/// <summary>Shows as much of the town's medal as the player has won, and takes a close look at a part that comes new.</summary>
public sealed class MedalCase : QuorelInitializer
{
    static readonly Wait refresh = Wait.Seconds(0.2f),
        admiring = Wait.Seconds(3);

    [Authored]
    GlobalVars won = new();

    /// <summary>In the order in which they are given.</summary>
    [Authored]
    List<SceneObject> parts = [];

    /// <summary>A camera, and what glitters before it.</summary>
    [Authored]
    SceneObject closeUp = null!;

    int Won => DataManager.get.db.Variable.GetVariable(won);

    protected override void InitImpl() => Run(Watch());

    IEnumerator<Wait?> Watch()
    {
        var states = GameStateManager.get;
        int shown = ShowParts();
        while (true)
        {
            yield return refresh;
            if (Won == shown || !states.IsInIdleState)
                continue;
            shown = ShowParts();
            states.ChangeGameState(FreeRoamStates.NoControl);
            closeUp.SetActive(true);
            yield return admiring;
            closeUp.SetActive(false);
            if (states.currentState is GameStateNoControl)
                states.ChangeGameState(FreeRoamStates.Idle);
        }
    }

    int ShowParts()
    {
        int count = Won;
        for (int i = 0; i < parts.Count; i++)
            parts[i].SetActive(i < count);
        return count;
    }
}
