using System.Numerics;
using Clipcaster.Engine.Animation;
using Clipcaster.Engine.Navigation;
using Clipcaster.Game.Characters;
using Clipcaster.Game.Npcs;
using Clipcaster.Game.Videos;
using Clipcaster.Game.World;

namespace Clipcaster.Game.Dialogues;

/// <summary>Directs the bodies of those who talk: they turn to each other, one speaks and the others listen.</summary>
public sealed class DialogueStage : Component
{
    const float TurnTakes = 0.35f,
        SeatedFade = 0.35f;

    /// <summary>Metres beyond which a voice is only heard, as from the next room.</summary>
    const float Farthest = 7;

    /// <summary>Degrees by which both open towards the camera, so that one sees their faces.</summary>
    const float Opening = 32;

    /// <summary>Degrees by which heads turn from the camera at most: whoever speaks is seen in a three-quarter view.</summary>
    const float SpeakerAside = 34,
        ListenerAside = 55;

    /// <summary>Degrees, seen from somebody, between what is before them and where one may stand to talk to them.</summary>
    static readonly float[] sides = [0, 45, -45, 75, -75];

    readonly Dictionary<CharacterBase, DialogueEmotion> acting = [];

    [Authored]
    TwoShotCamera view = null!;

    [Authored]
    DialogueEmotion talking = null!,
        listening = null!;

    /// <summary>Active while the camera is near; it hides the signs that float at the height of faces.</summary>
    [Authored]
    SceneObject clearView = null!;

    /// <summary>Moved to the thing that a line is about; its camera looks at the front of that thing.</summary>
    [Authored]
    SceneObject subjectView = null!;

    CharacterBase? partner;
    bool isFocused,
        isPosed;

    static CharacterBase? Player => PlayerManager.get.CharacterBase.OrNull();

    /// <param name="focus">Whether the camera comes to them.</param>
    /// <param name="posed">Whether all keep looking where they do.</param>
    public void Begin(CharacterBase? other, bool focus, bool posed)
    {
        (partner, isFocused, isPosed) = (null, focus, posed);
        // A scene keeps its view clear from beginning to end.
        clearView.SetActive(focus && !GameStateManager.get.IsInHeartScene);
        if (!focus)
            view.Object.SetActive(false);
        Address(other);
    }

    /// <param name="speaker">Null if the speaker is not in this place.</param>
    public void Show(CharacterBase? speaker, DialogueEmotion? emotion)
    {
        if (speaker != partner)
            Address(speaker);
        foreach (var body in acting.Keys.Concat([Player, partner]).Distinct().ToArray())
            if (body.Exists() && body != speaker)
                Act(body, listening);
        if (speaker.Exists())
            Act(speaker, emotion ?? talking);
        ShowFaces(speaker);
    }

    /// <param name="subject">None to look at those who talk again.</param>
    public void LookAt(SceneObject? subject)
    {
        if (subject != null)
        {
            (subjectView.Position, subjectView.Rotation) = (subject.Position, subject.Rotation);
            // Whoever waits beside the thing makes way. Those who talk stay, since one sees them while the camera turns from them and back.
            var others = subjectView.GetInChildren<ClearForeground>(includeInactive: true)!;
            others.Pair = Player is { } player && partner.Exists() ? (player, partner) : null;
        }
        subjectView.SetActive(subject != null);
    }

    /// <summary>Lets everybody stand as before.</summary>
    public void End()
    {
        foreach (var (body, emotion) in acting.Where(actor => actor.Key.Exists()))
            if (IsFree(body))
                body.CancelEmotion(resumeMovement: true);
            else if (Stands(body))
                emotion.CancelEmotion(body);
            else
            {
                DialogueEmotion.CalmFace(body);
                Gesture(body, PositionAnchor.Sitting);
            }
        acting.Clear();
        ShowFaces(null);
        Player?.ikControl.OrNull()?.SetTargetLookAt(null);
        LookAt(null);
        clearView.SetActive(false);
    }

    /// <summary>Whether the body may be moved for the talk: it is on no anchor, and no drone.</summary>
    static bool IsFree(CharacterBase body) => !body.IsOnOrMovingToAnchor && body.characterType != CharacterType.Drone;

    /// <summary>One who sits or lies does not get up for a talk.</summary>
    static bool Stands(CharacterBase body) => !body.IsOnOrMovingToAnchor || body.currentPositionAnchor?.animation.animation is "" or CharacterBase.animGrounded;

