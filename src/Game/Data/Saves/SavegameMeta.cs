namespace Clipcaster.Game.Data;

/// <summary>What the menu knows of a saved game without opening it.</summary>
public sealed class SavegameMeta
{
    /// <summary>The id of the game, which is also the name of its folder and data file.</summary>
    public string GameId { get; set; } = "";
    public string Title { get; set; } = "";
    public string DataFilepath { get; set; } = "";
    public bool DataFileFound { get; set; } = true;

    /// <summary>The last save, in UTC ticks.</summary>
    public long FileDateTime { get; set; }

    /// <summary>The date of the data file that this tells of. It has another once somebody has put back a copy.</summary>
    public long DataFileDate { get; set; }

    /// <summary>How long the game has been played, in ticks of real time.</summary>
    public long PlayedTime { get; set; }

    /// <summary>The moment that the game has reached, in game days.</summary>
    public float GameTime { get; set; }
    public float Money { get; set; }

    /// <summary>The version of the game that saved last; empty when unknown.</summary>
    public string Version { get; set; } = "";

    /// <summary>Whether a record that was read from a file can be believed.</summary>
    internal bool IsSound =>
        FileManager.IsPlainName(GameId)
        && Title != null
        && FileDateTime >= 0
        && FileDateTime <= DateTime.MaxValue.Ticks
        && PlayedTime >= 0
        && AreInRange(GameTime, Money);

    /// <summary>Whether the figures can come from a real game rather than a damaged file.</summary>
    internal static bool AreInRange(float gameTime, float money) => gameTime is >= 0 and < 1_000_000 && float.IsFinite(money);

    /// <summary>Hours, minutes and seconds, such as "2:03:04".</summary>
    public static string GetPlayedTime(long ticks) =>
        $"{ticks / TimeSpan.TicksPerHour}:{ticks / TimeSpan.TicksPerMinute % 60:00}:{ticks / TimeSpan.TicksPerSecond % 60:00}";

    /// <summary>For the log, which keeps the player's name to itself.</summary>
    public override string ToString() =>
        $"\nGameId: {GameId}\nDataFilepath: {DataFilepath}\nFileDateTime: {new DateTime(FileDateTime):d}"
        + $"\nPlayedTime: {GetPlayedTime(PlayedTime)}\nGameTime: {new GameDateTime(GameTime).GetfullDateSeasonString()}\nMoney: {Money:0}\nVersion: {Version}";
}
