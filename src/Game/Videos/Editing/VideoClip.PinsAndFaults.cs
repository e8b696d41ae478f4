using Clipcaster.Game.Trends;

namespace Clipcaster.Game.Videos;

/// <summary>
/// The pins with which a clip links to its neighbours, and what may be wrong with it. Which events of a take bring a fault is in
/// "ReactionEvents/Middle.xml", and the render points of a clip in "tables/GameBalance/videos.tsv".
/// </summary>
public sealed partial class VideoClip : IHasVideoEffects
{
    /// <summary>The pins of a side that links to nothing.</summary>
    public const string NoPins = "000";

    const int PinsPerSide = 3;

    /// <summary>Whether a video with it is taken down early, or earns nothing.</summary>
    public bool CostsThePay => state is VideoClipState.Copyright or VideoClipState.NotMonetization;

    /// <summary>What it scores for each pin that meets.</summary>
    public int WorthOfPin => score * (effect.HasFlag(VideoEffect.Wipe) ? 2 : 1);

    /// <summary>Shares about so many pins out between both sides. An opening has none before it, a close none after it.</summary>
    public void GeneratePins(int pins)
    {
        var random = GameHost.Current.Random;
        int total = Math.Clamp(pins + random.Inclusive(-1, 1), 0, 2 * PinsPerSide);
        // With two pins or more neither side stays bare: a row of such clips could hardly ever be joined.
        int least = total >= 2 ? 1 : 0;
        int before = random.Inclusive(Math.Max(least, total - PinsPerSide), Math.Min(PinsPerSide, total - least));
        int oneSided = Math.Min(total, PinsPerSide);
        connections_in = is_enter ? NoPins : Side(is_exit ? oneSided : before);
        connections_out = is_exit ? NoPins : Side(is_enter ? oneSided : total - before);
    }

    /// <summary>Moves the pins of its left side until one meets the clip before it, where both have any.</summary>
    public void TurnPinsTowards(VideoClip before)
    {
        for (int turns = 1; turns < PinsPerSide && VideoClipDAO.GetConnectionScore(before, this) == 0; turns++)
            connections_in = connections_in[1..] + connections_in[0];
    }

    public void SetClipState(ReactionEventFlag eventFlag) =>
        state =
            score == 0 ? VideoClipState.Corrupt
            : eventFlag == ReactionEventFlag.Copyright ? VideoClipState.Copyright
            : eventFlag == ReactionEventFlag.NoMonetizable && GameHost.Current.Random.Range(0, 100) > DataManager.get.saveGame.luck
                ? VideoClipState.NotMonetization
            : VideoClipState.None;

    public int GetRenderPointsCost(DAO db) => trendName != TrendName.None ? db.GameBalance.RenderPointsMemeClip : db.GameBalance.RenderPointsClip;

    public void UseInEdition(bool used, int index) => (editor_used, editor_index) = (used, index);

    static string Side(int pins)
    {
        char[] side = [.. new string('1', pins).PadRight(PinsPerSide, '0')];
        side.Shuffle();
        return new string(side);
    }
}
