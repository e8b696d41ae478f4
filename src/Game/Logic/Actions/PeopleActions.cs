using Clipcaster.Engine.Graphs;
using Clipcaster.Game.Dialogues;
using Clipcaster.Game.Npcs;

namespace Clipcaster.Game.Logic;

/// <summary>Counts something that the player did with a character, for their friendship.</summary>
public sealed class SocialInteractionAction : ActionNode
{
    readonly InPort<ClipcasterID> clipcaster = new();

    [Authored]
    SocialInteraction interaction;

    public override void ExecuteAction() => Data.db.Clipcaster.GetByID(clipcaster.Value)?.ApplySocialInteraction(interaction);
}

/// <summary>A sign calls the player back to one of the town's people, who will say something else than before.</summary>
public sealed class HaveNewsAction : ActionNode
{
    readonly InPort<ClipcasterID> clipcaster = new();

    public override void ExecuteAction() => NPCManager.get.GetStoryNPCByID(clipcaster.Value)?.HaveNews();
}

/// <summary>Sets up a happening now, whatever its conditions say.</summary>
public sealed class ShowHappn : ActionNode
{
    [Authored, Provides]
    HappnConfig happnName = null!;

    public override void ExecuteAction() => HappnManager.get.ShowHappn(happnName.Name);
}

public sealed class HideHappnAction : ActionNode
{
    [Authored]
    HappnConfig happnName = null!;

    public override void ExecuteAction() => HappnManager.get.HideHappn(happnName.Name);
}

/// <summary>Plays a copy of a scene, here and now.</summary>
public sealed class PlayHeartSceneAction : ActionNode
{
    [Authored, Provides]
    HeartSceneGraph heartScene = null!;

    public override void ExecuteAction() => ((HeartSceneGraph)heartScene.Copy()).PlayScene();
}

/// <summary>Lets a scene go on in which the player was free to walk.</summary>
public sealed class ResumeHeartSceneAction : ActionNode
{
    public override void ExecuteAction() => (GameStateManager.get.currentState as GameStateHeartScene)?.ResumeHeartScene();
}

/// <summary>A character who is here says a line in a bubble over their head.</summary>
public abstract class SpeakingAction : ActionNode
{
    const float EmotionLasts = 3;

    readonly InPort<ClipcasterID> _clipcasterId = new();

    [Authored]
    DialogueEmotion? _emotion;

    protected abstract string Key { get; }

    public override void ExecuteAction()
    {
        var (who, key) = (_clipcasterId.Value, Key);
        if (CharacterBodies.Present(who) is not { } body)
            return;
        body.Run(NPCManager.get.WhenQuiet(Say));

        void Say()
        {
            if (_emotion != null)
                body.PlayEmotion(_emotion, EmotionLasts, 0, null);
            NPCManager.get.ShowNPCSpeakingText(who, body.Object, key);
        }
    }
}

public sealed class ShowNPCMessageAction : SpeakingAction
{
    [Authored]
    LocaleKey _message = new();

    protected override string Key => Wordings.Next(_message.key);
}

/// <summary>A bubble whose text is not authored but comes from another node.</summary>
public sealed class ShowNPCFreeMessageAction : SpeakingAction
{
    readonly InPort<string> message = new();

    protected override string Key => message.Value ?? "";
}
