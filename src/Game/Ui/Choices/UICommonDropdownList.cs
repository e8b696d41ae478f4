using Clipcaster.Engine.Interface;

namespace Clipcaster.Game.Ui;

/// <summary>One of a few choices, with a button to the one before and one to the next; after the last comes the first.</summary>
public sealed class UICommonDropdownList : Component
{
    [Authored]
    UICommonDropdownListType type;

    [Authored]
    UIButtonBase? m_buttonLeft,
        m_buttonRight;

    [Authored]
    Label? m_localeText;

    [Authored]
    Picture? m_icon;

    [Authored]
    List<UICommonDropdownListItem> items = [];

    Action<int, UICommonDropdownListItem>? m_onSelectionChanged;

    public int SelectedIndex { get; private set; }

    public void Init(int selectedIndex, Action<int, UICommonDropdownListItem>? onSelectionChanged)
    {
        (SelectedIndex, m_onSelectionChanged) = (selectedIndex, onSelectionChanged);
        Bind(m_buttonLeft, -1);
        Bind(m_buttonRight, 1);
        ChangeIndex(0);
    }

    public void ChangeIndex(int offset)
    {
        if (items.Count == 0)
            return;
        int index = SelectedIndex + offset;
        SelectedIndex =
            index < 0 ? items.Count - 1
            : index >= items.Count ? 0
            : index;
        var item = items[SelectedIndex];
        if (type != UICommonDropdownListType.Icon && m_localeText.Exists())
            m_localeText.Text = LocaleManager.getLiteral(item.text);
        if (type != UICommonDropdownListType.Text && m_icon.Exists())
            m_icon.Sprite = item.icon;
        m_onSelectionChanged?.Invoke(SelectedIndex, item);
    }

    void Bind(UIButtonBase? button, int step)
    {
        if (!button.Exists())
            return;
        button.onClick.RemoveAllListeners();
        button.onClick.AddListener(() => ChangeIndex(step));
    }
}
