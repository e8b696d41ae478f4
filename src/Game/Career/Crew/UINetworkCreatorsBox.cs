using Clipcaster.Engine.Interface;
using Clipcaster.Game.Npcs;
using Clipcaster.Game.Ui;

namespace Clipcaster.Game.Career;

/// <summary>One of the crew at the video terminal.</summary>
public sealed class UINetworkCreatorsBox : Component
{
    [Authored]
    Label _textName = null!,
        _textReward = null!,
        _textTiming = null!,
        _textVideos = null!;

    [Authored]
    Picture _imageClipcaster = null!,
        _imageChannelMode = null!;

    /// <summary>Their videos in the making, of as many as they manage.</summary>
    [Authored]
    Bar _slider = null!;

    public ClipcasterRow Person { get; private set; } = null!;

    static NetworkManager Network => DataManager.get.network;

    public void Initialize(ClipcasterRow person, Action onSelect, Action onPress)
    {
        (Person, Object.Name) = (person, $"Crew{person.id}");
        Get<UIButtonBase>()!.onEnter.AddListener(onSelect);
        Get<UIButtonBase>()!.onClick.AddListener(onPress);
        _textName.Text = LocaleManager.getLiteral(person.name);
        _imageClipcaster.Sprite = IconsManager.get.GetClipcasterIcon(person.id, _imageClipcaster);
        _imageChannelMode.Sprite = IconsManager.get.GetChannelIcon(person.channel_mode);
        if (Network.GetCollaboratorBalance(person) is { } balance)
            _textReward.Text = LocaleManager.getLiteral(
                "_crew_reward",
                LocaleManager.formatNumber(NetworkManager.GetFollowersReward(balance), 0),
                LocaleManager.formatNumber(balance.duration_in_hours, 0)
            );
        Refresh();
    }

    public void Refresh()
    {
        var (videos, most) = (Network.GetCurrentVideos(Person), Network.GetMaxVideosAmount(Person));
        _slider.Value = (float)videos.Count / Math.Max(1, most);
        _textVideos.Text = $"{videos.Count}/{most}";
        _textTiming.Text =
            videos.Count == 0
                ? LocaleManager.getLiteral("_crew_idle")
                : LocaleManager.getLiteral(
                    "_crew_next",
                    GameDateTime.TimeToHoursAndMinutesSimplified(videos.Min(video => video.finish_time) - TimeManager.get.Time.Value)
                );
    }
}
