using Clipcaster.Engine.Interface;
using Clipcaster.Game.Characters;

namespace Clipcaster.Game.Videos;

/// <summary>One round of a recording: the audience asks for something, and a card answers.</summary>
public sealed class ReactionEvent : DataAsset
{
    [Authored]
    public Sprite icon = null!;

    /// <summary>What the player is asked to do; the name of a card fills {0}. Its wordings take turns.</summary>
    [Authored]
    public LocaleKey reactionName = new();

    /// <summary>How the audience feels about it.</summary>
    [Authored]
    public LocaleKey audience = new();

    [Authored]
    public AnimationDefinition playerPose = new();

    [Authored]
    public List<EmojiAmountOp> emojies = [];

    [Authored]
    public ReactionType reactionType = ReactionType.Mid;

    /// <summary>The trouble that the clip of this round gets into, if any.</summary>
    [Authored]
    public ReactionEventFlag eventFlag;

    [Authored]
    public int minSubs;

    [Authored]
    public int screenplayLevelMin = 1;

    [Authored]
    public int screenplayLevelMax = 9;

    /// <summary>The screenplays in which the event happens; empty for all.</summary>
    [Authored]
    public List<Screenplay> screenplaysValid = [];

    /// <summary>Sending people to bed is for the evening; at any hour if none is named.</summary>
    [Authored]
    TimeFrame? when;

    public bool CanHappen(Screenplay screenplay, int followers, int level) =>
        (screenplaysValid.Count == 0 || screenplaysValid.Contains(screenplay))
        && minSubs <= followers
        && level >= screenplayLevelMin
        && level <= screenplayLevelMax
        && when?.IsActiveIn(TimeManager.get.Time) != false;
}
