using Clipcaster.Engine.Assets;
using Clipcaster.Engine.Scenes;
using Clipcaster.Game.Core;

namespace Clipcaster.Game.World.Filters;

public sealed class CustomConditionTimeFrame : CustomCondition
{
    [Authored] public TimeFrame Time = new();

    public override bool IsValid(object[] context) =>
        Time.IsActiveIn(context.OfType<GameDateTime>().FirstOrDefault() ?? TimeManager.get.OrNull()?.Time);
}
