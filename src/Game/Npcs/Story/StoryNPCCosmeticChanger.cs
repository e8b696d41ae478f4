using Clipcaster.Engine.Interface;
using Clipcaster.Game.Characters;
using Clipcaster.Game.World;

namespace Clipcaster.Game.Npcs;

/// <summary>Gives a character a second look, worn while its conditions hold.</summary>
public sealed class StoryNPCCosmeticChanger : Component
{
    [Authored]
    CustomFilter filter = new();

    /// <summary>The pieces of the second look, in place of the usual ones of the same kinds.</summary>
    [Authored]
    List<WornItem> bodySecondary = [];

    [Authored]
    Sprite? portrait;

    bool wasValid;

    /// <summary>Their face with that look, while they wear it.</summary>
    public Sprite? Portrait => portrait != null && FiltersForChangeValid ? portrait : null;

    public bool FiltersForChangeValid => filter.IsValid(SceneManager.get.currentScene, Object, TimeManager.get.Time);

    /// <summary>What is put on over the usual look now.</summary>
    public IEnumerable<BodyPartToLoad> Pieces => FiltersForChangeValid ? bodySecondary.Select(piece => piece.Part) : [];

    /// <summary>Whether the look is another than at the last call.</summary>
    public bool Update()
    {
        bool before = wasValid;
        wasValid = FiltersForChangeValid;
        return wasValid != before;
    }
}
