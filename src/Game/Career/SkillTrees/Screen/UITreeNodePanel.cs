using Clipcaster.Engine.Interface;

namespace Clipcaster.Game.Career;

/// <summary>Tells about the selected part of a tree: what it is, what it gives, and its price or what it waits for.</summary>
public abstract class UITreeNodePanel : Component
{
    [Authored]
    Picture icon = null!;

    [Authored]
    Label title = null!,
        level = null!,
        requirements = null!;

    [Authored]
    UITalentPrice price = null!;

    public abstract void Setup(DataAsset data);

    /// <param name="standing">How far the player has got with it; none while it is not theirs.</param>
    protected void SetHeader(Sprite? sprite, string name, string? standing)
    {
        (icon.Sprite, title.Text) = (sprite, name);
        level.Text = standing ?? LocaleManager.getLiteral("_skills_not_yours");
    }

    /// <summary>The last line: a price, or else a remark.</summary>
    protected void SetOffer(TalentPrice? asked, string remark)
    {
        price.Show(asked);
        requirements.Object.SetActive(asked == null);
        requirements.Text = remark;
    }

    protected static string Needs(string what) => LocaleManager.getLiteral("_skills_needs", what);
}
