using Clipcaster.Engine.Interface;
using Clipcaster.Game.FreeRoam;
using Clipcaster.Game.Ui;

namespace Clipcaster.Game.Tests;

/// <summary>
/// The real game with the real content and a save folder of its own, played frame by frame. An error in the log fails
/// the test that caused it. What helps to play one feature stands beside its tests, as in World/TestGame.World.cs.
/// </summary>
public sealed partial class TestGame : HeadlessHost
{
    readonly string folder;
    readonly bool keepSaves;
    readonly List<string> errors = [];

    TestGame(string folder, bool keepSaves, string? content)
        : base(new GameFolders(folder, content ?? GameFolders.FindContent()), seed: 7)
    {
        this.folder = folder;
        this.keepSaves = keepSaves;
        FrameTime = 1f / 30;
        Device.Language = "en";
        // An ordinary day: near a holiday the player's own calendar changes songs.
        Clock.SetUtcNow(new DateTime(DateTime.UtcNow.Year, 3, 1, 0, 0, 0, DateTimeKind.Utc) + DateTime.UtcNow.TimeOfDay);
        ClipcasterGame.SetUp();
        // Only the story's own tests want its lessons and callers.
        Game.Missions.SkippedStory.IsWanted = true;
        ContentTypes.Add(typeof(TestGame).Assembly);
        Log.Written += line =>
        {
            if (line.Level >= LogLevel.Error)
                errors.Add(line.Message + line.StackTrace);
        };
    }

    /// <summary>A game that has loaded nothing yet: enough for rules that need no scene.</summary>
    /// <param name="saves">Folder of an earlier game, to go on with its saves; it stays when this game ends.</param>
    /// <param name="content">In place of the checkout's own.</param>
    public static TestGame Empty(string? saves = null, string? content = null) =>
        new(saves ?? Directory.CreateTempSubdirectory("clipcaster-test").FullName, saves != null, content);

    /// <summary>A game with its managers but no scene: enough for rules, screens and controls.</summary>
    public static TestGame WithoutScene()
    {
        var game = Empty();
        Assert.True(Data.SavedGame.Load());
        return game;
    }

    /// <summary>A game in this scene, with all managers up and the loading screen gone.</summary>
    /// <param name="saves">See <see cref="Empty"/>.</param>
    public static TestGame Start(string scene = "Scenes/MainMenu", string? saves = null, string language = "en", string? content = null)
    {
        var game = Empty(saves, content);
        game.Device.Language = language;
        if (!scene.EndsWith("MainMenu", StringComparison.Ordinal) && GameManager.GameId == "")
            GameManager.GameId = Data.SavedGame.Id;
        ClipcasterGame.Start(game, scene);
        game.Step(game.FrameTime);
        game.PlayUntilLoaded();
        // At every first start the menu opens with its news.
        game.Scenes.Find<UIMainMenuVersionUpdatePanel>()?.ClosePanel();
        return game;
    }

    /// <summary>Plays until whatever loads now is there and the player can act.</summary>
    public void PlayUntilLoaded() =>
        PlayUntil(
            () => !QuorelController.IsLoading && !UILoading.IsActive && GameStateManager.get.OrNull()?.currentState is not GameStateWakeUp,
            what: "The end of loading"
        );

    /// <summary>Plays until a screen of this kind is open and listens.</summary>
    public T WaitForScreen<T>()
        where T : UIScreen
    {
        PlayUntil(() => UIManager.get.OrNull()?.currentScreen is T { isStartInputEnabled: true }, what: typeof(T).Name);
        PlayUntilLoaded();
        Seconds(0.5f);
        return (T)UIManager.get.currentScreen!;
    }

    /// <summary>Whether a button of this text is there and reacts.</summary>
    public bool CanClick(string text) => Get<InterfaceStage>().Find(text).Object.GetInParents<Selectable>() is { IsInteractable: true };

    public void Play(float seconds) => Seconds(seconds);

    /// <summary>Plays until the condition holds, and fails when it does not within so many game seconds.</summary>
    public void PlayUntil(Func<bool> condition, float atMost = 30, string? what = null)
    {
        for (float played = 0; played < atMost; played += FrameTime)
        {
            if (condition())
                return;
            Step(FrameTime);
        }
        Assert.True(condition(), $"{what ?? "This"} did not happen within {atMost} seconds.\n{string.Join('\n', errors)}");
    }

    /// <summary>Saves what the player sees at these window sizes, or else at 1280x720, if CLIPCASTER_PICTURES names a folder for it.</summary>
    public void KeepPicture(string name, params ReadOnlySpan<(int Width, int Height)> sizes)
    {
        if (Environment.GetEnvironmentVariable("CLIPCASTER_PICTURES") is not { } folder)
            return;
        foreach (var (width, height) in sizes.IsEmpty ? [(1280, 720)] : sizes)
            SavePicture(Path.Combine(folder, $"{name}-{width}x{height}.png"), width, height);
    }

    /// <summary>The errors logged so far, which the test expected.</summary>
    public string[] TakeErrors()
    {
        string[] taken = [.. errors];
        errors.Clear();
        return taken;
    }

    public override void Dispose()
    {
        base.Dispose();
        if (!keepSaves)
            Directory.Delete(folder, recursive: true);
        Assert.True(errors.Count == 0, string.Join("\n", errors));
    }
}
