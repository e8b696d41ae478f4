using System.Text.Json;

namespace Clipcaster.Game.Data;

/// <summary>The list of slots. The slots' own files are the truth; the list only spares the menu opening them.</summary>
public sealed partial class SaveGamedataManager
{
    /// <summary>The records of all slots, the latest save first.</summary>
    readonly List<SavegameMeta> _cache = [];

    string MetaFilepath => DataPath + Encryptor.CheckSumSHA1("SavegameMeta", 31) + ".zrm";

    /// <summary>Reads the list again first, since the game may be open in a second window.</summary>
    void ChangeList(Action? change)
    {
        LoadCache();
        change?.Invoke();
        CheckAndCreateMetas();
        SaveCache();
    }

    void UpdateMeta(string savegameId, string title, float gameTime, float money)
    {
        var meta = _cache.Find(meta => meta.GameId == savegameId);
        if (meta == null)
            _cache.Add(meta = new SavegameMeta { GameId = savegameId });
        var now = Host.Clock.UtcNow;
        // Never negative, since the player may have set the system's clock back.
        meta.PlayedTime += Math.Max(0, (now - DataManager.get.StartingDateTime).Ticks);
        DataManager.get.StartingDateTime = now;
        meta.Title = title;
        meta.DataFilepath = DataFile(savegameId);
        meta.GameTime = gameTime;
        meta.Money = money;
        meta.Version = Host.Device.Version;
        meta.FileDateTime = now.Ticks;
        meta.DataFileDate = File.GetLastWriteTimeUtc(meta.DataFilepath).Ticks;
    }

    /// <summary>Takes the stored records. What is only known here, or known from a later save, stays while its slot does.</summary>
    void LoadCache()
    {
        _cache.RemoveAll(meta => !File.Exists(DataFile(meta.GameId)));
        foreach (var stored in ReadList().Where(meta => meta is { IsSound: true }))
        {
            _cache.RemoveAll(meta => meta.GameId == stored.GameId && meta.FileDateTime <= stored.FileDateTime);
            if (!_cache.Exists(meta => meta.GameId == stored.GameId))
                _cache.Add(stored);
        }
    }

    List<SavegameMeta> ReadList()
    {
        string? text = null;
        if (FileManager.get.ExistsFile(MetaFilepath))
            FileManager.get.ReadFileStringAsync(MetaFilepath, read => text = read.Data);
        try
        {
            return string.IsNullOrWhiteSpace(text) ? [] : JsonSerializer.Deserialize<MetaFile>(text)?.Items ?? [];
        }
        catch (JsonException exception)
        {
            Log.Error($"FromJsonArray( {text?.Length} ) :: {exception.Message}");
            return [];
        }
    }

    /// <summary>A slot whose record is lost or tells of another file gets a new one; a record whose slot is gone stays, marked.</summary>
    void CheckAndCreateMetas()
    {
        var files = GetAllSavegames();
        foreach (string file in files)
        {
            string id = Path.GetFileNameWithoutExtension(file);
            var meta = _cache.Find(meta => meta.GameId == id) ?? _cache.Find(meta => meta.DataFilepath == file);
            if (meta == null)
                _cache.Add(meta = new SavegameMeta { Title = LocaleManager.getLiteral("_ui_mainmenu_savegame_unknown") });
            if (meta.DataFileDate != File.GetLastWriteTimeUtc(file).Ticks)
                Describe(meta, file);
            (meta.GameId, meta.DataFilepath) = (id, file);
        }
        foreach (var meta in _cache)
            meta.DataFileFound = files.Exists(file => Path.GetFileNameWithoutExtension(file) == meta.GameId);
        _cache.Sort((a, b) => b.FileDateTime.CompareTo(a.FileDateTime));
    }

    /// <summary>Asks the slot itself, which knows all but how long it was played.</summary>
    static void Describe(SavegameMeta meta, string file)
    {
        meta.FileDateTime = meta.DataFileDate = File.GetLastWriteTimeUtc(file).Ticks;
        FileManager.get.ReadFileBytesAsync(
            file,
            read =>
            {
                if (read.Data == null || DAOLoader.Peek(read.Data) is not { } db || db.SaveGame.GetByID(1) is not { } row)
                    return;
                if (SavegameMeta.AreInRange(row.time, row.money))
                    (meta.GameTime, meta.Money, meta.Version) = (row.time, row.money, row.version);
                if (db.ClipcasterData.GetByID((int)row.clipcaster) is { name.Length: > 0 } player)
                    meta.Title = player.name;
            }
        );
    }

    void SaveCache() =>
        FileManager.get.WriteFileStringAsync(
            MetaFilepath,
            JsonSerializer.Serialize(new MetaFile(_cache)),
            write =>
            {
                listResult = write.ResultCode;
                if (write.IsError)
                    Log.Error($"No SavegameMeta can be saved in {MetaFilepath} :: Result = {write.ResultCode}");
            }
        );

    sealed record MetaFile(List<SavegameMeta>? Items);
}
