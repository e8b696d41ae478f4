using Clipcaster.Game.World;

namespace Clipcaster.Game.Core;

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
