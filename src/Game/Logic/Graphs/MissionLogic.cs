using Clipcaster.Game.World;

namespace Clipcaster.Game.Logic;

/// <summary>A mission. It is known by its name.</summary>
public class MissionLogic : DataAsset
{
    [Authored]
    LocaleKey title = new();

    [Authored]
    LocaleKey description = new();

    /// <summary>Where the mission takes place.</summary>
    [Authored]
    public EMapSpot worldMapSpot;

    public string GetTitle() => title.locale;

    public string GetDescription() => description.locale;
}
