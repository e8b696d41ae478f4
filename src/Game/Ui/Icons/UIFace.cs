using Clipcaster.Engine.Interface;
using Clipcaster.Game.Npcs;

namespace Clipcaster.Game.Ui;

/// <summary>Has the picture beside it show somebody whom content names.</summary>
public sealed class UIFace : Component
{
    [Authored]
    ClipcasterID who;

    protected override void WhenStarted() => IconsManager.get.GetClipcasterIcon(who, Get<Picture>());
}
