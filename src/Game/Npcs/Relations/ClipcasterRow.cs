using Clipcaster.Game.Career;
using Clipcaster.Game.Channels;
using Clipcaster.Game.Characters;
using Clipcaster.Game.Trends;
using Clipcaster.Game.World;

namespace Clipcaster.Game.Npcs;

/// <summary>
/// A named character of the town, the player included. What changes about them lives in their
/// <see cref="ClipcasterData"/> row, which this record reads and writes; without one it has neither name nor relation.
/// </summary>
public sealed partial class ClipcasterRow : DAOData<ClipcasterID>
{
    public string initial_name { get; init; } = "";
    public ESex sex
    {
        get => State is { sex: not 0 } state ? state.sex : field;
        init;
    }
    public bool is_clipcaster { get; init; }
    public bool isStoryNPC { get; init; }
    public bool availableForOrders { get; init; }
    public SceneType preferred_store { get; init; }
    public string profession { get; init; } = "";
    public TrendName profession_trend { get; init; }
    public ChannelMode channel_mode { get; init; }
    public int InicialFollowers { get; init; }
    public SocialRelationLevel min_relationship { get; init; }
    public SocialRelationLevel max_relationship { get; init; }
    public SocialRelationLevel min_level_visibility { get; init; }
    public MaritalStatus marital_status { get; init; }
    public int birthday_day
    {
        get => State is { birthday_day: > 0 } state ? state.birthday_day : field;
        init;
    }
    public ESeasonOfYear birthday_season
    {
        get => State is { birthday_season: not 0 } state ? state.birthday_season : field;
        init;
    }
    public bool can_live_with_player { get; init; }
    public bool can_be_collaborator { get; init; }
    public TierCC tier { get; init; }
    public SocialRelationLevel initial_relation { get; init; }
    public int initial_points { get; init; }

    [NotAColumn]
    public string name
    {
        get => State?.name ?? "";
        set => State?.name = value;
    }

    [NotAColumn]
    public SocialRelationLevel relation_level
    {
        get => State?.relation_level ?? 0;
        set => State?.relation_level = value;
    }

    [NotAColumn]
    public SocialRelationLevel next_relation_level
    {
        get => State?.next_relation_level ?? 0;
        set => State?.next_relation_level = value;
    }

    [NotAColumn]
    public int relation_points
    {
        get => State?.relation_points ?? 0;
        set => State?.relation_points = value;
    }

    [NotAColumn]
    public bool owes_introduction
    {
        get => State?.owes_introduction ?? false;
        set => State?.owes_introduction = value;
    }

    [NotAColumn]
    public bool living_with_player
    {
        get => State?.living_with_player ?? false;
        set => State?.living_with_player = value;
    }

    [NotAColumn]
    public int collaborator
    {
        get => State?.collaborator ?? 0;
        set => State?.collaborator = value;
    }

    [NotAColumn]
    public Mood mood
    {
        get => State?.mood ?? 0;
        set => State?.mood = value;
    }

    [NotAColumn]
    public float mood_last_update
    {
        get => State?.mood_last_update ?? 0;
        set => State?.mood_last_update = value;
    }

    // The tables ask a new row for its columns, also where no game runs.
    ClipcasterData? State => DataManager.get.OrNull()?.db?.ClipcasterData.GetByID((int)id);
}
