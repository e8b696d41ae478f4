using Clipcaster.Engine.Animation;
using Clipcaster.Game.Characters;
using Clipcaster.Game.Npcs;

namespace Clipcaster.Game.World;

/// <summary>Beside a <see cref="PositionAnchor"/>: somebody else of the place, who does something as long as the anchor is taken.</summary>
public sealed class ExtraNPC : Component
{
    [Authored]
    AnimationDefinition animationDef = new();

    /// <summary>What that person holds meanwhile.</summary>
    [Authored]
    HooksDefinition hooksDefinition = new();

    /// <summary>Who brings that person here.</summary>
    [Authored]
    NPCSpawner character = null!;

    (AnimatorController? Controller, string State) previous;

    public void Apply()
    {
        if (character.GetNPCSpawnedCharacterBase() is not { animator: { } animator } person)
            return;
        previous = (animator.Controller, animator.CurrentState);
        animationDef.ReplaceAnimatorAndPlay(animator, person.characterSex);
        hooksDefinition.SpawnHooks(person.hooksManager.OrNull());
    }

    public void Restore()
    {
        if (previous.State == "" || character.GetNPCSpawnedCharacterBase() is not { animator: { } animator } person)
            return;
        person.hooksManager.OrNull()?.DespawnHooks();
        animator.Controller = previous.Controller;
        animator.CrossFade(previous.State, PositionAnchor.CrossFadeTime);
        previous = default;
    }
}
