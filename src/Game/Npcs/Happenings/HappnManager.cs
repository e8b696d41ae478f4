namespace Clipcaster.Game.Npcs;

/// <summary>Knows which happenings go on in the town.</summary>
/// <remarks>Not built yet: it answers as in a new game.</remarks>
public sealed class HappnManager : ManagerSingleton<HappnManager>
{
    /// <param name="checkingStopTime">Asks only for those that stop the clock.</param>
    public bool IsActiveAnyHappn(bool checkingStopTime) => false;

    public IEnumerator<Wait?> ProcessEndDay()
    {
        yield break;
    }
}
