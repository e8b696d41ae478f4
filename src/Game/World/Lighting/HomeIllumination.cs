using Clipcaster.Engine.Rendering;

namespace Clipcaster.Game.World;

/// <summary>
/// The lamps of the player's home. The player switches them, and the game remembers it; going to bed turns them off
/// without forgetting.
/// </summary>
public sealed class HomeIllumination : Component, IGameEventListener
{
    readonly Dictionary<Light, float> strengths = [];
    LightVeil? darkness;
    FrameTask? changeLightsCoroutine;

    /// <summary>Game variable: 0 while the lights are on, 1 while they are off.</summary>
    [Authored, Provides]
    GlobalVars HouseLightsVariable = null!;

    [Authored]
    GameEvent onchangeHouseLights = null!;

    /// <summary>Broadcast to switch the lights back to what the player had chosen.</summary>
    [Authored]
    GameEvent resetHouseLights = null!;

    [Authored]
    GameEvent switchHouseLightsOff = null!;

    /// <summary>How long the lights take to change, in seconds.</summary>
    [Authored]
    float timeToSwitchLights = 0.5f;

    /// <summary>The room at night without a lamp.</summary>
    [Authored]
    EnvironmentLook lightsOffLook = null!;

    [Authored]
    List<SceneObject> UniqueDayObjs = [];

    [Authored]
    List<SceneObject> UniqueNightObjs = [];

    /// <summary>0 with the lights on, 1 with the lights off.</summary>
    public float LightFade { get; private set; }

    /// <summary>Whether the lights are off, or on their way out.</summary>
    public bool IsSwitchedOff { get; private set; }

    public bool lightsChanging => changeLightsCoroutine is { IsFinished: false };

    int Saved => HouseLightsVariable.val is { Length: > 0 } name && DataManager.get.OrNull()?.db is { } db ? db.Variable.GetVariable(name) : 0;

    /// <summary>Switches the lights and remembers it. A change under way is not disturbed.</summary>
    public void ChangeLights()
    {
        if (!lightsChanging)
            Change(LightFade == 0 ? 1 : 0, save: true);
    }

    public void ResetLights() => Change(Saved, save: true);

    public void SwitchOffLightsToSleep() => Change(1, save: false);

    public void OnBroadcast(GameEventData data)
    {
        var heard = data.GetEvent();
        if (heard is null)
            return;
        if (heard == onchangeHouseLights)
            ChangeLights();
        else if (heard == resetHouseLights)
            ResetLights();
        else if (heard == switchHouseLightsOff)
            SwitchOffLightsToSleep();
    }

    protected override void WhenEnabled()
    {
        onchangeHouseLights.AddListener(this);
        resetHouseLights.AddListener(this);
        switchHouseLightsOff.AddListener(this);
        Host.Get<RenderWorld>().Surroundings.Add(darkness = new LightVeil(lightsOffLook));
    }

    protected override void WhenDisabled()
    {
        changeLightsCoroutine?.Stop();
        onchangeHouseLights.RemoveListener(this);
        resetHouseLights.RemoveListener(this);
        switchHouseLightsOff.RemoveListener(this);
        if (darkness != null)
            Host.Get<RenderWorld>().Surroundings.Remove(darkness);
        foreach (var (lamp, strength) in strengths)
            lamp.Strength = strength;
        strengths.Clear();
    }

    protected override void WhenStarted()
    {
        LightFade = Saved;
        IsSwitchedOff = LightFade == 1;
        UpdateLight();
    }

    /// <summary>Furniture brings lamps of its own at any time, and the sun moves on.</summary>
    protected override void EachFrameLate() => UpdateLight();

    void UpdateLight()
    {
        // By day the sun lights the room all the same.
        float night = Host.Get<RenderWorld>().Surroundings.NightByHour;
        if (darkness != null)
            darkness.Share = LightFade * night;
        if (LightFade > 0 || strengths.Count > 0)
            foreach (var lamp in Host.Get<RenderWorld>().Lamps)
            {
                if (lamp.Daylight > 0)
                    continue;
                if (!strengths.TryGetValue(lamp, out float strength))
                    strengths[lamp] = strength = lamp.Strength;
                lamp.Strength = strength * (1 - LightFade);
            }
        foreach (var item in UniqueDayObjs)
            item.OrNull()?.SetActive(LightFade < 0.5f);
        foreach (var item in UniqueNightObjs)
            item.OrNull()?.SetActive(LightFade > 0.5f);
    }

    void Change(float target, bool save)
    {
        IsSwitchedOff = target == 1;
        changeLightsCoroutine?.Stop();
        changeLightsCoroutine = Run(Changing(target, save));
    }

    IEnumerator<Wait?> Changing(float target, bool save)
    {
        float start = LightFade;
        float passed = 0;
        while (LightFade != target)
        {
            passed += Host.Clock.Delta;
            LightFade = timeToSwitchLights <= 0 || passed >= timeToSwitchLights ? target : start + (target - start) * passed / timeToSwitchLights;
            yield return Wait.EndOfFrame;
        }
        if (save && HouseLightsVariable.val is { Length: > 0 } name)
            DataManager.get.db.Variable.SetVariable(name, (int)target);
    }
}
