using Clipcaster.Game.Dialogues;
using Clipcaster.Game.Npcs;
using Clipcaster.Game.Ui;

namespace Clipcaster.Game.Career;

/// <summary>
/// The friends who work at the Depot's desks: who joins, who leaves, and the videos that they make. How long a video takes
/// them and what it brings is in the table NetworkCCBalance.
/// Who may be hired stands in tables/Clipcaster/cast.tsv.
/// </summary>
public sealed partial class NetworkManager
{
    /// <summary>The size of channel that the table's followers are for.</summary>
    const float ChannelOfTheTable = 100_000;

    /// <summary>
    /// What the player's own videos bring grows with the followers to this power, as simulated games show. The crew's videos
    /// grow alike, and so add the same share at any size: a quarter, if three people are kept busy every day.
    /// </summary>
    const float PowerOfOwnVideos = 0.8f;

    /// <summary>The crew's unfinished videos. A list of their own, since they are checked every frame and a table is slow.</summary>
    readonly List<NetworkVideo> _currentVideos = [];

    [Authored]
    public DialogueGraph DialogueAddCollaborator { get; private set; } = null!;

    [Authored]
    public DialogueGraph DialogueDismissCollaborator { get; private set; } = null!;

    [Authored]
    DialogueGraph DialogueRejectCollaborator = null!,
        DialogueNeverBeCollaborator = null!;

    [Authored]
    SocialRelationLevel _minLevelToBeCollaborator;

    /// <summary>The badge that offers a desk to whoever it is handed to.</summary>
    [Authored]
    public ItemID collaboratorBadge { get; private set; } = new();

    /// <summary>What the crew has brought since the player got up. The game is saved only when a day is over.</summary>
    public int CrewFollowersToday { get; set; }

    /// <summary>What it has brought in all.</summary>
    public static int CrewFollowers
    {
        get => Db.Variable.GetVariable(DepotVariables.CrewFollowers);
        private set => Db.Variable.SetVariable(DepotVariables.CrewFollowers, value);
    }

    public void Init()
    {
        CrewFollowersToday = 0;
        CurrentBrandDealers.Clear();
        _currentVideos.Clear();
        _currentVideos.AddRange(Db.NetworkVideo.Fill().OrderBy(video => video.id));
    }

    public void Update()
    {
        if (_currentVideos.Exists(static video => video.finish_time <= Now))
            FinishVideos();
    }

    public List<ClipcasterRow> GetAllCollaborators() => Db.Clipcaster.All(person => person.collaborator > 0);

    public bool IsCollaborator(ClipcasterID id) => Db.Clipcaster.IsCollaborator(id);

    public bool CanAddCollaborator() => GetAllCollaborators().Count < GetNetworkUpgradeLevel(NetworkUpgradeId.ClipcasterSlot);

    public bool IsAvailableAsCollaborator(ClipcasterID id) => Db.Clipcaster.GetByID(id) is { can_be_collaborator: true };

    public bool ChecksRequirementsToBeCollaborator(ClipcasterID id) =>
        IsCollaborator(id)
        || IsAvailableAsCollaborator(id)
            && CanAddCollaborator()
            && DataManager.get.relations.GetContactsList(_minLevelToBeCollaborator).Exists(friend => friend.id == id);

    /// <summary>What a person says when they refuse the badge; null if they accept it.</summary>
    public DialogueGraph? GetRefusal(ClipcasterID id) =>
        !IsAvailableAsCollaborator(id) ? DialogueNeverBeCollaborator
        : IsCollaborator(id) || !ChecksRequirementsToBeCollaborator(id) ? DialogueRejectCollaborator
        : null;

    /// <summary>Gives a person the first free desk, even if they already have one.</summary>
    public bool AddCollaborator(ClipcasterID id)
    {
        if (!ChecksRequirementsToBeCollaborator(id) || GetValidCollaboratorId() is not (> 0 and var desk))
        {
            Log.Warning($"{id} cannot be collaborator");
            return false;
        }
        Log.Info($"{id} is now collaborator in position {desk}");
        Db.Clipcaster.GetByID(id)!.collaborator = desk;
        return true;
    }