    void Act(CharacterBase body, DialogueEmotion emotion)
    {
        if (acting.GetValueOrDefault(body) == emotion)
            return;
        acting[body] = emotion;
        if (IsFree(body))
            body.PlayEmotion(emotion, 0, 0, null);
        else if (Stands(body))
            emotion.PlayEmotion(body, 0);
        else
        {
            emotion.ShowFace(body);
            Gesture(body, emotion == listening ? "SitListen" : "SitTalk");
        }
    }

    /// <summary>Who sits talks with their hands, but stays in the seat. Who lies, or works at a desk, goes on with that.</summary>
    static void Gesture(CharacterBase body, string animation)
    {
        if (body is { isAnchored: true, currentPositionAnchor.animation.animation: PositionAnchor.Sitting })
            body.animator.OrNull()?.CrossFade(animation, SeatedFade);
    }

    /// <summary>Turns the player to somebody, and the camera to both.</summary>
    void Address(CharacterBase? other)
    {
        if (Player is not { } player || !other.Exists() || other == player)
            return;
        if (isFocused)
            other.Get<Dron>()?.LeaveDockFor(player.Object.Position);
        if (Vector3.Distance(other.Object.Position, player.Object.Position) > Farthest)
            return;
        partner = other;
        var place = player.Object.Position;
        if (isFocused && RoomBefore(other, player) is { } spot)
            StepBack(player, other, place = spot);
        else if (isFocused)
            view.Frame(player, other);
        Turn(player, other.Object.Position - place);
        Turn(other, place - other.Object.Position);
        player.ikControl.OrNull()?.SetTargetLookAt(other.Object);
    }

    /// <summary>Where the player stands clear of somebody's face, or of the knees of one who sits. None if they do already, or if there is no such place.</summary>
    Vector3? RoomBefore(CharacterBase other, CharacterBase player)
    {
        const float Near = 0.62f,
            Clear = 0.8f;
        var (place, partner) = (player.Object.Position, other.Object);
        var away = (place - partner.Position) with { Y = 0 };
        if (isPosed || !IsFree(player) || other.characterType == CharacterType.Drone || away.Length() > Near)
            return null;
        var ahead = Stands(other) && away.LengthSquared() > 0.01f ? Vector3.Normalize(away) : partner.Forward;
        // The nearest, since a table may stand between it and the others.
        return sides
            .Select(degrees => (partner.Position + Vector3.Transform(ahead, ValueText.Turn(0, degrees, 0)) * Clear) with { Y = place.Y })
            .Where(spot => NavigationWorld.SamplePosition(spot, 0.1f, out _))
            .OrderBy(spot => Vector3.Distance(spot, place))
            .Select(spot => (Vector3?)spot)
            .FirstOrDefault();
    }

    /// <summary>The camera already looks at where the player will stand.</summary>
    void StepBack(CharacterBase player, CharacterBase other, Vector3 spot)
    {
        var figure = player.Object;
        var before = figure.Position;
        figure.Position = spot;
        view.Frame(player, other);
        figure.Position = before;
        Tween.Value(figure, () => figure.Position, place => figure.Position = place, spot, TurnTakes);
    }

    /// <summary>Their eyes are on each other, but the camera sees their faces, most of all that of whoever speaks.</summary>
    /// <param name="speaker">None when the talk is over.</param>
    void ShowFaces(CharacterBase? speaker)
    {
        foreach (var body in (ReadOnlySpan<CharacterBase?>)[Player, partner])
            if (body.OrNull()?.ikControl.OrNull() is { } look)
                look.ShownTo = isFocused && speaker != null ? (view.Object, body == speaker ? SpeakerAside : ListenerAside) : null;
    }

    void Turn(CharacterBase body, Vector3 way)
    {
        way.Y = 0;
        if (isPosed || !Stands(body) || SceneObject.TurnAlong(way) is not { } turn)
            return;
        if (isFocused)
            turn *= ValueText.Turn(0, MathF.CopySign(Opening, Vector3.Cross(way, view.Object.Position - body.Object.Position).Y), 0);
        var figure = body.Object;
        Tween.Value(figure, () => figure.Rotation, rotation => figure.Rotation = rotation, turn, TurnTakes);
    }
}
