using Clipcaster.Game.Videos;

namespace Clipcaster.Game.Items;

/// <summary>The item teaches a screenplay, and is used up by that.</summary>
public sealed class ItemActionScreenplay : ItemActions
{
    [Authored]
    Screenplay screenplay = null!;

    public void Learn()
    {
        if (Belongings.UseUp(Source))
            screenplay.Discover();
    }

    protected override void LoadActionsImpl() => Offer("_ui_shortcuts_learn", Learn);
}
