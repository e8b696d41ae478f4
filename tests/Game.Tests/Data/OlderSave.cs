using Clipcaster.Game.Npcs;

namespace Clipcaster.Game.Tests.Data;

/// <summary>A small game as older versions wrote it: without a sum, and without the tables and columns that came later.</summary>
static class OlderSave
{
    public static void Write(string saves, string version)
    {
        using var host = TestGame.Empty(saves);
        string text = string.Concat(Tables(version).Split('\n').Select(line => line.Contains('|') ? line.Replace('|', '\t') + "\t\n" : line + "\n"));
        string folder = Directory.CreateDirectory(Path.Combine(saves, SavedGame.Id)).FullName;
        File.WriteAllBytes(Path.Combine(folder, SavedGame.Id + ".zr2"), EncDec.Encrypt(text, host.Get<CipherSettings>().DataPassPhrase));
    }

    static string Tables(string version) =>
        $"""
            ###SaveGame
            id|money|clipcaster|time|bag_level|storage_space|house_level|weather|drone_name|drone_slots|drone_state|current_town|version
            1|900|you|41.5|1|30|HouseA|Rain|Pip|3|Fine|Center|{version}

            ###SaveGameEnergy
            id|energy_max|energy_current|energy_expense_mult
            1|100|80|1

            ###Channel
            id|name|owner|followers|ranking
            1|Nora at Noon|you|1200|1

            ###ClipcasterData
            id|name|sex|relation_level|next_relation_level|relation_points
            1|Nora|Female|Unknown|Unknown|0
            {(int)ClipcasterID.Teo}|Teo|Male|Friend|Unknown|900
            {(int)ClipcasterID.Runa}|Runa|Female|Buddy|Unknown|60

            ###ClipcasterHeartScene
            id|id_clipcaster|level|viewed
            1|Runa|Buddy|True
            2|Paloma|Friend|True

            ###SocivaPostDB
            id|clipcaster|text|content_type|stay_on_top|stay_on_top_clipcaster
            1|Teo|Come by the arcade|PrivateMessage|True|Teo
            2|Runa|Thanks for yesterday|PrivateMessage|True|Runa

            ###Inventory
            id|id_item|amount|position|space|type|equiped
            1|item_hat_conductor|1|0|CurrentDressing|Hat|True
            2|item_game_shelf_4|1|0|WorkbenchGaming|StorageSpaceGames|True
            3|item_game_shelf_5|1|0|Storage|StorageSpaceGames|False
            4|item_mixer_1_DEFAULT|1|1|Storage|PostAudio|True
            5|item_gpu_cinema|1|0|Bag|GPU|False
            6|item_unique_package_lost|1|1|Bag|Unique|False

            ###ItemUseData
            id|num_videos
            item_videogame_moonbound_01|4
            item_videogame_gulloverboard_01|2

            ###ScreenplayDiscovery
            id|level
            Gameplay|3

            ###MissionState
            id|mission_name|complete|successful
            1|side_post|True|True

            ###TrendVariation
            id|trend|forced_quality|forced_start_day|forced_last_day
            1|Home|4|3|-1

            ###Variable
            id|value
            intro_user_creation_complete|1
            """;
}
