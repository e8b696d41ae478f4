using Clipcaster.Engine.Interface;

namespace Clipcaster.Game.Career;

/// <summary>One kind of thing that a workbench or its tier gives.</summary>
public sealed class UIHorizontalBonusPanel : Component
{
    [Authored]
    public WorkbencUnlockType unlockType { get; private set; }

    [Authored]
    Label descriptionTxt = null!;

    public void SetDescription(string description)
    {
        Object.SetActive(true);
        descriptionTxt.Text = description;
    }
}
