using Clipcaster.Engine.Assets;
using Clipcaster.Engine.Scenes;

namespace Clipcaster.Engine.Rendering;

/// <summary>Paints all models within its object alike, such as the floors of a house. A model's own colours go first.</summary>
public sealed class Palette : Component, IChecked
{
    /// <summary>"Wall #F5B8A0, Trim #7A3B52"; each model takes those whose part it has.</summary>
    [Authored]
    public List<PartColour> Colours { get; set; } = [];

    string? IChecked.FindProblem()
    {
        var parts = Object
            .GetAllInChildren<ModelRenderer>(includeInactive: true)
            .SelectMany(renderer => renderer.Model?.Parts ?? [])
            .Select(part => part.Name)
            .ToList();
        return Colours.Find(colour => !parts.Contains(colour.Part)) is { } stray
            ? $"No model within has a part '{stray.Part}'.{ContentError.Suggest(stray.Part, parts)}"
            : null;
    }

    protected override void WhenCreated()
    {
        foreach (var renderer in Object.GetAllInChildren<ModelRenderer>(includeInactive: true))
        foreach (var (part, colour) in Colours)
            if (renderer.Model?.Parts.Exists(own => own.Name == part) == true && !renderer.Colours.Exists(own => own.Part == part))
                renderer.SetColour(part, colour);
    }
}
