using Clipcaster.Engine.Interface;
using Clipcaster.Engine.Rendering;
using Clipcaster.Game.Career;
using Clipcaster.Game.Ui;
using SkiaSharp;

namespace Clipcaster.Game.Videos;

/// <summary>A talent in the colour of its state; a press buys it if the player can.</summary>
public sealed class UIVidoraTalentsPanelTreePanelButton : Component
{
    [Authored]
    Icon icon = null!;

    [Authored]
    Label m_name = null!;

    [Authored]
    SKColor lockColor,
        reachableColor,
        unlockColor;

    Skills? skill;

    public void Setup(Skills shown, Action<Skills> showSkill)
    {
        skill = shown;
        Object.Name = shown.id.ToString();
        m_name.Text = LocaleManager.getLiteral(shown.skill_name);
        shown.Setup();
        shown.onStateChange += Paint;
        Paint();
        var button = Get<UIButtonBase>()!;
        button.onEnter.AddListener(() => showSkill(shown));
        button.onClick.AddListener(() =>
        {
            if (shown.Unlock())
                showSkill(shown);
        });
    }

    protected override void WhenDestroyed()
    {
        if (skill == null || !DataManager.get.Exists())
            return;
        skill.onStateChange -= Paint;
        skill.Unsetup();
    }

    void Paint()
    {
        m_name.Colour = skill!.State == TreeTalentState.Locked ? Theme.Faded : Theme.Ink;
        icon.Colour = skill.State switch
        {
            TreeTalentState.Locked => lockColor,
            TreeTalentState.Unlocked => unlockColor,
            _ => reachableColor,
        };
    }
}
