using System.Runtime.InteropServices;
using System.Security.Cryptography;
using Clipcaster.Engine.Platform;
using Clipcaster.Game.Core;

namespace Clipcaster.Game.Data;

/// <summary>Makes databases from the shipped tables and saved games, and saved games from databases.</summary>
public static class DAOLoader
{
    const string StaticFile = "/data/static_data.tsv";
    const string DynamicFile = "/data/dynamic_data.tsv";

    // A save ends with a sum over the rest, since deciphering alone does not show every damage.
    // To the tables it is the section of an unknown one.
    const string SealName = "###Seal\n";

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
    public static byte[] SaveDB(DAO dao)
    {
        string text = dao.FormatData(onlyDynamic: true);
        return EncDec.Encrypt(text + SealOf(text), Phrase);
    }

    /// <summary>The database of a save slot, or null when the data is no saved game.</summary>
    public static DAO? LoadDB(byte[] data)
    {
        int end = EncDec.TryDecrypt(data, Phrase, out string text) ? text.LastIndexOf(SealName, StringComparison.Ordinal) : -1;
        if (end < 0 || text[end..] != SealOf(text.AsSpan(0, end)))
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

    static string SealOf(ReadOnlySpan<char> text) => $"{SealName}{Convert.ToHexString(SHA256.HashData(MemoryMarshal.AsBytes(text)))}\n";

    static string Phrase => GameHost.Current.Get<CipherSettings>().DataPassPhrase;

    static string GetShipped(string file, bool isStatic)
    {
        // A checkout plays the tables as they are written.
        if (TableSources.Exist)
            return TableSources.Read(isStatic);

        string path = FileManager.StreamingAssetsPath + file;
        if (!File.Exists(path))
        {
            Log.Error($"Not found filepath \"{path}\"");
            return "";
        }
        return EncDec.TryDecryptString(File.ReadAllText(path), Phrase, out string text) ? text : "";
    }
}
