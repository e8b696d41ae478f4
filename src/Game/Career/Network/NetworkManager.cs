namespace Clipcaster.Game.Career;

/// <summary>The creator network: its building and its collaborators.</summary>
/// <remarks>Not built yet: it answers as in a new game.</remarks>
public sealed class NetworkManager
{
    public NetworkRoom? GetMaxNetworkRoom() => DataManager.get.db.NetworkRoom.First(room => room.room_level == 1);

    public void Init() { }

    public bool CanAddBrandDealer() => false;

    public List<BrandID> GetAvailableBrandDealers() => [];

    public BrandID AddBrandDealer() => BrandID.None;

    public void AddBrandScore(BrandID brand, int score) { }

    public void Enable() { }

    public void Disable() { }

    public void Update(float deltaTime) { }
}
