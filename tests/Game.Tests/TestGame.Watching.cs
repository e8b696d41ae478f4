using Clipcaster.Engine.Audio;
using Clipcaster.Engine.Cameras;
using Clipcaster.Engine.Input;
using Clipcaster.Engine.Interface;
using Clipcaster.Engine.Rendering;
using Clipcaster.Game.Characters;
using Clipcaster.Game.FreeRoam;
using Clipcaster.Game.Ui;
using Clipcaster.Game.World;

namespace Clipcaster.Game.Tests;

// What a test waits for, sees and hears.
public sealed partial class TestGame
{
    /// <summary>Whether a label with exactly this text is shown.</summary>
    public bool Shows(string text) => Scenes.FindAll<Label>().Exists(label => label.Text == text);

    /// <summary>Collects what an event says from now on.</summary>
    public List<GameEventData> Hear(string gameEvent)
    {
        List<GameEventData> heard = [];
        new SceneObject("Ears").Add<GameEventListener>().SetEvent(Assets.Load<GameEvent>(gameEvent)!, heard.Add);
        return heard;
    }

    public void WaitForState(StateName state) => PlayUntil(() => GameStateManager.get.currentState?.Name == state.ToString(), what: state);

    /// <summary>Plays until the player is in this place; its loading screen may still be up.</summary>
    public void WaitForPlace(SceneType place) => PlayUntil(() => SceneManager.get.currentScene == place, what: place.ToString());

    /// <summary>Like <see cref="WaitForPlace"/>, but also where no managers are up, as on the title.</summary>
    public void WaitForScene(string name, float atMost = 30) => PlayUntil(() => Scenes.Active.Name == name, atMost, name);

    /// <summary>Enters a state and waits for its screen.</summary>
    public T OpenScreen<T>(string state)
        where T : UIScreen
    {
        GameStateManager.get.ChangeGameState(state);
        return WaitForScreen<T>();
    }

    /// <summary>Plays until the player roams again, and makes sure that all is as before: body, HUD, camera, clock and keys.</summary>
    public void WaitForFreeRoam()
    {
        WaitForState(FreeRoamStates.Idle);
        Play(1.2f);
        Assert.False(UIManager.get.currentScreen.Exists());
        Assert.True(UIManager.get.uiHUD!.Object.ActiveSelf);
        Assert.False(PlayerManager.get.CharacterBase!.IsHiding);
        Assert.Equal("FollowCam", Camera.Main!.Get<CameraBrain>()!.Current!.Name);
        Assert.Equal(ETimeScale.X1, TimeManager.get.TimeScale);
        Assert.True(Steer(Key.S, 0.6f) > 0.2f, "The player cannot walk.");
    }

    /// <summary>Plays for a while, and names the sounds that were heard, in their order.</summary>
    public List<string> ListenFor(float seconds)
    {
        List<AudioSource> heard = [];
        for (float played = 0; played < seconds; played += FrameTime)
        {
            Step(FrameTime);
            heard.AddRange([.. Scenes.FindAll<AudioSource>().Where(source => source.Clip != null).Except(heard)]);
        }
        return heard.ConvertAll(source => source.Clip!.Name);
    }
}
