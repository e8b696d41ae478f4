namespace Clipcaster.Engine.Rendering;

/// <summary>The light as it is now: the place's looks, blended by the hour.</summary>
public sealed class Surroundings
{
    readonly List<SceneLight> places = [];
    readonly List<LightVeil> veils = [];
    readonly EnvironmentLook standard = new();

    /// <summary>Hour of the day from 0 to 24. Whoever keeps the game's time sets it.</summary>
    public float Hour { get; set; } = 10.5f;

    /// <summary>Whoever keeps the game's time sets it too.</summary>
    public Season Season { get; set; }

    /// <summary>The place that sets the light; null where none does.</summary>
    public SceneLight? Place => places.Count > 0 ? places[^1] : null;

    public LightValues Now { get; private set; }

    /// <summary>The light outside the place, which is the place's own where it lies outdoors.</summary>
    public LightValues Outdoors { get; private set; }

    /// <summary>1 in full night.</summary>
    public float Night => Now.Night;

    /// <summary>The same by the hour alone, whatever lies over the light.</summary>
    public float NightByHour { get; private set; }

    /// <summary>And outside.</summary>
    public float OutdoorNightByHour { get; private set; }

    public void Add(LightVeil veil) => veils.Add(veil);

    public void Remove(LightVeil veil) => veils.Remove(veil);

    internal void Enter(SceneLight place) => places.Add(place);

    internal void Leave(SceneLight place) => places.Remove(place);

    internal void Update()
    {
        var place = Place;
        var usual = ByHour(place?.Cycle) ?? LightValues.Of(place?.Look ?? standard);
        NightByHour = usual.Night;
        Now = Veiled(usual, outdoors: false);
        var outside = ByHour(place?.Outdoors);
        OutdoorNightByHour = outside?.Night ?? NightByHour;
        Outdoors = outside is { } light ? Veiled(light, outdoors: true) : Now;
    }

    LightValues? ByHour(DayCycle? cycle)
    {
        if (cycle is not { Moments.Count: > 0 })
            return null;
        var (from, to, share) = cycle.At(Hour);
        return from == to ? LightValues.Of(to) : LightValues.Mix(LightValues.Of(from), LightValues.Of(to), share);
    }

    LightValues Veiled(LightValues light, bool outdoors)
    {
        foreach (var veil in veils)
            if (veil.Share > 0 && veil.OutdoorsOnly == outdoors)
                light = LightValues.Mix(light, LightValues.Of(veil.Look), Math.Min(1, veil.Share));
        return light;
    }
}
