using Clipcaster.Engine.Interface;
using Clipcaster.Game.Input;

namespace Clipcaster.Game.Ui;

/// <summary>Shows the key or button that does something, on the device in the player's hands.</summary>
public sealed class UIGamepadIcon : QuorelInitializer, IGameEventListener
{
    [Authored]
    Picture? m_image;

    /// <summary>Shows what triggers the action below, in place of a fixed button.</summary>
    [Authored]
    bool m_auto = true;

    [Authored]
    InputActionKey? m_key;

    [Authored]
    EIcon m_icon;

    /// <summary>Of no use to who holds a gamepad.</summary>
    [Authored]
    bool isKeyboardIcon;

    public void OnBroadcast(GameEventData data) => LoadIcon();

    public string? GetObjectName() => Name;

    protected override void InitImpl() => LoadIcon();

    protected override void WhenEnabled()
    {
        InputManager.get.currentDeviceChanged?.AddListener(this);
        // The device may have changed while nobody saw it.
        if (InputManager.get.Exists())
            LoadIcon();
    }

    protected override void WhenDisabled() => InputManager.get.OrNull()?.currentDeviceChanged?.RemoveListener(this);

    void LoadIcon()
    {
        if (!m_image.Exists() || IconsManager.get.OrNull() is not { } icons)
            return;
        m_image.Sprite = m_auto ? icons.GetGamepadIcon(InputManager.GetInputAction(m_key)) ?? m_image.Sprite : icons.GetGamepadIcon(m_icon);
        m_image.Enabled = m_image.Sprite != null && !(isKeyboardIcon && InputManager.get is { ControllerActive: true });
        if (m_image.Sprite == null)
            Log.Error($"Icon for {m_key?.Map}.{m_key?.Action} cannot be loaded", this);
    }
}
