using Clipcaster.Engine.Graphs;
using Clipcaster.Game.Dialogues;
using Clipcaster.Game.Npcs;
using Clipcaster.Game.Ui;

namespace Clipcaster.Game.Logic;

/// <summary>Counts something that the player did with a character, for their friendship.</summary>
public sealed class SocialInteractionAction : ActionNode
{
    readonly InPort<ClipcasterID> clipcaster = new();

    [Authored]
    SocialInteraction interaction;

    public override void ExecuteAction() => Data.db.Clipcaster.GetByID(clipcaster.Value)?.ApplySocialInteraction(interaction);
}

/// <summary>A character who is here says a line in a bubble over their head.</summary>
public abstract class SpeakingAction : ActionNode
{
    const float EmotionLasts = 3;
    const float LineComesAfter = 0.3f;

    readonly InPort<ClipcasterID> _clipcasterId = new();

    [Authored]
    DialogueEmotion? _emotion;

    protected abstract string Key { get; }

    public override void ExecuteAction()
    {
        var (who, key) = (_clipcasterId.Value, Key);
        if (CharacterBodies.Present(who) is not { } body)
            return;
        if (_emotion != null)
            body.PlayEmotion(_emotion, EmotionLasts, 0, null);
        body.Run(Utils.DelayedFunction(Say, LineComesAfter));

        void Say() => UIManager.get.WorldTooltips?.GetWorldText(body.Object.Id, body.Object.Position)?.SetTooltipText(who, body.Object, key, null);
    }
}

public sealed class ShowNPCMessageAction : SpeakingAction
{
    [Authored]
    LocaleKey _message = new();

    protected override string Key => _message.key;
}

/// <summary>Another node may tell what is said.</summary>
public sealed class ShowNPCFreeMessageAction : SpeakingAction
{
    readonly InPort<string> message = new();

    protected override string Key => message.Value ?? "";
}
