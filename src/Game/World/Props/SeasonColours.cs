using Clipcaster.Engine.Rendering;

namespace Clipcaster.Game.World;

/// <summary>Lets the model of this object change its colours with the seasons, as trees do. In spring it has its own.</summary>
public sealed class SeasonColours : Component
{
    [Authored]
    List<PartColour> summer = [],
        autumn = [],
        winter = [];

    ESeasonOfYear shown = ESeasonOfYear.Spring;

    protected override void EachFrame()
    {
        if (TimeManager.get.OrNull() is not { } clock || clock.Time.Season == shown)
            return;
        shown = clock.Time.Season;
        Get<ModelRenderer>()!.Colours = shown switch
        {
            ESeasonOfYear.Summer => summer,
            ESeasonOfYear.Autumn => autumn,
            ESeasonOfYear.Winter => winter,
            _ => [],
        };
    }
}
