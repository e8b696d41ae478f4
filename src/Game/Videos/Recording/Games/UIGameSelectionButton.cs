using Clipcaster.Engine.Interface;
using Clipcaster.Game.Items;

namespace Clipcaster.Game.Videos;

/// <summary>One game on the shelf.</summary>
public sealed class UIGameSelectionButton : Component
{
    [Authored]
    Picture m_icon = null!;

    [Authored]
    Label title = null!;

    /// <summary>Marks a game that an open order asks for.</summary>
    [Authored]
    SceneObject m_icon_assigment = null!;

    [Authored]
    SceneObject unplayableMark = null!;

    Action<Inventory>? _onFocus;
    Action<Inventory>? _onClick;

    public Inventory Inventory { get; private set; } = null!;

    /// <param name="onClick">None for a game whose console is missing.</param>
    public void Init(Inventory game, Action<Inventory> onFocus, Action<Inventory>? onClick, bool isOrdered)
    {
        (Inventory, _onFocus, _onClick) = (game, onFocus, onClick);
        var item = game.LoadItem();
        (m_icon.Sprite, title.Text) = (item?.icon, item?.Data.NameLocale ?? "");
        m_icon_assigment.SetActive(isOrdered);
        unplayableMark.SetActive(onClick == null);
    }

    public void OnFocusButton() => _onFocus?.Invoke(Inventory);

    public void OnClickButton() => _onClick?.Invoke(Inventory);
}
