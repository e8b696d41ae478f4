using Clipcaster.Game.House;
using Clipcaster.Game.Items;
using Clipcaster.Game.Npcs;
using Clipcaster.Game.World;

namespace Clipcaster.Game.Data;

public sealed class SaveGameDAO(DAO db) : DAOTable<SaveGame, int>(db, isReadOnly: false)
{
    /// <summary>Makes the row of a new game.</summary>
    public SaveGame Initialize()
    {
        var row = new SaveGame
        {
            id = 1,
            name = "SaveGame",
            money = db.GameBalance.StartupMoneyDefault,
            clipcaster = ClipcasterID.you,
            drone_name = "Drone",
            drone_state = ItemState.Fine,
            weather = Weather.SunnyInPhiladelphia,
            karma_level = 1,
            current_town = Town.Port,
            house_level = HouseLevel.HouseA,
            subs_engagement = 50,
            luck = 100,
        };
        Save(row);
        return row;
    }
}
