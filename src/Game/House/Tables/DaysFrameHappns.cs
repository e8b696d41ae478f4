namespace Clipcaster.Game.House;

/// <summary>On which days a happening has occurred.</summary>
public sealed class DaysFrameHappns : DAOData<string>
{
    public string occurrences { get; set; } = "";
}

public sealed class DaysFrameHappnsDAO(DAO db) : DAOTable<DaysFrameHappns, string>(db, isReadOnly: false);
