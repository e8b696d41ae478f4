using System.Numerics;
using Clipcaster.Game.Logic;
using Clipcaster.Game.Npcs;
using Clipcaster.Game.Trends;
using Clipcaster.Game.World;

namespace Clipcaster.Game.Dialogues;

/// <summary>A scene between the player and a friend: a script that plays from its top to its <see cref="CurtainNode"/> while the clock stands.</summary>
public sealed class HeartSceneGraph : VisualLogic
{
    /// <summary>Whose scene it is: that of the first who has filled the level and not had it yet.</summary>
    [Authored]
    List<ClipcasterID> npcs = [];

    [Authored]
    SocialRelationLevel level;

    [Authored]
    TimeFrame when = new();

    /// <summary>One of these, or any if none is named.</summary>
    [Authored]
    Weather weather;

    [Authored]
    CustomFilter filter = new();

    /// <summary>Between the two, who stand side by side with the player on the left.</summary>
    [Authored]
    public Vector3 at { get; private set; }

    [Authored]
    public NamedAudio? music { get; private set; }

    /// <summary>Lets the passers-by and the town's other people stay.</summary>
    [Authored]
    public bool inPublic { get; private set; }

    /// <summary>Added to the place while it plays.</summary>
    [Authored]
    public Template? set { get; private set; }

    /// <summary>Who waits for this scene; nobody if it is not due, or is one of the story that a graph starts.</summary>
    public ClipcasterID Partner
    {
        get
        {
            var db = DataManager.get.db;
            foreach (var npc in npcs)
                if (db.Clipcaster.GetRelationLevel(npc) == level && db.ClipcasterHeartScene.IsHeartSceneActive(npc, level))
                    return npc;
            return ClipcasterID.None;
        }
    }

    public bool WasTooEarlyAt(float time) => !when.IsActiveIn(new GameDateTime(time));

    protected override bool BeginsAtTop => true;

    bool IsDue =>
        Partner != ClipcasterID.None
        && when.IsActiveIn(TimeManager.get.Time)
        && (weather == 0 || weather.HasFlag(DataManager.get.saveGame.weather))
        && filter.IsValid(SceneManager.get.currentScene, TimeManager.get.Time);

    /// <summary>It stays on top of the feed until the scene is played.</summary>
    SocivaPostDB? Invitation => DataManager.get.db.SocivaPostDB.First(post => post.stay_on_top && post.stay_on_top_clipcaster == Partner);

    bool IsAccepted => Invitation is { date_teleport_scene: SceneType.None };

    /// <summary>A scene of a place that can be played now: that to which the player said they were coming, or else the first.</summary>
    public static HeartSceneGraph? FindDue(SceneConfig? place) =>
        place.OrNull()?.heartScenes is { } scenes ? scenes.Find(scene => scene.IsDue && scene.IsAccepted) ?? scenes.Find(scene => scene.IsDue) : null;

    public void PlayScene() => GameStateHeartScene.Instance.Play(this, Partner is ClipcasterID.None ? npcs.FirstOrDefault() : Partner);

    internal void Begin()
    {
        Init();
        Pass(Top);
    }

    /// <summary>The friendship goes a level further tonight, and the invitation is answered.</summary>
    internal void MarkViewed()
    {
        var (db, npc) = (DataManager.get.db, Partner);
        if (npc == ClipcasterID.None)
            return;
        if (Invitation is { } invitation)
            (invitation.stay_on_top, invitation.date_teleport_scene) = (false, SceneType.None);
        db.ClipcasterHeartScene.HeartSceneViewed(npc, level);
        db.SocivaPostDB.DeletePosibleDelayedPostFromClipcaster(npc);
    }

    protected override string? FindProblem(Engine.Graphs.Node node) =>
        GetNodes<CurtainNode>().Count == 0 ? "A scene needs a <Curtain /> where it ends." : base.FindProblem(node);
}