    public void RemoveCollaborator(ClipcasterID id)
    {
        if (!IsCollaborator(id))
            return;
        Db.Clipcaster.GetByID(id)!.collaborator = 0;
        Log.Info($"{id} is removed as collaborator");
    }

    /// <summary>Nobody works for somebody they cannot stand, as after a divorce.</summary>
    public void LeaveIfHater(ClipcasterRow person)
    {
        if (person.relation_level != SocialRelationLevel.Hater || !IsCollaborator(person.id))
            return;
        RemoveCollaborator(person.id);
        NotificationManager.get.AddMessage(person.id, "_crew_left");
    }

    public NetworkCCBalance? GetCollaboratorBalance(ClipcasterRow person)
    {
        int fame = DataManager.get.progress.FameLevel;
        return Db.NetworkCCBalance.First(band => band.tier == person.tier && band.min_fame_level <= fame && fame <= band.max_fame_level);
    }

    public static float GetFollowersReward(NetworkCCBalance balance) =>
        MathF.Ceiling(balance.followers_reward * MathF.Pow(DataManager.get.vidoraChannel.followers / ChannelOfTheTable, PowerOfOwnVideos) / 10) * 10;

    public List<NetworkVideo> GetCurrentVideos(ClipcasterRow person) =>
        _currentVideos.FindAll(video => video.clipcaster == person.id && video.finish_time > Now);

    public int GetMaxVideosAmount(ClipcasterRow person) => GetCollaboratorBalance(person)?.max_video_amount ?? 0;

    public int GetAvailableVideos(ClipcasterRow person) => Math.Max(0, GetMaxVideosAmount(person) - GetCurrentVideos(person).Count);

    /// <summary>Gives a person a video to make; false if they already have as many as they can manage.</summary>
    public bool MakeVideo(ClipcasterRow person)
    {
        if (GetAvailableVideos(person) < 1 || GetCollaboratorBalance(person) is not { } balance)
            return false;
        var video = new NetworkVideo
        {
            clipcaster = person.id,
            start_time = Now,
            finish_time = Now + balance.duration_in_hours / TimeManager.get.HoursPerDay,
            followers = GetFollowersReward(balance),
            player_xp = balance.xp_reward,
            clipcaster_xp = balance.xp_reward,
        };
        Db.NetworkVideo.Save(video);
        _currentVideos.Add(video);
        return true;
    }

    /// <summary>The number of desks once every upgrade has been built.</summary>
    public int DesksToHave => Db.NetworkUpgrade.GetByID(NetworkUpgradeId.ClipcasterSlot)!.max_level;

    /// <summary>The first free desk, from 1; 0 when all are taken.</summary>
    public int GetValidCollaboratorId() =>
        Enumerable
            .Range(1, GetNetworkUpgradeLevel(NetworkUpgradeId.ClipcasterSlot))
            .Except(GetAllCollaborators().Select(person => person.collaborator))
            .FirstOrDefault();

    /// <summary>Finishes all videos that are due, as after a night. One of those who made them writes for all, each in turn.</summary>
    void FinishVideos()
    {
        var finished = _currentVideos.FindAll(video => video.finish_time <= Now);
        foreach (var video in finished)
        {
            Log.Info($"NetworkVideo of {video.clipcaster} finished");
            _currentVideos.Remove(video);
            Db.NetworkVideo.Delete(video);
        }
        int followers = finished.Sum(video => (int)video.followers);
        DataManager.get.vidoraChannel.AddFollowers(followers);
        CrewFollowersToday += followers;
        CrewFollowers = (int)Math.Min((long)CrewFollowers + followers, int.MaxValue);
        var writer = Wordings.Next("crew", [.. finished.Select(video => video.clipcaster).Distinct()], person => person.ToString());
        NotificationManager.get.AddMessage(writer, Wordings.Next($"_crew_videos_{writer}_"), LocaleManager.formatNumber(followers));
    }
}
