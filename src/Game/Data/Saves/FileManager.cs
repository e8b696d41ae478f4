using System.Diagnostics.CodeAnalysis;
using System.Globalization;
using Clipcaster.Engine.Audio;

namespace Clipcaster.Game.Data;

/// <summary>
/// All file access of the game. No operation throws, and each has called back when it returns.
/// A path is taken for a file when its last part has an ending, unless a folder of that name exists.
/// </summary>
public sealed class FileManager : ManagerSingleton<FileManager>
{
    /// <summary>No deeper than slots lie, since links may lead in a circle.</summary>
    static readonly EnumerationOptions nearby = new()
    {
        RecurseSubdirectories = true,
        MaxRecursionDepth = 1,
        AttributesToSkip = 0,
    };

    /// <summary>Where the shipped files lie.</summary>
    public static string StreamingAssetsPath => GameHost.Current.Folders.Content;

    /// <summary>Writes an enciphered text.</summary>
    public void WriteFileStringAsync(string? filepath, string? data, Action<FileOp>? onAction = null)
    {
        if (IsValid(filepath) && !string.IsNullOrWhiteSpace(data))
            WriteFileBytesAsync(filepath, Encryptor.EncryptData(data), onAction);
        else
        {
            Log.Warning($"Data \"{data ?? "null"}\" cannot be saved in \"{filepath ?? "null"}\"");
            onAction?.Invoke(new FileOp(EFileResult.ArgumentNotValid));
        }
    }

    public void WriteFileBytesAsync(string? filepath, byte[]? data, Action<FileOp>? onAction = null)
    {
        if (!IsValid(filepath) || data is not { Length: > 0 })
        {
            Log.Warning($"Data \"{data?.Length.ToString(CultureInfo.InvariantCulture) ?? "null"}\" cannot be saved in \"{filepath ?? "null"}\"");
            onAction?.Invoke(new FileOp(EFileResult.ArgumentNotValid));
            return;
        }
        var result = Write(filepath, data);
        onAction?.Invoke(result);
    }

    /// <summary>Reads an enciphered text.</summary>
    public void ReadFileStringAsync(string? filepath, Action<FileReadOp<string>>? onAction) =>
        ReadFileBytesAsync(
            filepath,
            read => onAction?.Invoke(read.IsError ? new FileReadOp<string>(read.ResultCode) : new FileReadOp<string>(Encryptor.DecryptData(read.Data)))
        );

    public void ReadFileBytesAsync(string? filepath, Action<FileReadOp<byte[]>>? onAction)
    {
        FileReadOp<byte[]> result;
        if (!IsValid(filepath))
        {
            Log.Warning($"Filepath \"{filepath ?? "null"}\" is no valid");
            result = new(EFileResult.ArgumentNotValid);
        }
        else if (!ExistsFile(filepath))
            result = new(EFileResult.FileNotFound);
        else
            result = Try(() => new FileReadOp<byte[]>(File.ReadAllBytes(filepath)), $"Filepath \"{filepath}\" + cannot be read", new(EFileResult.Unknown));
        onAction?.Invoke(result);
    }

    public bool ExistsFile(string? filepath) =>
        Try(() => ExistsFolder(filepath) && File.Exists(filepath), $"File \"{filepath ?? "null"}\" cannot be checked if it exists", false);

    /// <summary>Removes a file, and its folder when that is empty then. True when the file is gone.</summary>
    public bool RemoveFile(string? filepath)
    {
        if (!IsValid(filepath) || !File.Exists(filepath))
            return true;
        return Try(
            () =>
            {
                File.Delete(filepath);
                string folder = Path.GetDirectoryName(filepath)!;
                if (!HoldsSaves(folder) && IsEmptyFolder(folder))
                    RemoveFolder(folder);
                return true;
            },
            $"File \"{filepath}\" cannot be removed",
            false
        );
    }

    public bool ExistsFolder(string? folder) =>
        Try(() => IsValid(folder) && Directory.Exists(GetFolder(folder)), $"Folder \"{folder ?? "null"}\" cannot be checked if it exists", false);

    public bool CreateFolder(string? folder) =>
        IsValid(folder) && Try(() => Directory.CreateDirectory(GetFolder(folder)).Exists, $"Folder \"{folder}\" cannot be created", false);

    /// <summary>Removes the folder with everything in it, or only the link where it is one. True when it is gone.</summary>
    public bool RemoveFolder(string? folder)
    {
        if (!ExistsFolder(folder))
            return true;
        if (HoldsSaves(GetFolder(folder)))
        {
            Log.Warning($"Folder \"{folder}\" cannot be removed :: It holds all saved games");
            return false;
        }
        return Try(
            () =>
            {
                // With a "/" behind its name a link could not be removed.
                Directory.Delete(Path.TrimEndingDirectorySeparator(GetFolder(folder)), recursive: true);
                return true;
            },
            $"Folder \"{folder}\" cannot be removed",
            false
        );
    }

    /// <summary>Whether no file lies in the folder or anywhere below it.</summary>
    public bool IsEmptyFolder(string? folder) =>
        Try(
            () => !ExistsFolder(folder) || !Directory.EnumerateFiles(GetFolder(folder), "*", SearchOption.AllDirectories).Any(),
            $"Folder \"{folder}\" cannot be checked if it is empty",
            false
        );

    /// <summary>The files of the folder, and of the folders in it, that may be read.</summary>
    public List<string> GetFiles(string path, string searchPattern) =>
        ExistsFolder(path) ? [.. Directory.EnumerateFiles(GetFolder(path), searchPattern, nearby).Order(StringComparer.Ordinal)] : [];

    /// <summary>Whether a name that came from a file names one entry of a folder, and so leads nowhere else.</summary>
    public static bool IsPlainName([NotNullWhen(true)] string? name) => IsValid(name) && name.Trim(' ', '.') != "" && name.AsSpan().IndexOfAny("/\\:\0") < 0;

    public static string GetFolder(string? path) =>
        !IsValid(path) ? ""
        : Path.HasExtension(path) && !Directory.Exists(path) ? Path.GetDirectoryName(path) ?? ""
        : path;

    /// <summary>Whether the folder is the one of all saved games, or lies above it.</summary>
    bool HoldsSaves(string folder) => !Path.GetRelativePath(folder, Host.Folders.Saves).StartsWith("..", StringComparison.Ordinal);

    FileOp Write(string filepath, byte[] data)
    {
        bool hasFolder = false;
        while (true)
            try
            {
                Directory.CreateDirectory(GetFolder(filepath));
                hasFolder = true;
                Host.Get<Disk>().Write(filepath, data);
                return FileOp.SuccessOp;
            }
            catch (Exception exception) when (exception is IOException or UnauthorizedAccessException)
            {
                var reason = Disk.Explain(exception);
                // On a full disk the cached sounds make room, since they can be made again.
                if (reason == EFileResult.DiskFull && Host.Get<SoundLibrary>().MakeRoom())
                    continue;
                Log.Warning($"Data \"{data.Length}\" cannot be saved in \"{filepath}\" :: {exception.Message}");
                return new FileOp(hasFolder || reason == EFileResult.DiskFull ? reason : EFileResult.NoFolderPermission);
            }
    }

    static bool IsValid([NotNullWhen(true)] string? path) => !string.IsNullOrWhiteSpace(path);

    static T Try<T>(Func<T> operation, string failure, T otherwise)
    {
        try
        {
            return operation();
        }
        catch (Exception exception) when (exception is IOException or UnauthorizedAccessException or ArgumentException)
        {
            Log.Warning($"{failure} :: {exception.Message}");
            return otherwise;
        }
    }
}
