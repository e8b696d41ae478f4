using Clipcaster.Engine.Animation;
using Clipcaster.Game.Characters;

namespace Clipcaster.Game.World;

/// <summary>Somebody who belongs to a place and plays along while it is taken.</summary>
public sealed class ExtraNPC : Component
{
    AnimatorController? previousController;

    [Authored]
    AnimationDefinition animationDef = new();

    [Authored]
    Animator? character;

    public void Apply()
    {
        previousController = character.OrNull()?.Controller;
        animationDef.ReplaceAnimatorAndPlay(character, ESex.Female);
    }

    public void Restore()
    {
        if (character.Exists())
            character.Controller = previousController;
    }
}
