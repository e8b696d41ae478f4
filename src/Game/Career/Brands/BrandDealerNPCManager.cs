using Clipcaster.Game.Dialogues;
using Clipcaster.Game.Missions;
using Clipcaster.Game.Npcs;
using Clipcaster.Game.Ui;
using Clipcaster.Game.World;

namespace Clipcaster.Game.Career;

/// <summary>Puts today's dealers on their sofas when the player enters the Depot. Each keeps their look all day.</summary>
public sealed class BrandDealerNPCManager
{
    const string Group = "BrandSofa";

    [Authored]
    RandomNPCAge _npcAge;

    [Authored]
    RandomNPCDressing _npcDressing;

    [Authored]
    DialogueGraph _defaultDialogue = null!;

    [Authored]
    PromotionLogic job = null!;

    List<BrandDealerData> _definitions = [];

    /// <summary>Whom the player spoke to last.</summary>
    public BrandDealerData? Speaking { get; private set; }

    public void Init()
    {
        if (!SceneManager.get.InNetwork)
            return;
        PreInitializeBrandDealers();
        foreach (var (seat, dealer) in GameHost.Current.Scenes.FindAll<BrandDealerController>().OrderBy(seat => seat.sofa).Zip(_definitions))
            seat.Initialize(dealer);
    }

    public void Talk(BrandDealerData dealer, RandomCharacterController person, Action whenOver)
    {
        Speaking = dealer;
        dealer.Job ??= OfferJob(dealer.BrandId);
        string brand = LocaleManager.getLiteral(DataManager.get.db.Brand.GetByID(dealer.BrandId)?.brand_name);
        var shownAs = (LocaleManager.getLiteral("_network_dealer_name", brand), IconsManager.get.GetBrandIcon(dealer.BrandId));
        GameStateDialogue.LaunchDialogue(_defaultDialogue, ClipcasterID.None, body: person.charBase, whenOver: whenOver, shownAs: shownAs);
    }

    /// <summary>Makes a brand's job for today, which the orders' app lists too. None if no trend is in that the brand could ask for.</summary>
    PromotionLogic? OfferJob(BrandID brand)
    {
        var offer = (PromotionLogic)job.Copy();
        offer.BrandIdReward = brand;
        offer.IsNDA = GameHost.Current.Random.Range(0, 100) < DataManager.get.db.MissionBalance.NDAPercentage;
        return MissionManager.get.Offer(offer) ? offer : null;
    }

    void PreInitializeBrandDealers()
    {
        int today = (int)TimeManager.get.Time.Value;
        _definitions = DataManager.get.network.CurrentBrandDealers.ConvertAll(brand =>
            _definitions.Find(known => known.BrandId == brand && known.Day == today)
            ?? new(brand, NPCManager.get.randomNPC.GetValidCosmetic(0, _npcAge, _npcDressing, Group), today)
        );
    }
}
