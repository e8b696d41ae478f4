using Clipcaster.Engine.Interface;
using Clipcaster.Engine.Rendering;
using Clipcaster.Game.Characters;
using Clipcaster.Game.Dialogues;
using Clipcaster.Game.Items;
using Clipcaster.Game.Npcs;

namespace Clipcaster.Game.Ui;

public sealed partial class IconsManager
{
    const string ConsolePrefix = "item_console_";
    const string VideoGamePrefix = "item_videogame_";

    /// <summary>Faces of passers-by who have no name.</summary>
    [Authored]
    SpriteAtlas randomMaleClipcasterIcons = null!,
        randomFemaleClipcasterIcons = null!;

    /// <summary>Faces of the town's people, named like their ids, for where no portrait can be taken of them.</summary>
    [Authored]
    SpriteAtlas npcIcons = null!;

    /// <summary>The face of a character. The player's own is a picture of the save slot, which only comes to <paramref name="destImage"/>.</summary>
    public Sprite? GetClipcasterIcon(ClipcasterID id, Picture? destImage = null, int randomID = 0) =>
        id switch
        {
            ClipcasterID.Random => Show(OfStranger(randomID), destImage),
            ClipcasterID.Drone => Show(DataManager.get.drone.DroneIcon ?? brokenDroneIcon, destImage),
            ClipcasterID.you => LoadPortrait(destImage),
            _ => Show(TakePortrait(id) ?? NPCManager.get.GetNPC(id)?.npcIcon ?? npcIcons.Find(id.ToString()), destImage),
        };

    Sprite? OfStranger(int number)
    {
        var (sex, drawn) = number % 2 == 0 ? (ESex.Male, randomMaleClipcasterIcons) : (ESex.Female, randomFemaleClipcasterIcons);
        if (number < 0)
            return At(drawn.Sprites, number);
        int face = DataManager.get.db.RandomNameGenerator.Find(1, number) / 2;
        return GameHost.Current.Get<Portraits>().OfStranger(sex, face) ?? At(drawn.Sprites, face);
    }

    static Sprite? TakePortrait(ClipcasterID id)
    {
        if (!GameHost.Current.Get<RenderWorld>().IsDrawn || NPCManager.get.GetNPC(id) is not { } person)
            return null;
        person.Dress();
        return GameHost.Current.Get<Portraits>().Of(person.CharBase, DialogueEmotion.CalmExpression, (int)id);
    }

    /// <summary>The advert behind a console or video game: one per make, so the last part of the item's name does not count.</summary>
    public Sprite? GetBackgroundAdIcon(Item? item)
    {
        if (!item.Exists())
            return null;
        string name = item.id.GetPrefID();
        string? make = item.itemType switch
        {
            InventoryItemType.Console => name.Replace(ConsolePrefix, ""),
            InventoryItemType.VideoGame => name.Replace(VideoGamePrefix, ""),
            _ => null,
        };
        int end = make?.LastIndexOf('_') ?? -1;
        return end < 0 ? null : brandIcons.Find($"anuncio_{make![..end]}_fondo");
    }

    static Sprite? LoadPortrait(Picture? target)
    {
        if (target.Exists())
            SaveGamedataManager.get.LoadPlayerPortrait(target, GameManager.GameId);
        return null;
    }
}
