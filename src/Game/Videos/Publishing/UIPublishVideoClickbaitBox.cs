using Clipcaster.Engine.Interface;
using Clipcaster.Game.Channels;
using Clipcaster.Game.Ui;
using SkiaSharp;

namespace Clipcaster.Game.Videos;

/// <summary>A clickbait title, with the views that it draws and how much it annoys the subscribers.</summary>
public sealed class UIPublishVideoClickbaitBox : Component
{
    [Authored]
    Label text = null!;

    [Authored]
    List<Icon> subsIcons = [];

    [Authored]
    UICommonTermometer termo = null!;

    [Authored]
    SKColor disabledIconColor;

    ClickbaitEffects? effect;

    public void Init(ClickbaitEffects offered, string phrase, Action<ClickbaitEffects> onSelect)
    {
        effect = offered;
        text.Text = phrase;
        termo.SetTemperature(offered.views_bonus, -1);
        int annoyance = offered.subs_engagement switch
        {
            EngagementAction.VideoClickbaitHard => 3,
            EngagementAction.VideoClickbaitMid => 2,
            EngagementAction.VideoClickbaitSoft => 1,
            _ => 0,
        };
        foreach (var icon in subsIcons.Skip(annoyance))
            icon.Colour = disabledIconColor;
        Get<Toggle>()!.OnChanged.AddListener(_ => onSelect(offered));
    }

    public void ShowChosen(ClickbaitEffects? chosen) => Get<Toggle>()!.SetSilently(chosen != null && chosen == effect);
}
