using Clipcaster.Engine.Assets;
using Clipcaster.Engine.Interface;
using Clipcaster.Engine.Scenes;

namespace Clipcaster.Game.Npcs;

/// <summary>A character of the story, where it stands in the scene.</summary>
public sealed class StoryNPCController : Component
{
    [Authored]
    public ClipcasterID id { get; private set; }

    [Authored]
    public Sprite? npcIcon { get; private set; }
}
