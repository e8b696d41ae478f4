using Clipcaster.Engine.Assets;
using Clipcaster.Engine.Platform;
using Clipcaster.Game.Core;
using Clipcaster.Game.Data;

namespace Clipcaster.ContentTool;

/// <summary>Looks for slips in everything below the content folder.</summary>
static class ContentCheck
{
    public static int Run(GameHost host)
    {
        // The game's own classes are what content may name.
        ContentTypes.Add(typeof(DAO).Assembly);
        List<ContentError> errors = [.. host.Assets.CheckAll(), .. TableSources.Check(), .. LocaleSources.Check()];
        foreach (var error in errors)
            Console.Error.WriteLine(error);
        Console.WriteLine(errors.Count == 0 ? "The content is in order." : $"{errors.Count} slips in the content.");
        return errors.Count == 0 ? 0 : 1;
    }
}
