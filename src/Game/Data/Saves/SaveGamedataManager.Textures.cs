using Clipcaster.Engine.Interface;
using SkiaSharp;

namespace Clipcaster.Game.Data;

public sealed partial class SaveGamedataManager
{
    const string TEXTURE_EXT = ".jpg",
        Portrait = "portrait";
    const int Quality = 80;

    /// <summary>Pictures by their path. Changes reach the disk with the next save.</summary>
    readonly Dictionary<string, CachedTexture> _textures = [];

    // A picture that a screen may still show is only let go of here, never disposed of.
    sealed class CachedTexture
    {
        public SKImage? Data { get; set; }
        public bool IsDeleted { get; set; }
        public bool IsDirty { get; set; }
    }

    /// <summary>Empty, which no file has for a path, when one of the names, or a link in a stranger's save, would lead out of the slot.</summary>
    public string GetTexturePath(string? savegameId, string? relativeFolder, string textureId)
    {
        string folder = string.IsNullOrEmpty(relativeFolder) ? "" : relativeFolder + "/";
        bool staysInside =
            (string.IsNullOrWhiteSpace(savegameId) || FileManager.IsPlainName(savegameId))
            && FileManager.IsPlainName(textureId)
            && folder.Split('/')[..^1].All(FileManager.IsPlainName)
            && (folder == "" || new DirectoryInfo(GetDataFolder(savegameId) + relativeFolder).LinkTarget == null);
        return staysInside ? GetDataFolder(savegameId) + folder + textureId + TEXTURE_EXT : "";
    }

    /// <summary>The pictures of a folder: those on the disk, and those that wait to be written.</summary>
    public IEnumerable<string> GetTextureIds(string? savegameId, string relativeFolder)
    {
        string folder = GetDataFolder(savegameId) + relativeFolder + "/";
        return FileManager
            .get.GetFiles(folder, "*" + TEXTURE_EXT)
            .Concat(_textures.Keys.Where(path => path.StartsWith(folder, StringComparison.Ordinal)))
            .Select(path => Path.GetFileNameWithoutExtension(path));
    }

    /// <summary>Answers the picture, or none when there is none.</summary>
    public void LoadTexture(string? savegameId, string? relativeFolder, string textureId, Action<SKImage?>? onComplete)
    {
        string path = GetTexturePath(savegameId, relativeFolder, textureId);
        var known = _textures.GetValueOrDefault(path);
        if (known?.Data == null && FileManager.get.ExistsFile(path))
            FileManager.get.ReadFileBytesAsync(
                path,
                read =>
                {
                    string call = $"LoadTexture( saveId:{savegameId}, folder:{relativeFolder}, textureId:{textureId} )";
                    if (read.IsError)
                        Log.Error($"{call} :: Result = {read.ResultCode}");
                    else if (read.Data!.Length == 0)
                        Log.Warning($"{call} :: The file is empty");
                    else if (SKImage.FromEncodedData(read.Data) is { } image)
                        (known ??= _textures[path] = new CachedTexture()).Data = image;
                    else
                        Log.Error($"{call} :: No loaded image from data size = {read.Data.Length}");
                }
            );
        onComplete?.Invoke(known?.Data);
    }

    /// <summary>The picture if it is in memory.</summary>
    public SKImage? GetTexture(string? savegameId, string? relativeFolder, string textureId) =>
        _textures.GetValueOrDefault(GetTexturePath(savegameId, relativeFolder, textureId))?.Data;

    /// <summary>Answers the player's portrait of a slot, if it has one.</summary>
    public void LoadPortrait(string? saveGameId, Action<SKImage?> onComplete) => LoadTexture(saveGameId, Portrait, Portrait, onComplete);

    /// <summary>Shows the player's portrait of a slot, or else the other picture.</summary>
    public void LoadPlayerPortrait(Picture? iconImg, string? saveGameId, Sprite? defaultPortrait = null)
    {
        iconImg.OrNull()?.Object.SetActive(false);
        LoadPortrait(
            saveGameId,
            image =>
            {
                if (!iconImg.Exists())
                {
                    UnloadTexture(saveGameId, Portrait, Portrait);
                    return;
                }
                iconImg.ShowOrHide(image != null ? new Sprite(image, Portrait, ownsImage: false) : defaultPortrait);
            }
        );
    }

    /// <summary>Keeps the picture for the next save.</summary>
    public void SaveTexture(string? savegameId, string? relativeFolder, string textureId, SKImage texture)
    {
        if (GetTexturePath(savegameId, relativeFolder, textureId) is { Length: > 0 } path)
            _textures[path] = new CachedTexture { Data = texture, IsDirty = true };
        else
            Log.Error($"SaveTexture( saveId:{savegameId}, folder:{relativeFolder}, textureId:{textureId} ) :: It would lie outside the slot");
    }

    /// <summary>Frees the memory of a picture that is not waiting to be written.</summary>
    public void UnloadTexture(string? savegameId, string? relativeFolder, string textureId)
    {
        if (_textures.GetValueOrDefault(GetTexturePath(savegameId, relativeFolder, textureId)) is { IsDirty: false } known)
            known.Data = null;
    }

    /// <summary>Lets the next save remove the picture.</summary>
    public void RemoveTexture(string? savegameId, string? relativeFolder, string textureId)
    {
        string path = GetTexturePath(savegameId, relativeFolder, textureId);
        if (_textures.TryGetValue(path, out var known))
            known.IsDeleted = true;
        else if (FileManager.get.ExistsFile(path))
            _textures[path] = new CachedTexture { IsDeleted = true };
    }

    /// <summary>Answers how it went, or how the first one failed.</summary>
    EFileResult WriteNewTextures()
    {
        var result = EFileResult.Success;
        foreach (var (path, texture) in _textures)
        {
            if (texture.IsDeleted)
                continue;
            if (texture is { IsDirty: true, Data: { } image })
            {
                using var jpeg = image.Encode(SKEncodedImageFormat.Jpeg, Quality);
                FileManager.get.WriteFileBytesAsync(
                    path,
                    jpeg.ToArray(),
                    write =>
                    {
                        texture.IsDirty = write.IsError;
                        if (!write.IsError)
                            return;
                        Log.Error($"Saved texture {path} :: ResultCode = {write.ResultCode}");
                        if (result == EFileResult.Success)
                            result = write.ResultCode;
                    }
                );
            }
            if (!texture.IsDirty)
                texture.Data = null;
        }
        return result;
    }

    bool RemoveOldTextures()
    {
        foreach (string path in _textures.Where(known => known.Value.IsDeleted).Select(known => known.Key).ToArray())
            if (FileManager.get.RemoveFile(path))
                _textures.Remove(path);
        return !_textures.Values.Any(known => known.IsDeleted);
    }
}
