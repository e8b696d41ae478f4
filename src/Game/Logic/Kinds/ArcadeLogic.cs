namespace Clipcaster.Game.Logic;

/// <summary>The graph of an arcade machine.</summary>
public sealed class ArcadeLogic : VisualLogic
{
    [Authored]
    string ArcadeName = "";

    /// <summary>The machines show their scores on their own screens, so this only notes it.</summary>
    public void ShowScore(int score) => Log.Info($"Score on {ArcadeName}: {score}", this);
}
