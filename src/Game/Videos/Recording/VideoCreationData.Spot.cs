using Clipcaster.Game.Characters;
using Clipcaster.Game.FreeRoam;
using Clipcaster.Game.Trends;

namespace Clipcaster.Game.Videos;

/// <summary>What a recording spot asks of the take that begins there. It holds until the player roams freely again.</summary>
public sealed partial class VideoCreationData
{
    readonly List<TrendName> forcedTrends = [];

    /// <summary>Of the trends of this take, those that the spot stands for.</summary>
    List<TrendName> spotTrends = [];

    /// <summary>Whether the drone films even where or when it otherwise wouldn't.</summary>
    public bool ignoreDroneFeatures { get; set; }

    /// <summary>A screenplay that is offered for this take even if the player hasn't learnt it.</summary>
    public Screenplay? unlockTmpScreenplay { get; set; }

    /// <summary>The person who is filmed with the player.</summary>
    public CharacterBase? targetCharacterBase { get; set; }

    public void ForceTrends(IEnumerable<TrendName> wanted)
    {
        forcedTrends.Clear();
        forcedTrends.AddRange(wanted);
    }

    public void ApplyForcedTrends()
    {
        AddTrends(forcedTrends);
        spotTrends = [.. forcedTrends];
        forcedTrends.Clear();
    }

    /// <summary>The trends so far, but for the spot's sight while the camera looks the other way.</summary>
    public IEnumerable<TrendName> TrendsInPicture() => trends.Where(trend => !spotTrends.Contains(trend) || !TrendManager.IsLeftOut(trend));

    /// <summary>Adds what is around the player, as the camera stands now.</summary>
    public void TakeInScene()
    {
        TrendName[] shown = [.. TrendsInPicture()];
        trends.Clear();
        AddTrends(shown);
        AddTrends(DataManager.get.trends.GetSceneTrends(PlayerManager.get.PlayerGO!.Position, screenplaySelected));
        CheckCombos();
    }

    /// <summary>However the take ends, be it refused or given up, nothing of it reaches the next one.</summary>
    public void ForgetSpotWhenOver()
    {
        GameStateManager.get.OnGameStateChanged -= ForgetSpot;
        GameStateManager.get.OnGameStateChanged += ForgetSpot;
    }

    void ForgetSpot(GameStateBase state)
    {
        if (state is not GameStateIdleBase)
            return;
        GameStateManager.get.OnGameStateChanged -= ForgetSpot;
        forcedTrends.Clear();
        if (targetCharacterBase.Exists())
            targetCharacterBase.PlayGrounded();
        (ignoreDroneFeatures, unlockTmpScreenplay, targetCharacterBase) = (false, null, null);
        selectionData.ResetSelectedAndEvents();
    }
}
