using Clipcaster.Engine.Interface;
using Clipcaster.Game.Characters;
using Clipcaster.Game.Logic;
using Clipcaster.Game.Npcs;
using Clipcaster.Game.Trends;
using SkiaSharp;

namespace Clipcaster.Game.Videos;

/// <summary>A reaction card: the player's answer to the audience. It is known by its name.</summary>
public sealed class Reaction : DataAsset, IChecked
{
    [Authored]
    public Sprite icon = null!;

    [Authored]
    public LocaleKey reactionName = new();

    [Authored]
    public ReactionTierData reactionTier = null!;

    [Authored]
    public CardAvailability availability;

    /// <summary>The pattern behind the card's icon, and its colour.</summary>
    [Authored]
    public CardBackdrop backdrop;

    [Authored]
    public SKColor colour = Theme.Teal;

    /// <summary>Whether it opens a video, fills it or closes it.</summary>
    [Authored]
    public ReactionType reactionType = ReactionType.Mid;

    [Authored]
    public List<EmojiAmount> emojis = [];

    /// <summary>The screenplays in which the card is dealt; empty for all.</summary>
    [Authored]
    public List<Screenplay> screenplaysValid = [];

    [Authored]
    public AnimationDefinition playerPose = new();

    /// <summary>Takes the place of the pose while somebody else is in the picture, if it names an animation.</summary>
    [Authored]
    public AnimationDefinition targetPos = new();

    /// <summary>The trend that a clip made with this card carries.</summary>
    [Authored, Provides]
    public TrendName TrendName;

    /// <summary>Row of the card's effect; below 1 for none.</summary>
    [Authored]
    public int effectID;

    /// <summary>Subscribers that unlock the card; 0 for none.</summary>
    [Authored]
    public int unlockSubs;

    /// <summary>The person who gives the card, for a mission or out of friendship.</summary>
    [Authored]
    public ClipcasterID clipcasterGiver;

    [Authored]
    public AssetName<MissionLogic> missionName;

    /// <summary>The book that teaches the card.</summary>
    [Authored]
    public ItemID? book;

    /// <summary>Whether it is a guest's card, which doesn't count towards the level of screenplays.</summary>
    [Authored]
    public bool isTalentReaction;

    public ReactionTier Tier => reactionTier.tier;

    public ReactionEffect? effect => effectID < 1 ? null : DataManager.get.db.ReactionEffects.GetEffect(effectID);

    public bool IsValidFor(Screenplay screenplay) => screenplaysValid.Count == 0 || screenplaysValid.Contains(screenplay);

    string? IChecked.FindProblem()
    {
        if (effectID > 0 && KnownNames.Current.Tables.ReactionEffects.GetEffect(effectID) == null)
            return $"ReactionEffects has no row {effectID} that names an effect.";
        return Key.StartsWith("Reactions/", StringComparison.Ordinal) ? null : "A card is dealt only if it lies in the folder Reactions.";
    }
}
