namespace Clipcaster.Game.Career;

/// <summary>
/// The brands whose dealers sit on the Depot's sofas, and how well each knows the player. What it takes to be better known is in the
/// table BrandBalance.
/// </summary>
public sealed partial class NetworkManager
{
    /// <summary>The brands whose dealers are here today, one for each sofa. They aren't saved; a loaded morning draws others.</summary>
    public List<BrandID> CurrentBrandDealers { get; } = [];

    /// <summary>How many of them one can meet; none while the door is shut.</summary>
    int BrandDealersToMeet => DepotVariables.ClosedForWorks.IsSet ? 0 : CurrentBrandDealers.Count;

    public int MaxBrandDealerAmount => GetNetworkUpgradeLevel(NetworkUpgradeId.BrandSofa);

    public bool CanAddBrandDealer() => CurrentBrandDealers.Count < MaxBrandDealerAmount;

    public List<BrandID> GetAvailableBrandDealers() => [.. Enum.GetValues<BrandID>().Where(brand => brand != BrandID.None).Except(CurrentBrandDealers)];

    /// <summary>Seats some brand on a free sofa; none without one.</summary>
    public BrandID AddBrandDealer()
    {
        if (!CanAddBrandDealer() || GetAvailableBrandDealers() is not { Count: > 0 } brands)
            return BrandID.None;
        CurrentBrandDealers.Add(GameHost.Current.Random.Pick(brands));
        return CurrentBrandDealers[^1];
    }

    public void FillSofas()
    {
        CurrentBrandDealers.Clear();
        for (int sofa = 0; sofa < MaxBrandDealerAmount; sofa++)
            AddBrandDealer();
    }

    public int GetBrandLevel(BrandID brand) =>
        ProgressOf(brand) is { } known
            ? Db.BrandBalance.All(row => row.score <= known.score && row.fame_level <= DataManager.get.progress.FameLevel).Max(row => (int?)row.brand_level)
                ?? 0
            : 0;

    public void AddBrandScore(BrandID brand, int score)
    {
        if (brand == BrandID.None || score < 0)
            return;
        if (ProgressOf(brand) is { } known)
            known.score += score;
        else
            Db.BrandProgress.Save(new BrandProgress { brand = brand, score = score });
    }

    static BrandProgress? ProgressOf(BrandID brand) => Db.BrandProgress.First(row => row.brand == brand);
}
