using Clipcaster.Engine.Scenes;

namespace Clipcaster.Engine.Interface;

/// <summary>Toggles of which one at most is on.</summary>
public sealed class ToggleGroup : Component
{
    readonly List<Toggle> toggles = [];

    internal void Add(Toggle toggle)
    {
        if (toggles.Contains(toggle))
            return;
        toggles.Add(toggle);
        if (toggle.IsOn)
            TurnOthersOff(toggle, tell: true);
    }

    internal void Remove(Toggle toggle) => toggles.Remove(toggle);

    /// <summary>The last one stays on when it is pressed again.</summary>
    internal bool Keeps(Toggle toggle) => toggles.Contains(toggle) && !toggles.Exists(other => other != toggle && other.IsOn);

    internal void TurnOthersOff(Toggle toggle, bool tell)
    {
        foreach (var other in toggles.ToArray())
            if (other != toggle && other.IsOn)
                if (tell)
                    other.IsOn = false;
                else
                    other.SetSilently(false);
    }
}
