using System.Security.Cryptography;
using System.Text;

namespace Clipcaster.Game.Data;

/// <summary>Makes databases from the shipped tables and saved games, and saved games from databases.</summary>
public static class DAOLoader
{
    const string StaticFile = "/data/static_data.tsv";
    const string DynamicFile = "/data/dynamic_data.tsv";

    // Every file written here ends with a sum over the rest, since deciphering alone does not show every damage.
    // To the tables it is the section of an unknown one.
    const string SealName = "###Seal\n";

    /// <summary>The table text of the shipped content; empty when it cannot be read.</summary>
    public static string GetStaticData() => GetShipped(StaticFile, isStatic: true);

    /// <summary>The table text of what a new game starts with.</summary>
    public static string GetDynamicData() => GetShipped(DynamicFile, isStatic: false);

    /// <summary>The database of a new game; an empty one when the shipped tables cannot be read.</summary>
    public static DAO CreateNewDB() => GetDynamicData() is { Length: > 0 } data ? LoadDBFromString(data) : new DAO();

    /// <summary>Only the rows that a new game starts with; null when they cannot be read.</summary>
    public static DAO? ReadNewGame() => GetDynamicData() is { Length: > 0 } data ? Read(data) : null;

    /// <summary>The shipped content with this text laid over it.</summary>
    public static DAO LoadDBFromString(string data)
    {
        var dao = new DAO();
        dao.Load(GetStaticData());
        dao.Load(data);
        foreach (var table in dao.tables.OfType<IChecked>())
            if (table.FindProblem() is { } problem)
                Log.Warning(problem);
        return dao;
    }

    /// <summary>What a save slot consists of.</summary>
    public static byte[] SaveDB(DAO dao) => EncDec.Encrypt(Seal(dao.FormatData(onlyDynamic: true)), Phrase);

    /// <summary>The database of a save slot, or null when the data is no saved game.</summary>
    public static DAO? LoadDB(byte[] data)
    {
        if (Decipher(data) is not { } text)
        {
            Log.Error($"The {data.Length} bytes are no saved game");
            return null;
        }
        return LoadDBFromString(text);
    }

    /// <summary>The slot's own tables without the shipped ones, to tell what game it is; null when the data is no saved game.</summary>
    public static DAO? Peek(byte[] data) => Decipher(data) is { } text ? Read(text) : null;

    /// <summary>Writes the two shipped files below a folder.</summary>
    public static void Pack(string folder)
    {
        Directory.CreateDirectory(folder + "/data");
        File.WriteAllText(folder + StaticFile, EncDec.EncryptString(Seal(TableSources.Read(isStatic: true)), Phrase));
        File.WriteAllText(folder + DynamicFile, EncDec.EncryptString(Seal(TableSources.Read(isStatic: false)), Phrase));
    }

    static string Seal(string text) => text + SealOf(text, text.Length);

    static string? Decipher(byte[] slot) => EncDec.TryDecrypt(slot, Phrase, out string text) && (IsWhole(text, isStatic: false) || IsOlder(text)) ? text : null;

    /// <summary>Older versions wrote no sum, and had fewer tables.</summary>
    static bool IsOlder(string text) =>
        !text.Contains(SealName) && Read(text).SaveGame.GetByID(1) is { } row && SaveVersion.NumberOf(row.version) < SaveVersion.VERSION_NUMBER_CITYSTORIES;

    static DAO Read(string text)
    {
        var dao = new DAO();
        dao.Load(text);
        return dao;
    }

    /// <summary>Whether a text is complete: its sum is right or, in older files without one, every table has a section.</summary>
    static bool IsWhole(string text, bool isStatic)
    {
        if (text.LastIndexOf(SealName, StringComparison.Ordinal) is >= 0 and var end)
            return text.AsSpan(end).SequenceEqual(SealOf(text, end));
        var lines = text.Split('\n', StringSplitOptions.TrimEntries).ToHashSet();
        return new DAO().tables.All(table => table.IsReadOnly() != isStatic || lines.Contains("###" + table.GetName()));
    }

    // Computed over the bytes as written, since half an emoji in a shortened name changes when it is written.
    static string SealOf(string text, int length) => $"{SealName}{Convert.ToHexString(SHA256.HashData(Encoding.Unicode.GetBytes(text, 0, length)))}\n";

    static string Phrase => GameHost.Current.Get<CipherSettings>().DataPassPhrase;

    static string GetShipped(string file, bool isStatic)
    {
        // A checkout plays the tables as they are written.
        if (TableSources.Exist)
            return TableSources.Read(isStatic);

        string path = PreparePlatform.PathOf(file);
        try
        {
            if (EncDec.TryDecryptString(File.ReadAllText(path), Phrase, out string text) && IsWhole(text, isStatic))
                return text;
            Log.Error($"\"{path}\" is damaged");
        }
        catch (Exception exception) when (exception is IOException or UnauthorizedAccessException)
        {
            Log.Error($"\"{path}\" cannot be read :: {exception.Message}");
        }
        return "";
    }
}
