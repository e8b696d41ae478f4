using Clipcaster.Engine.Assets;
using Clipcaster.Game.World.Filters;

namespace Clipcaster.Game.Core.Scenery;

/// <summary>Takes the object away when its conditions hold as the scene begins.</summary>
public sealed class DestroyWithCondition : QuorelInitializer
{
    [Authored]
    CustomFilter _filters = new();

    protected override void InitImpl()
    {
        if (_filters.IsValid(Object))
            Object.Destroy();
    }
}
