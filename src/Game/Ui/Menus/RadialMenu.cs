using System.Numerics;
using Clipcaster.Engine.Interface;
using Clipcaster.Game.Input;

namespace Clipcaster.Game.Ui;

/// <summary>One entry of a radial menu.</summary>
public sealed record MenuOption(Sprite? icon, string title, int id);

/// <summary>Options on a circle. A stick points at one; arrow keys go from one to the next, since they know four directions only.</summary>
public sealed class RadialMenu : Component
{
    const float LeastLean = 0.25f;

    readonly List<RadialMenuOption> radial_options = [];

    /// <summary>The whole menu.</summary>
    [Authored]
    SceneObject menu = null!;

    [Authored]
    SceneObject optionsContainer = null!;

    [Authored]
    Template optionPrefab = null!;

    [Authored]
    float radius = 200;

    /// <summary>Names the option that the player is at.</summary>
    [Authored]
    Label title = null!;

    Action<int>? callback;
    bool active;
    float angle_interval;
    float angle_offset;

    public bool IsShown => active;

    /// <summary>Offers the options, the first one to the right, turned by so many degrees, the others counter-clockwise.</summary>
    public void showMenu(List<MenuOption> options, Action<int>? selectCallback, float angle_offset = 0)
    {
        if (options.Count == 0)
            return;
        foreach (var child in optionsContainer.Children.ToArray())
            child.Destroy();
        radial_options.Clear();
        callback = selectCallback;
        this.angle_offset = float.DegreesToRadians(angle_offset);
        angle_interval = MathF.Tau / options.Count;
        for (int i = 0; i < options.Count; i++)
        {
            var option = optionPrefab.Instantiate<RadialMenuOption>(optionsContainer)!;
            float angle = i * angle_interval + this.angle_offset;
            Area area = option.Object.GetOrAdd<Area>();
            area.Anchor = Anchor.Centre;
            area.Position = new Vector2(radius * MathF.Cos(angle), -radius * MathF.Sin(angle));
            option.Init(options[i], id => callback?.Invoke(id));
            string name = options[i].title;
            option.button.onEnter.AddListener(() => title.Text = LocaleManager.getLiteral(name));
            option.Object.SetActive(true);
            radial_options.Add(option);
        }
        menu.SetActive(true);
        active = true;
        radial_options[0].Select();
    }

    public void hideMenu()
    {
        active = false;
        menu.SetActive(false);
    }

    /// <summary>Closes the menu without a choice.</summary>
    public void OnCancel()
    {
        hideMenu();
        callback?.Invoke(-1);
    }

    protected override void WhenCreated() => hideMenu();

    protected override void EachFrame()
    {
        if (!active || radial_options.Count == 0 || InputManager.get is { ControllerActive: false })
            return;
        var lean = InputManager.inputs?.UI.Navigate.Vector ?? Vector2.Zero;
        if (MathF.Abs(lean.X) <= LeastLean && MathF.Abs(lean.Y) <= LeastLean)
            return;
        radial_options[OptionAt(MathF.Atan2(lean.Y, lean.X))].Select();
    }

    /// <summary>The option whose sector holds an angle, counted counter-clockwise from the right.</summary>
    internal int OptionAt(float angle)
    {
        int option = (int)MathF.Round((angle - angle_offset) / angle_interval) % radial_options.Count;
        return option < 0 ? option + radial_options.Count : option;
    }
}
