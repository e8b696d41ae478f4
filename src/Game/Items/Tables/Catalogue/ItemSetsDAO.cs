/*
 * Gives read-only access to the item sets, by string key or through a property for each known set.
 * A property calls Named without an argument, and C# fills in the property's own name, which
 * GetByID then looks up. The name is therefore the key, and renaming a property makes it ask for
 * another row. The one exception passes a constant, because its key cannot be written as a name.
 * Nothing is kept here between reads: each one calls GetByID again.
 */
using System.Runtime.CompilerServices;

namespace Clipcaster.Game.Items;

/// <summary>The sets of the shipped content, each also under its own name; null where the content has none.</summary>
public sealed class ItemSetsDAO(DAO db) : DAOTable<ItemSets, string>(db, isReadOnly: true)
{
    // Saved games know this set by a key with two invisible letters in it.
    const string CyberTattooKey = "VT_Set_Cyber\u200B\u200BTattooPack_01";

    /// <summary>
    /// Reading this calls GetByID("VT_Set_BeardPack_01"). To add a set, add a property spelt
    /// exactly like its key.
    /// </summary>
    public ItemSets? VT_Set_BeardPack_01 => Named();
    public ItemSets? VT_Set_BoardGamesBundle_01 => Named();
    public ItemSets? VT_Set_CasualPackage_01 => Named();
    public ItemSets? VT_Set_ComicsPack_01 => Named();
    public ItemSets? VT_Set_ComputerBundle_01 => Named();
    /// <summary>
    /// The number is part of the key, so each numbered bundle is a row of its own and may be null
    /// while its neighbours are not.
    /// </summary>
    public ItemSets? VT_Set_ComputerBundle_02 => Named();
    public ItemSets? VT_Set_ComputerBundle_03 => Named();
    public ItemSets? VT_Set_ComputerBundle_04 => Named();
    public ItemSets? VT_Set_ComputerBundle_05 => Named();
    public ItemSets? VT_Set_ComputerBundle_06 => Named();
    /// <summary>
    /// Named would look for the visible name, which is two characters shorter than the stored key
    /// and does not match it.
    /// </summary>
    public ItemSets? VT_Set_CyberTattooPack_01 => GetByID(CyberTattooKey);
    public ItemSets? VT_Set_DecorationPack_01 => Named();
    public ItemSets? VT_Set_DecorationPack_02 => Named();
    public ItemSets? VT_Set_DigitalPackage_01 => Named();
    public ItemSets? VT_Set_DrillingPackage_01 => Named();
    public ItemSets? VT_Set_DronePack_01 => Named();
    public ItemSets? VT_Set_DronePack_02 => Named();
    public ItemSets? VT_Set_DronePack_03 => Named();
    public ItemSets? VT_Set_ElegantPackage_01 => Named();
    public ItemSets? VT_Set_FuturisticSet_01 => Named();
    public ItemSets? VT_Set_GamePack_01 => Named();
    public ItemSets? VT_Set_GamePack_02 => Named();
    public ItemSets? VT_Set_GamePack_03 => Named();
    public ItemSets? VT_Set_GamePack_04 => Named();
    public ItemSets? VT_Set_GianniExecutivePack_01 => Named();
    public ItemSets? VT_Set_GianniExecutivePack_02 => Named();
    public ItemSets? VT_Set_GianniVipPack_01 => Named();
    public ItemSets? VT_Set_GianniVipPack_02 => Named();
    public ItemSets? VT_Set_GothicSet_01 => Named();
    public ItemSets? VT_Set_GothicSet_02 => Named();
    public ItemSets? VT_Set_GuitarPack_01 => Named();
    public ItemSets? VT_Set_HairstylesPack_01 => Named();
    public ItemSets? VT_Set_HairstylesPack_02 => Named();
    public ItemSets? VT_Set_HelmetPack_01 => Named();
    public ItemSets? VT_Set_HighGianniPack_01 => Named();
    public ItemSets? VT_Set_HighGianniPack_02 => Named();
    public ItemSets? VT_Set_KanjiTattooPack_01 => Named();
    public ItemSets? VT_Set_KiwiPack_01 => Named();
    public ItemSets? VT_Set_KiwiPack_02 => Named();
    public ItemSets? VT_Set_MaoriTattooPack_01 => Named();
    public ItemSets? VT_Set_MarinePack_01 => Named();
    public ItemSets? VT_Set_MusicPack_01 => Named();
    public ItemSets? VT_Set_NinjaPack_01 => Named();
    /// <summary>
    /// The word order differs between keys, as in PackFigures and PanelPack. Making the names
    /// uniform would break the lookup.
    /// </summary>
    public ItemSets? VT_Set_PackFigures_01 => Named();
    public ItemSets? VT_Set_PackJackets_01 => Named();
    public ItemSets? VT_Set_PackLamps_01 => Named();
    public ItemSets? VT_Set_PalacePack_01 => Named();
    public ItemSets? VT_Set_PanelPack_01 => Named();
    public ItemSets? VT_Set_PianoSet_01 => Named();
    public ItemSets? VT_Set_PlayerPack_01 => Named();
    public ItemSets? VT_Set_PlaySpecialPack_01 => Named();
    public ItemSets? VT_Set_RefreshingPack_01 => Named();
    public ItemSets? VT_Set_Relax_01 => Named();
    public ItemSets? VT_Set_RugPack_01 => Named();
    public ItemSets? VT_Set_RugPack_02 => Named();
    public ItemSets? VT_Set_Sequoia_01 => Named();
    public ItemSets? VT_Set_Sphere_01 => Named();
    public ItemSets? VT_Set_StormPack_01 => Named();
    public ItemSets? VT_Set_TropicalSet_01 => Named();
    public ItemSets? VT_Set_TropicalSet_02 => Named();
    public ItemSets? VT_Set_UnicornPack_01 => Named();
    public ItemSets? VT_Set_UtilityPackage_01 => Named();
    public ItemSets? VT_Set_WindowsPack_01 => Named();

    /// <summary>
    /// Call it without an argument, and straight from the property: from a helper method, the key
    /// would be the helper's name.
    /// </summary>
    ItemSets? Named([CallerMemberName] string key = "") => GetByID(key);
}
