using Clipcaster.Game.Career;
using Clipcaster.Game.Dialogues;
using Clipcaster.Game.Npcs;
using Clipcaster.Game.World;

namespace Clipcaster.Game.Trends;

/// <summary>A post on Sociva.</summary>
public sealed partial class SocivaPostDB : DAOData<int>
{
    public ClipcasterID clipcaster { get; set; }
    public BrandID brand { get; set; }
    public string text { get; set; } = "";
    public int likes { get; set; }
    public float publish_date { get; set; }
    public SocivaContent content_type { get; set; }
    public bool player_like { get; set; }
    public bool viewed { get; set; }
    public string item_id { get; set; } = "";
    public string image_addressable_key { get; set; } = "";
    public string param1 { get; set; } = "";
    public string param2 { get; set; } = "";
    public string param3 { get; set; } = "";
    public bool stay_on_top { get; set; }
    public ClipcasterID stay_on_top_clipcaster { get; set; }
    public SceneType date_teleport_scene { get; set; }
    public bool show_gray_trends { get; set; }

    /// <summary>What it invites to, until that has taken place.</summary>
    public HeartSceneEntry? Date =>
        stay_on_top && NPCManager.get.GetStoryNPCByID(stay_on_top_clipcaster) is { } host ? host.Get<StoryNPCHeartScenes>()?.FindAwaitedDate(host.Row) : null;

    /// <summary>Where it invites the player to. A date that came to nothing can be accepted again.</summary>
    public SceneType Destination => Date?.scene ?? date_teleport_scene;

    /// <summary>Whether somebody would be there for the player now.</summary>
    public bool CanTakePlaceNow => Date?.Date.CanPlayAt(Destination) != false;

    /// <summary>Whether somebody is or will be there for the player today, if need be after a festival.</summary>
    public bool CanTakePlaceToday => Date?.Date.IsPossibleToday(Destination) == true;

    public string WhoWaits => LocaleManager.getLiteral("_ui_date_waiting", CharacterBodies.NameOf(clipcaster));

    /// <summary>The hour, weather and thing that the invitation needs.</summary>
    public string Needs => Date?.Date.DescribeNeeds(Destination) ?? "";

    /// <summary>What it still waits for, in a few words.</summary>
    public string FirstNeed => Date?.Date.DescribeFirstNeed(Destination) ?? "";

    /// <summary>What it says in the player's language. What the player has typed is no key, and stays as it is.</summary>
    public string Message => LocaleManager.getLiteral(text, [.. new[] { param1, param2, param3 }.Select(parameter => LocaleManager.getLiteral(parameter))]);

    /// <summary>The clock stands still from taking a photo until the app is closed.</summary>
    public bool IsBrandNew => MathF.Abs(publish_date - TimeManager.get.Time.Value) <= 1e-6f * MathF.Abs(publish_date);

    /// <summary>A post has room for three.</summary>
    public SocivaPostDB With(IReadOnlyList<string>? parameters)
    {
        (param1, param2, param3) = (At(0), At(1), At(2));
        return this;

        string At(int index) => parameters?.ElementAtOrDefault(index) ?? "";
    }
}
