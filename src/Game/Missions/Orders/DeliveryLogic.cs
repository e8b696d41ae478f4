using Clipcaster.Game.Dialogues;
using Clipcaster.Game.Items;
using Clipcaster.Game.Logic;
using Clipcaster.Game.Npcs;
using Clipcaster.Game.World;

namespace Clipcaster.Game.Missions;

/// <summary>A package waits in a shop, and somebody whom the player knows waits for it.</summary>
public sealed class DeliveryLogic : OrderLogic
{
    /// <summary>A player with less money than this may draw it whatever their followers.</summary>
    [Authored]
    int forcedWithLessThanMoney = 1000;

    SceneType shop;

    public override OrderType orderType => OrderType.Delivery;

    public override EMapSpot CurrentSpot => IsFetched ? EMapSpot.None : base.CurrentSpot;

    public override ClipcasterID CurrentPerson => IsFetched ? Applicant : ClipcasterID.None;

    public override ItemID? CurrentItem => IsFetched ? DataManager.get.relations.key_item_delivery_mission : null;

    bool IsFetched => value > 0;

    public override bool IsGenerationForced() => DataManager.get.money.GetMoney() < forcedWithLessThanMoney;

    public override bool CanBeGenerated() => (EDayOfWeek)TimeManager.get.Time.DayOfWeek != EDayOfWeek.Sunday;

    public override List<string> GetParametersTitle() => [ApplicantName];

    public override List<string> GetParametersDescription() => [Db.Scene.GetByID(shop)?.locale_name ?? "", ApplicantName];

    protected override bool InitializeOrderImpl()
    {
        var known = GetAvailableNPC().FindAll(person => person.relation_level >= SocialRelationLevel.Acquaintance);
        if (known.Count == 0)
            return false;
        var recipient = Chance.Pick(known);
        // The package waits in any shop but the recipient's own.
        var shops = GetAvailableScenes().FindAll(scene => scene.id != recipient.preferred_store);
        if (shops.Count == 0)
            return false;
        Remember(new MissionStateParams { scene = Chance.Pick(shops).id, clipcaster = recipient.id });
        return true;
    }

    protected override void LoadOrderImpl(List<MissionStateParams> rows)
    {
        shop = rows.FirstOrDefault()?.scene ?? SceneType.None;
        worldMapSpot = Db.WorldMapSpot.First(spot => spot.scene == shop)?.id ?? worldMapSpot;
        GetNodes<SceneValueNode>().ForEach(node => node.value = shop);
    }

    /// <summary>Whoever gets the package has a word for it.</summary>
    protected override void WhenCompleted()
    {
        base.WhenCompleted();
        string thanks = "_parcel_thanks_" + Applicant;
        if (LocaleManager.HasText(thanks) && CharacterBodies.Present(Applicant) is { } body)
            body.Run(NPCManager.get.WhenQuiet(() => NPCManager.get.ShowNPCSpeakingText(Applicant, body.Object, thanks)));
    }

    static List<SceneRow> GetAvailableScenes() => Db.Scene.All(scene => scene.is_shop && TodaysReach.HasPlace(scene.id) && TodaysReach.LetsDroneIn(scene));
}
