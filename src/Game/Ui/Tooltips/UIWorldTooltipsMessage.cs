namespace Clipcaster.Game.Ui;

/// <summary>A title with a line below. Once out of sight it does not come back.</summary>
public sealed class UIWorldTooltipsMessage : UIWorldTooltipsBase
{
    public void ShowMessage(string titleKey, string messageKey)
    {
        Object.SetActive(true);
        if (Get<Caption>() is { } caption)
            (caption.Text, caption.Detail) = (titleKey, messageKey);
    }

    protected override void WhenDisabled()
    {
        if (Object.ActiveSelf)
            Hide();
    }
}
