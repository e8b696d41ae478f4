namespace Clipcaster.Game.World;

/// <summary>Carries a filter for whoever asks whether this object applies here and now.</summary>
public sealed class CustomFilterBehaviour : Component
{
    [Authored]
    CustomFilter Filters = new();

    public IReadOnlyList<CustomCondition> Conditions => Filters.Filters;

    public bool IsValid() => Filters.IsValid(SceneManager.get.currentScene, Object, TimeManager.get.Time);
}
