/*
 * Copies a list of part colours, once at creation, into the colour lists of the model and skinned
 * renderers in its object's tree. A renderer without a model, or without the named part, is passed
 * over.
 */
using Clipcaster.Engine.Animation;
using Clipcaster.Engine.Assets;
using Clipcaster.Engine.Scenes;

namespace Clipcaster.Engine.Rendering;

/// <summary>Paints all models and garments within its object alike, such as the floors of a house. Their own colours go first.</summary>
public sealed class Palette : Component, IChecked
{
    /// <summary>"Wall #F5B8A0, Trim #7A3B52"; each model takes those whose part it has.</summary>
    [Authored]
    public List<PartColour> Colours { get; set; } = [];

    /// <summary>
    /// One model with the part is enough, and case counts: "wall" does not match "Wall".
    /// </summary>
    string? IChecked.FindProblem()
    {
        var parts = Object
            .GetAllInChildren<ModelRenderer>(includeInactive: true)
            .Select(renderer => renderer.Model)
            .Concat(Object.GetAllInChildren<SkinnedRenderer>(includeInactive: true).Select(garment => garment.Model))
            .SelectMany(model => model?.Parts ?? [])
            .Select(part => part.Name)
            .ToList();
        return Colours.Find(colour => !parts.Contains(colour.Part)) is { } stray
            ? $"No model within has a part '{stray.Part}'.{ContentError.Suggest(stray.Part, parts)}"
            : null;
    }

    /// <summary>
    /// A colour set here counts as the renderer's own from then on. So of two entries for "Wall"
    /// the first wins, and of two nested palettes the one created first.
    /// </summary>
    protected override void WhenCreated()
    {
        foreach (var renderer in Object.GetAllInChildren<ModelRenderer>(includeInactive: true))
        foreach (var (part, colour) in Colours)
            if (renderer.Model?.Parts.Exists(own => own.Name == part) == true && !renderer.Colours.Exists(own => own.Part == part))
                renderer.SetColour(part, colour);
        // Assigns a new list instead of adding to the old one, so that the setter runs.
        foreach (var garment in Object.GetAllInChildren<SkinnedRenderer>(includeInactive: true))
        foreach (var (part, colour) in Colours)
            if (garment.Model?.Parts.Exists(own => own.Name == part) == true && !garment.Colours.Exists(own => own.Part == part))
                garment.Colours = [.. garment.Colours, new(part, colour)];
    }
}
