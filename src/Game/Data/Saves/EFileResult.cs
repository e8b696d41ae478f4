namespace Clipcaster.Game.Data;

public enum EFileResult
{
    Success = 0,
    ArgumentNotValid = 1,
    NoWritePermission = 2,
    FileNotFound = 3,
    Unknown = 4,
    NoFolderPermission = 5,
    DiskFull = 6,

    /// <summary>Another window has saved the same game.</summary>
    ChangedElsewhere = 7,
}
