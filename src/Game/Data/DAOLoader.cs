using Clipcaster.Engine.Platform;
using Clipcaster.Engine.Scenes;
using Clipcaster.Game.Core;

namespace Clipcaster.Game.Data;

/// <summary>Makes databases from the shipped tables and saved games, and saved games from databases.</summary>
public static class DAOLoader
{
    const string StaticFile = "/data/static_data.tsv";
    const string DynamicFile = "/data/dynamic_data.tsv";

    /// <summary>The table text of the shipped content; empty when it cannot be read.</summary>
    public static string GetStaticData() => GetShipped(StaticFile, isStatic: true);

    /// <summary>The table text of what a new game starts with.</summary>
    public static string GetDynamicData() => GetShipped(DynamicFile, isStatic: false);

    public static DAO CreateNewDB() => LoadDBFromString(GetDynamicData());

    /// <summary>The shipped content with this text laid over it.</summary>
    public static DAO LoadDBFromString(string data)
    {
        var dao = new DAO();
        dao.Load(GetStaticData());
        dao.Load(data);
        return dao;
    }

    /// <summary>What a save slot consists of.</summary>
    public static byte[] SaveDB(DAO dao) => EncDec.Encrypt(dao.FormatData(onlyDynamic: true), Phrase);

    /// <summary>The database of a save slot, or null when the data is no saved game.</summary>
    public static DAO? LoadDB(byte[] data)
    {
        if (!EncDec.TryDecrypt(data, Phrase, out string text) || (text != "" && !text.Contains("###")))
        {
            Log.Error($"The {data.Length} bytes are no saved game");
            return null;
        }
        Log.Info("DAO LOADED:\n" + (GameHost.Current.Device.IsDevelopment ? text : $"{text.Length} characters"));
        return LoadDBFromString(text);
    }

    /// <summary>Writes the two shipped files below a folder.</summary>
    public static void Pack(string folder)
    {
        Directory.CreateDirectory(folder + "/data");
        File.WriteAllText(folder + StaticFile, EncDec.EncryptString(TableSources.Read(isStatic: true), Phrase));
        File.WriteAllText(folder + DynamicFile, EncDec.EncryptString(TableSources.Read(isStatic: false), Phrase));
    }

    static string Phrase => GameHost.Current.Get<CipherSettings>().DataPassPhrase;

    static string GetShipped(string file, bool isStatic)
    {
        // A checkout plays the tables as they are written.
        if (TableSources.Exist)
            return TableSources.Read(isStatic);

        string path = FileManager.StreamingAssetsPath + file;
        string cipher;
        if (!FileManager.get.Exists())
        {
            Log.Warning("FileManager cannot be loaded because it has not been initialized");
            cipher = File.ReadAllText(path);
        }
        else if (!FileManager.get.ReadFileWithoutEncrypt(path, out cipher))
            return "";
        return EncDec.TryDecryptString(cipher, Phrase, out string text) ? text : "";
    }
}
