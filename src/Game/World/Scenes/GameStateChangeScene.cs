namespace Clipcaster.Game.World;

/// <summary>The way to another place. Whoever enters this state says first where to.</summary>
public class GameStateChangeScene : GameStateBase
{
    sealed class Journey
    {
        public SceneType Scene;
        public float Delay;
    }

    FrameTask? leaving;

    public static SceneType nextScene
    {
        get => GameHost.Current.Get<Journey>().Scene;
        set => GameHost.Current.Get<Journey>().Scene = value;
    }

    /// <summary>Seconds to wait before leaving.</summary>
    public static float delayExecution
    {
        get => GameHost.Current.Get<Journey>().Delay;
        set => GameHost.Current.Get<Journey>().Delay = value;
    }

    /// <summary>Takes the player to a walk point, wherever it is.</summary>
    public static void TravelTo(WalkPointName target)
    {
        SpawnerManager.get.PreferredAnchor = target.ToString();
        (nextScene, delayExecution) = (target.WalkPointScene, 0);
        GameStateManager.get.ChangeGameState(WorldStates.ChangeScene);
    }

    public override void OnEnterImpl()
    {
        var scene = nextScene;
        if (delayExecution > 0)
            leaving = SceneManager.get.Run(Utils.DelayedFunction(() => SceneManager.get.LoadScene(scene), delayExecution));
        else
            SceneManager.get.LoadScene(scene);
    }

    public override void OnExitImpl() => leaving?.Stop();
}
