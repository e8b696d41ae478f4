using System.Numerics;
using Clipcaster.Engine.Assets;
using Clipcaster.Engine.Scenes;

namespace Clipcaster.Engine.Rendering;

/// <summary>The light of the place it stands in. The latest enabled one holds.</summary>
public sealed class SceneLight : Component
{
    /// <summary>How the light follows the hours.</summary>
    [Authored]
    public DayCycle? Cycle { get; set; }

    /// <summary>How the light outside follows the hours, for the sky that a room's windows show.</summary>
    [Authored]
    public DayCycle? Outdoors { get; set; }

    /// <summary>A fixed light for places that have no hours.</summary>
    [Authored]
    public EnvironmentLook? Look { get; set; }

    /// <summary>Metres the sun's shadows cover.</summary>
    [Authored]
    public float ShadowWidth { get; set; } = 20;

    /// <summary>Middle of the shadows in a small place; otherwise they follow the viewer.</summary>
    [Authored]
    public Vector3? ShadowCentre { get; set; }

    /// <summary>Corners of the room in which corners and undersides get soft shade.</summary>
    [Authored]
    public Vector3 ShadeFrom { get; set; } = new(-8, -0.5f, -8);

    [Authored]
    public Vector3 ShadeTo { get; set; } = new(8, 6, 8);

    /// <summary>Fineness of that shade in metres.</summary>
    [Authored]
    public float ShadeCell { get; set; } = 0.2f;

    [Authored]
    public float ShadeStrength { get; set; } = 0.9f;

    protected override void WhenEnabled() => Host.Get<RenderWorld>().Surroundings.Enter(this);

    protected override void WhenDisabled() => Host.Get<RenderWorld>().Surroundings.Leave(this);
}
