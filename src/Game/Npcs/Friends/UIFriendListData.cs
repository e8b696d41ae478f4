using Clipcaster.Game.Ui;

namespace Clipcaster.Game.Npcs;

/// <summary>The town's people, the closest first, and what each thinks of which present.</summary>
public sealed class UIFriendListData : UIGenericData
{
    public List<ClipcasterRow> contacts { get; private set; } = [];
    public List<ClipcastersGift> clipcasterGiftElements { get; private set; } = [];

    public override void LoadGameData(DAO db)
    {
        contacts = [.. DataManager.get.relations.GetContactsList().OrderByDescending(contact => (contact.relation_level, contact.relation_points))];
        clipcasterGiftElements = db.ClipcastersGift.Fill();
    }
}
