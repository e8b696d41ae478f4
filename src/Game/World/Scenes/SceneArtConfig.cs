using Clipcaster.Engine.Rendering;

namespace Clipcaster.Game.World;

/// <summary>One variant of a place.</summary>
public sealed class SceneArtData
{
    /// <summary>The value of the variable that selects it.</summary>
    [Authored]
    public int activeVal { get; set; }

    /// <summary>The look that covers the usual light; null to leave it as it is.</summary>
    [Authored]
    public EnvironmentLook? look { get; set; }

    [Authored]
    public float share { get; set; } = 1;

    [Authored]
    public List<SceneObject> activeObjs { get; set; } = [];
}

/// <summary>Changes light and scenery of a place with a game variable, such as a square before and after its festival.</summary>
public sealed class SceneArtConfig : QuorelInitializer, IGameEventListener
{
    readonly List<LightVeil> veils = [];

    [Authored]
    GlobalVars activeVal = null!;

    [Authored]
    List<SceneArtData> lightDatas = [];

    GameEvent? variableChanged;

    Surroundings Light => Host.Get<RenderWorld>().Surroundings;

    /// <summary>Reads the variable again and shows its variant.</summary>
    public void SetSceneArtData()
    {
        if (activeVal.val is { Length: > 0 } name && DataManager.get.db is { } db)
            ActiveSceneArt(db.Variable.GetVariable(name));
    }

    public void ActiveSceneArt(int val)
    {
        ClearLight();
        // An object may belong to several variants.
        foreach (var data in lightDatas.Where(data => data.activeVal != val).Concat(lightDatas.Where(data => data.activeVal == val)))
        {
            foreach (var item in data.activeObjs)
                item.OrNull()?.SetActive(data.activeVal == val);
            if (data.activeVal != val || data.look == null)
                continue;
            veils.Add(new LightVeil(data.look) { Share = data.share });
            Light.Add(veils[^1]);
        }
    }

    public void OnBroadcast(GameEventData data)
    {
        if (data is ModifiedVariableEventData { key: { } key } && key == activeVal.val)
            SetSceneArtData();
    }

    protected override void InitImpl()
    {
        variableChanged = DataManager.get.modifiedVariableEvent;
        variableChanged?.AddListener(this);
        SetSceneArtData();
    }

    protected override void WhenDisabled()
    {
        variableChanged?.RemoveListener(this);
        ClearLight();
    }

    void ClearLight()
    {
        foreach (var veil in veils)
            Light.Remove(veil);
        veils.Clear();
    }
}
