using Clipcaster.Engine.Interface;
using Material.Icons;

namespace Clipcaster.Game.Ui;

/// <summary>
/// Fills the parts of a shared template in one line: its "Text", "Value", "Detail", "Icon" and "Key". Texts are locale keys or
/// finished texts. Parts that get nothing stay hidden.
/// </summary>
public sealed class Caption : Component
{
    string? text;
    string? detail;
    string? value;
    string? key;
    MaterialIconKind? icon;

    [Authored]
    public string? Text
    {
        get => text;
        set
        {
            text = value;
            Show();
        }
    }

    /// <summary>A second, quieter line.</summary>
    [Authored]
    public string? Detail
    {
        get => detail;
        set
        {
            detail = value;
            Show();
        }
    }

    /// <summary>The text at the other end of a row.</summary>
    [Authored]
    public string? Value
    {
        get => value;
        set
        {
            this.value = value;
            Show();
        }
    }

    /// <summary>The name of the key that does the same.</summary>
    [Authored]
    public string? Key
    {
        get => key;
        set
        {
            key = value;
            Show();
        }
    }

    [Authored]
    public MaterialIconKind? Icon
    {
        get => icon;
        set
        {
            icon = value;
            Show();
        }
    }

    protected override void WhenEnabled() => Show();

    void Show()
    {
        if (Object is not { ActiveInHierarchy: true })
            return;
        Show("Text", text);
        Show("Detail", detail);
        Show("Value", value);
        Show("Key", key);
        if (Object.Find("Icon") is not { } part)
            return;
        part.SetActive(icon != null);
        if (part.GetInChildren<Icon>(includeInactive: true) is { } glyph)
            glyph.Glyph = icon;
    }

    void Show(string name, string? shown)
    {
        if (Object.Find(name) is not { } part)
            return;
        part.SetActive(!string.IsNullOrEmpty(shown));
        if (shown != null && part.GetInChildren<Label>(includeInactive: true) is { } label)
            label.Text = LocaleManager.getLiteral(shown);
    }
}
