using Clipcaster.Engine.Assets;
using Clipcaster.Engine.Scenes;
using Clipcaster.Game.Core;
using Clipcaster.Game.Ui.Controls;

namespace Clipcaster.Game.FreeRoam.Settings;

/// <summary>A page of the options. It knows what each value was when it opened.</summary>
public abstract class UISettingsPanel : Component
{
    [Authored]
    SceneObject? m_firstSelected;

    protected UIRevisable _revisable { get; private set; } = new();
    protected UISettings _uiSettings { get; private set; } = null!;

    /// <summary>Reads the values as soon as the preferences are there.</summary>
    public virtual void Init(UISettings uiSettings, Action onComplete)
    {
        _uiSettings = uiSettings;
        _revisable = new UIRevisable();
        PlayerPrefsCustom.Initialize(() =>
        {
            InitRevisables();
            onComplete();
        });
    }

    public abstract void InitRevisables();

    public abstract void SaveChanges();

    /// <summary>Puts back what already took effect.</summary>
    public abstract void DiscardChanges();

    public void SetFirstSelected() => _uiSettings?.SetFirstSelected(m_firstSelected);

    protected override void WhenEnabled() => SetFirstSelected();

    /// <summary>Notes a value and whether it differs from what it was.</summary>
    protected void Change(string key, int value)
    {
        _revisable.SetValue(key, value);
        _uiSettings.SetChanges(key, value != _revisable.GetInitialValue(key, value));
    }
}
