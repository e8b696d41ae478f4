using Clipcaster.Game.Ui;

namespace Clipcaster.Game.FreeRoam;

/// <summary>A page of the options. It knows what each value was when it opened.</summary>
public abstract class UISettingsPanel : Component
{
    [Authored]
    SceneObject m_firstSelected = null!;

    protected UIRevisable _revisable { get; } = new();
    protected UISettings _uiSettings { get; private set; } = null!;

    public void Init(UISettings uiSettings)
    {
        _uiSettings = uiSettings;
        InitRevisables();
    }

    public abstract void InitRevisables();

    public abstract void SaveChanges();

    /// <summary>Puts back what already took effect.</summary>
    public abstract void DiscardChanges();

    public void SetFirstSelected() => _uiSettings?.SetFirstSelected(m_firstSelected);

    protected override void WhenEnabled() => SetFirstSelected();

    /// <summary>Notes a value and whether it differs from what it was.</summary>
    protected void Change<T>(string key, T value)
    {
        _revisable.SetValue(key, value);
        _uiSettings.SetChanges(key, !Equals(value, _revisable.GetInitialValue(key, value)));
    }
}
