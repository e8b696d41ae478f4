using System.Security.Cryptography;

namespace Clipcaster.Game.Data;

/// <summary>
/// Keeps the saved games: for each a folder named by the game's id, with the data file and the pictures,
/// and for all of them one list that the menu reads.
/// </summary>
public sealed partial class SaveGamedataManager : ManagerSingleton<SaveGamedataManager>
{
    public const int MaxSavegamesCount = 65535;
    const string SaveDataExt = ".zr2";

    /// <summary>The sums of the data files as this window has read or written them last.</summary>
    readonly Dictionary<string, byte[]> known = [];

    /// <summary>How the last write of the list went. It is written at every start, so the menu knows whether the night could save.</summary>
    EFileResult listResult;

    /// <summary>The folder of all saved games, with a "/" at its end.</summary>
    public string DataPath => Host.Folders.Saves + "/";

    protected override void InitializeImpl(Action? _onFinished) => InitializeSystem(_onFinished);

    public override void EndManager()
    {
        _cache.Clear();
        base.EndManager();
    }

    /// <summary>Reads the list of slots and brings it in step with the files that are there.</summary>
    public void InitializeSystem(Action? onComplete)
    {
        ChangeList(null);
        Log.Info($"InitializeSystem :: Updated {_cache.Count} metas: {string.Join("\n", _cache)}");
        ReportLog.Send(ReportLog.Reason.Savegame);
        onComplete?.Invoke();
    }

    public bool ExistsAnySavegame() => GetAllSavegames().Count > 0;

    /// <summary>The data files of all slots.</summary>
    public List<string> GetAllSavegames() => FileManager.get.GetFiles(DataPath, "*" + SaveDataExt).FindAll(IsDataFile);

    /// <summary>All records, the latest save first, those without a data file too.</summary>
    public List<SavegameMeta> GetAllSavegamesMeta() => [.. _cache];

    public SavegameMeta? GetMostRecentMeta() => _cache.Find(meta => meta.DataFileFound);

    public SavegameMeta? GetSavegameMeta(string? savegameId) => _cache.Find(meta => meta.DataFileFound && meta.GameId == savegameId);

    public string GetDataFolder(string? savegameId) => string.IsNullOrWhiteSpace(savegameId) ? DataPath : $"{DataPath}{savegameId}/";

    /// <summary>Answers the bytes of the slot's data file, or none with the reason.</summary>
    public void LoadGamedata(string? savegameId, Action<FileReadOp<byte[]>> onAction)
    {
        if (!FileManager.IsPlainName(savegameId))
        {
            Log.Warning($"LoadGamedata( savegameId:{savegameId} ) :: Id is no name of a folder");
            onAction(new FileReadOp<byte[]>(EFileResult.ArgumentNotValid));
        }
        else
            FileManager.get.ReadFileBytesAsync(
                DataFile(savegameId),
                read =>
                {
                    if (read.Data != null)
                        known[savegameId] = SHA256.HashData(read.Data);
                    onAction(read);
                }
            );
    }

    /// <summary>
    /// Writes new pictures, then the data, and only then removes pictures that are no longer wanted,
    /// so that a failure at any point leaves the old save complete. Answers whether all of it is written.
    /// </summary>
    /// <param name="replacesOthers">Also if another window has saved this game since it was loaded here.</param>
    public void SaveGamedata(
        string? savegameId,
        byte[]? data,
        string? title,
        float gameTime,
        float money,
        Action<FileOp>? onAction,
        bool replacesOthers = false
    )
    {
        if (!FileManager.IsPlainName(savegameId) || data is not { Length: > 0 } || string.IsNullOrWhiteSpace(title))
        {
            Log.Error($"SaveGamedata( {savegameId}, {data?.Length ?? 0} ) :: Any argument is no valid");
            onAction?.Invoke(new FileOp(EFileResult.ArgumentNotValid));
            return;
        }
        string header = $"SaveGamedata( {savegameId}, {data.Length} )";
        Log.Info($"SaveGamedata( savegameId:{savegameId}, data:{data.Length}, gameTime:{gameTime:0}, money:{money:0} )");
        var result = !replacesOthers && IsChangedElsewhere(savegameId) ? EFileResult.ChangedElsewhere : WriteNewTextures();
        if (result == EFileResult.Success)
            FileManager.get.WriteFileBytesAsync(DataFile(savegameId), data, write => result = write.ResultCode);
        if (result != EFileResult.Success)
        {
            Log.Error($"{header} :: ResultCode = {result}");
            onAction?.Invoke(new FileOp(result));
            return;
        }
        known[savegameId] = SHA256.HashData(data);
        if (!RemoveOldTextures())
            Log.Error($"{header} :: Textures cannot be removed");

        ChangeList(() => UpdateMeta(savegameId, title, gameTime, money));
        onAction?.Invoke(FileOp.SuccessOp);
    }

    /// <summary>Deletes a slot with everything in it. An unknown id does nothing and is not answered.</summary>
    public void RemoveGamedata(string? savegameId, Action? onComplete)
    {
        if (!FileManager.IsPlainName(savegameId) || !_cache.Exists(meta => meta.GameId == savegameId))
            return;
        if (FileManager.get.RemoveFolder(GetDataFolder(savegameId)))
        {
            _textures.Clear();
            ChangeList(() => _cache.RemoveAll(meta => meta.GameId == savegameId));
        }
        else
            Log.Error($"Game folder {GetDataFolder(savegameId)} cannot be deleted");
        onComplete?.Invoke();
    }

    /// <summary>Puts the slot's data aside before a new game is laid over it; false when there is no room for it.</summary>
    public bool KeepCopy(string savegameId, byte[] data)
    {
        bool isKept = false;
        FileManager.get.WriteFileBytesAsync(DataFile(savegameId) + ".old", data, write => isKept = !write.IsError);
        return isKept;
    }

    /// <summary>Why the list could not be written, for whoever tells the player; they hear of it once.</summary>
    public EFileResult? TakeListProblem()
    {
        var result = listResult;
        listResult = EFileResult.Success;
        return result == EFileResult.Success ? null : result;
    }

    bool IsChangedElsewhere(string savegameId)
    {
        byte[]? stored = null;
        FileManager.get.ReadFileBytesAsync(DataFile(savegameId), read => stored = read.Data);
        return stored != null && !(known.TryGetValue(savegameId, out byte[]? sum) && sum.AsSpan().SequenceEqual(SHA256.HashData(stored)));
    }

    string DataFile(string savegameId) => GetDataFolder(savegameId) + savegameId + SaveDataExt;

    bool IsDataFile(string file) =>
        Path.GetFileNameWithoutExtension(file) is var id && FileManager.IsPlainName(id) && Path.GetFullPath(file) == Path.GetFullPath(DataFile(id));
}
