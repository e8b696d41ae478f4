using Clipcaster.Game.FreeRoam;
using Clipcaster.Game.World;

namespace Clipcaster.Game.Tests.Core;

public class QuorelControllerTests
{
    public abstract class Recorder<T> : ManagerSingleton<T>
        where T : Recorder<T>
    {
        public static readonly List<string> Calls = QuorelControllerTests.calls;

        protected override void InitializeImpl(Action? onFinished)
        {
            Calls.Add($"{Name} init");
            CallLater(0.2f, () => onFinished!());
        }

        public override void Reinit(Action? onFinished)
        {
            Calls.Add($"{Name} again");
            base.Reinit(onFinished);
        }

        public override void FinishInit(Action? onFinished)
        {
            Calls.Add($"{Name} finish");
            base.FinishInit(onFinished);
        }

        public override void EndManager()
        {
            Calls.Add($"{Name} end");
            base.EndManager();
        }
    }

    public sealed class FirstManager : Recorder<FirstManager>
    {
        public override void FinishInit(Action? onFinished)
        {
            base.FinishInit(null);
            throw new InvalidOperationException("lost the keys");
        }
    }

    public sealed class SecondManager : Recorder<SecondManager>;

    public sealed class Lamp : QuorelInitializer
    {
        protected override void InitImpl() => calls.Add("lamp");
    }

    static readonly List<string> calls = [];

    [Fact]
    public void The_root_brings_managers_up_in_order_and_survives_into_the_next_scene()
    {
        calls.Clear();
        using var game = TestGame.Empty();
        game.Assets.Put("One", (Template)game.Assets.ReadText("<Object name='One'><FirstManager /></Object>")!);
        game.Assets.Put("Two", (Template)game.Assets.ReadText("<Object name='Two'><SecondManager /></Object>")!);
        var root = (Template)game.Assets.ReadText("<Object name='Root'><QuorelController managers='One, Two' /></Object>")!;
        root.Instantiate();
        new SceneObject("Lamp").Add<Lamp>();
        Assert.False(SecondManager.get.Exists());
        game.PlayUntil(() => !QuorelController.IsLoading);
        Assert.Equal(["One init", "Two init", "One finish", "Two finish", "lamp"], calls);
        Assert.Equal(["FinishInit - One InvalidOperationException: lost the keys"], game.TakeErrors());

        calls.Clear();
        root.Instantiate();
        Assert.True(QuorelController.IsLoading);
        game.PlayUntil(() => !QuorelController.IsLoading);
        game.TakeErrors();
        Assert.Equal(["One again", "Two again", "One finish", "Two finish"], calls);

        calls.Clear();
        QuorelController.Instance.Object.DestroyNow();
        Assert.Equal(["One end", "Two end"], calls);
        Assert.False(SecondManager.get.Exists() || QuorelController.Instance.Exists());

        // One that goes while it comes up leaves nobody behind who still listens.
        calls.Clear();
        root.Instantiate();
        game.PlayUntil(() => calls.Count > 0);
        QuorelController.Instance.Object.DestroyNow();
        Assert.Equal(["One init", "One end"], calls);
    }

    [Fact]
    public void Whoever_leaves_a_place_at_once_gets_to_the_next()
    {
        using var game = TestGame.Start("Scenes/Home_Basic");
        SceneType[] streets = [SceneType.Street_CityHall, SceneType.Street_CityCenter];
        // Around the moment at which the loading screen begins to go.
        for (int frames = 16; frames < 20; frames++)
        {
            SceneManager.get.LoadScene(streets[frames % 2]);
            game.PlayUntil(() => SceneManager.get.currentScene == streets[frames % 2] && GameStateManager.get.currentState is GameStateIdle);
            game.Frames(frames);
            game.Travel(SceneType.Home_Basic);
        }
    }

    [Fact]
    public void Loading_that_begins_while_another_ends_stays_and_answers()
    {
        using var game = TestGame.Empty();
        bool covered = false;
        UILoading.Get.Show();
        game.Play(0.5f);
        UILoading.Get.FinishAndHideLoading();
        game.Play(0.2f);
        UILoading.Get.Show(onComplete: () => covered = true);
        game.Play(2);
        Assert.True(covered && UILoading.IsActive);
        UILoading.Get.FinishAndHideLoading();
        game.Play(1);
        Assert.False(UILoading.IsActive);
    }

    [Fact]
    public void A_listener_that_fails_holds_up_neither_the_others_nor_the_game()
    {
        using var game = TestGame.Empty();
        ((Template)game.Assets.ReadText("<Object name='Root'><QuorelController /></Object>")!).Instantiate();
        var root = QuorelController.Instance;
        bool isReady = false;
        root.OnInitialized += () => throw new InvalidOperationException("no portrait");
        root.OnInitialized += SetUp;
        game.PlayUntil(() => !QuorelController.IsLoading && !UILoading.IsActive, atMost: 5);
        Assert.True(isReady);
        Assert.Contains("no portrait", Assert.Single(game.TakeErrors()));

        void SetUp()
        {
            root.OnInitialized -= SetUp;
            isReady = true;
        }
    }
}
