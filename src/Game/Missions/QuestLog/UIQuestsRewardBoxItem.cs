using Clipcaster.Engine.Interface;
using Clipcaster.Game.Items;
using Clipcaster.Game.Ui;

namespace Clipcaster.Game.Missions;

/// <summary>A thing that a mission promises.</summary>
public sealed class UIQuestsRewardBoxItem : Component
{
    [Authored]
    Picture m_icon = null!;

    [Authored]
    Label m_description = null!;

    public void SetValue(ItemID id)
    {
        m_description.Text = id.Locale;
        m_icon.Sprite = Inventory.LoadItemPrefab(id.ToString()) is { } item ? IconsManager.get.GetItemIcon(item) : null;
    }
}
