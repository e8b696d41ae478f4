namespace Clipcaster.Game.Data;

/// <summary>How a file operation went.</summary>
public class FileOp(EFileResult result = EFileResult.Success)
{
    public static FileOp SuccessOp { get; } = new();

    public EFileResult ResultCode { get; } = result;
    public bool IsError => ResultCode != EFileResult.Success;
}

/// <summary>How a read went, with what it brought.</summary>
public sealed class FileReadOp<T> : FileOp
{
    public FileReadOp(T data) => Data = data;

    public FileReadOp(EFileResult failure)
        : base(failure) { }

    public T? Data { get; }
}
