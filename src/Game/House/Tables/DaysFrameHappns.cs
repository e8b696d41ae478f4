using Clipcaster.Game.Data;

namespace Clipcaster.Game.House.Tables;

/// <summary>On which days a happening has occurred.</summary>
public sealed class DaysFrameHappns : DAOData<string>
{
    public string occurrences { get; set; } = "";
}
