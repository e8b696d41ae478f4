using Clipcaster.Engine.Scenes;

namespace Clipcaster.Game.Characters;

/// <summary>A character of any kind, with the parts of its body at hand.</summary>
public sealed class CharacterBase : Component
{
    public CharacterItemsPicker? itemsPicker => Object.GetInChildren<CharacterItemsPicker>(includeInactive: true);
}
