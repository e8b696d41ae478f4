using Clipcaster.Engine.Animation;

namespace Clipcaster.Game.Characters;

/// <summary>Changes how the whole of a character is drawn.</summary>
public sealed class CharacterModifySkin : Component
{
    const string ForceSolid = "_ForceSolid";

    [Authored]
    SkinnedRenderer? characterMeshRenderer;

    /// <summary>"_ForceSolid" 1 shows a stranger as a dark shape, 0 in full.</summary>
    public void ModifySkin(string parameter, int value)
    {
        if (parameter == ForceSolid && characterMeshRenderer.OrNull()?.Body is { } body)
            body.Silhouette = value != 0;
    }
}
