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

    /// <summary>Who will play the clip is not known, so any component's operation will do.</summary>
    string? IChecked.FindProblem() =>
        ContentTypes.All<Component>().Any(type => type.GetMember(Call).Length > 0) ? null : $"No component has an operation '{Call}'.";
}
