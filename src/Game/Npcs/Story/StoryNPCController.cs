using Clipcaster.Engine.Interface;
using Clipcaster.Game.World;

namespace Clipcaster.Game.Npcs;

/// <summary>A character of the story, where it stands in the scene.</summary>
public sealed class StoryNPCController : Component
{
    [Authored]
    public ClipcasterID id { get; private set; }

    [Authored]
    public Sprite? npcIcon { get; private set; }

    public WalkManager? Walk => Get<WalkManager>();

    /// <summary>Whether the player can talk to them and the like.</summary>
    public void SetNPCInteractability(bool isInteractable)
    {
        if (Get<Interactive>() is { } interactive)
            interactive.Enabled = isInteractable;
    }

    protected override void WhenEnabled() => Host.Get<StoryNPCs>().Present.Add(this);

    protected override void WhenDisabled() => Host.Get<StoryNPCs>().Present.Remove(this);
}

/// <summary>All characters of the story who are about.</summary>
sealed class StoryNPCs
{
    public readonly List<StoryNPCController> Present = [];
}
