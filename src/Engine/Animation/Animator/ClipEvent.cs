using Clipcaster.Engine.Assets;
using Clipcaster.Engine.Scenes;

namespace Clipcaster.Engine.Animation;

/// <summary>Calls a public operation of a component beside the animator at a moment of the clip.</summary>
public sealed class ClipEvent : IChecked
{
    [Authored]
    public float At { get; set; }

    /// <summary>Name of the operation; every component on the animator's object that has it is called.</summary>
    [Authored]
    public string Call { get; set; } = "";

    /// <summary>Only in the first round of a loop.</summary>
    [Authored]
    public bool Once { get; set; }

    [Authored]
    public string? Text { get; set; }

    [Authored]
    public float? Number { get; set; }

    [Authored]
    public DataAsset? Asset { get; set; }

    /// <summary>Some animator had nobody to call; it is told in the log.</summary>
    internal bool WasMissed { get; set; }

    /// <summary>What to tell the author if no component of these classes would answer.</summary>
    public string? FindProblem(string receiver, IEnumerable<Type> components) =>
        components.Any(type => EventCaller.Answers(type, this)) ? null : $"{receiver} has no operation '{Call}' that takes what the event brings.";

    public string? FindProblem(SceneObject receiver) => FindProblem(receiver.Name, receiver.Components.Select(component => component.GetType()));

    /// <summary>Who plays the clip is not known here. Each animator and timeline player asks again for its own object.</summary>
    string? IChecked.FindProblem() =>
        ContentTypes.All<Component>().Any(type => EventCaller.Answers(type, this))
            ? null
            : $"No component has an operation '{Call}' that takes what the event brings.";
}
