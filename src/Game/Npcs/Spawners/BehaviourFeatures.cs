using Clipcaster.Game.Characters;
using Clipcaster.Game.Dialogues;
using Clipcaster.Game.Input;
using Clipcaster.Game.Logic;
using Clipcaster.Game.Trends;
using Clipcaster.Game.Ui;
using Clipcaster.Game.Videos;
using Clipcaster.Game.World;

namespace Clipcaster.Game.Npcs;

/// <summary>Gives them something to say.</summary>
public sealed class SFDialogue : SpawnFeature
{
    [Authored]
    DialogueGraph Dialogue = null!;

    [Authored]
    bool onlyEmptyHands = true;

    /// <summary>No sign calls the player to somebody made up on the spot, who has only small talk.</summary>
    [Authored]
    bool smallTalk;

    /// <summary>The mission whose sign a passer-by wears, since it sends the player to them.</summary>
    [Authored]
    MissionLogic? mission;

    NPCMarker? marker;

    protected override void OnSpawnNPC()
    {
        if (Body.Get<NPCController>() is { } named)
            named.SetForcedDialogue(Dialogue);
        else if (Body.Get<RandomCharacterController>() is { } passerby)
            passerby.SetForcedDialogue(Dialogue, onlyEmptyHands, mission);
        else
        {
            marker = new NPCMarker(Body.Object);
            Mark(smallTalk ? null : NPCTooltipIcon.Meet);
            Offer(Body, Dialogue, onlyEmptyHands, () => Mark(null));
        }
    }

    protected override void OnDespawnNPC() => marker?.Show(null);

    /// <summary>Whoever has a sign stays in the picture, and keeps the key before a passer-by.</summary>
    void Mark(NPCTooltipIcon? sign)
    {
        marker!.Show(sign);
        Body.Get<InteractiveSpot>()!.IsMarked = sign != null;
    }

    /// <summary>Lets the player talk to somebody made up on the spot, in place of what was offered before.</summary>
    internal static void Offer(CharacterBase body, DialogueGraph dialogue, bool onlyEmptyHands, Action? whenAsked = null) =>
        body.Get<InteractiveMultipleContextualCustom>()!
            .AddListener(
                InputManager.inputs.Walking.InteractionSouth,
                NPCTexts.Talk,
                () =>
                {
                    whenAsked?.Invoke();
                    GameStateDialogue.LaunchDialogue(dialogue, ClipcasterID.None, body: body, applyTalk: true);
                },
                onlyEmptyHands
            );
}

/// <summary>One of the town's people or a guest cannot be spoken to.</summary>
public sealed class SFDisableInteraction : SpawnFeature
{
    protected override void OnSpawnNPC() => Body.Get<NPCController>()?.SetNPCInteractability(false);

    protected override void OnDespawnNPC() => Body.Get<NPCController>()?.SetNPCInteractability(true);
}

public sealed class SFLookAt : SpawnFeature
{
    [Authored]
    SceneObject lookAtGO = null!;

    protected override void OnSpawnNPC() => Body.Get<Attention>()!.FixOn(lookAtGO);

    protected override void OnDespawnNPC() => Body.Get<Attention>()!.FixOn(null);
}

/// <summary>After turning to the player they go back to their spot.</summary>
public sealed class SFRestoreAnchor : SpawnFeature
{
    protected override void OnSpawnNPC()
    {
        Body.Get<StoryNPCController>()?.onReactiveWalk += Restore;
        Body.Get<RandomCharacterController>()?.onReactiveWalk += Restore;
    }

    protected override void OnDespawnNPC()
    {
        Body.Get<StoryNPCController>()?.onReactiveWalk -= Restore;
        Body.Get<RandomCharacterController>()?.onReactiveWalk -= Restore;
    }

    void Restore()
    {
        if (Body.Get<StoryNPCController>() is { } local)
            local.ForceMoveNPC(Object.Id, Object.Position, Object.Rotation);
        else
            Body.aiCharacter!.SetTarget(Object);
    }
}

/// <summary>A sign over their head that invites the player to come. Then it makes way for the hints.</summary>
public sealed class SFStoryUnkownTooltip : SpawnFeature
{
    const float NearEnough = 2.5f;

    [Authored]
    float showDelay;

    NPCMarker? marker;
    FrameTask? inviting;

    protected override void OnSpawnNPC()
    {
        marker = new NPCMarker(Body.Object);
        inviting = Run(Invite(Body.Object, marker));
    }

    protected override void OnDespawnNPC()
    {
        inviting?.Stop();
        marker?.Show(null);
    }

    IEnumerator<Wait?> Invite(SceneObject person, NPCMarker sign)
    {
        yield return Wait.Seconds(showDelay);
        sign.Show(NPCTooltipIcon.Meet);
        while (person.Exists() && PlayerManager.get.Player.OrNull() is { } player && (player.Position - person.Position).Length() > NearEnough)
            yield return null;
        sign.Show(null);
    }
}

/// <summary>A line over their head, in another wording each time.</summary>
public sealed class SFTextTooltip : SpawnFeature
{
    [Authored]
    LocaleKey localeKey = null!;

    [Authored]
    float showDelay;

    UIWorldTooltipsText? line;

    protected override void OnSpawnNPC()
    {
        string wording = Wordings.Next(localeKey.key);
        UIManager.get.WorldTooltips?.GetWorldText(Body.Object.Id, Body.Object.Position)?.Rehearse(wording);
        CallLater(showDelay, () => Run(NPCManager.get.WhenQuiet(Say)));

        void Say() => line = NPCManager.get.ShowNPCSpeakingText(Body.Get<NPCController>()?.ClipcasterId ?? ClipcasterID.None, Body.Object, wording);
    }

    protected override void OnDespawnNPC() => line.OrNull()?.Hide();
}

/// <summary>Makes them worth filming. What they were worth before stays when they leave.</summary>
public sealed class SFTrends : SpawnFeature
{
    [Authored]
    List<TrendName> Trends = [];

    [Authored]
    List<Screenplay> Screenplays = [];

    (List<TrendName>? Trends, List<Screenplay>? Screenplays, bool Enabled) before;

    InterestObject Interest => Body.Get<InterestObject>()!;

    protected override void OnSpawnNPC()
    {
        before = (Interest.trends, Interest.screenplays, Interest.Enabled);
        (Interest.trends, Interest.screenplays, Interest.Enabled) = (
            [.. (before.Trends ?? []).Union(Trends)],
            [.. (before.Screenplays ?? []).Union(Screenplays)],
            true
        );
    }

    protected override void OnDespawnNPC() => (Interest.trends, Interest.screenplays, Interest.Enabled) = before;
}

/// <summary>Lets a graph hear its events for them, and walk them about.</summary>
public sealed class SFVisualLogic : SpawnFeature
{
    [Authored]
    VisualLogic Logic = null!;

    VisualLogic? before;

    VisualLogicListener Listener => Body.Object.GetOrAdd<NPCVisualLogicListener>();

    protected override void OnSpawnNPC()
    {
        before = Listener.logic;
        Listener.SetLogic(Logic);
    }

    protected override void OnDespawnNPC() => Listener.SetLogic(before);
}
