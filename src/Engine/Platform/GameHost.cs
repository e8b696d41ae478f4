using System.Runtime.CompilerServices;
using Clipcaster.Engine.Assets;
using Clipcaster.Engine.Input;
using Clipcaster.Engine.Scenes;
using Clipcaster.Engine.Tasks;
using SkiaSharp;

namespace Clipcaster.Engine.Platform;

/// <summary>
/// One running game: its objects, time, chance, log, files and services. A window drives it in real time,
/// a test frame by frame. Everything static in the game reaches its state through <see cref="Current"/>.
/// </summary>
public class GameHost : IDisposable
{
    [ThreadStatic]
    static GameHost? current;

    readonly Dictionary<Type, object> services = [];
    readonly List<Action>[] hooks = [.. Enum.GetValues<FramePhase>().Select(_ => new List<Action>())];
    readonly GameHost? previous;
    double fixedTime;

    public GameHost(GameFolders? folders = null, int? seed = null)
    {
        previous = current;
        current = this;
        Folders = folders ?? GameFolders.Default();
        Random = new GameRandom(seed ?? Environment.TickCount);
        Scenes = new SceneStage(this);
        Tasks = new FrameTasks(this);
        Assets = new AssetStore(this);
    }

    /// <summary>The game this thread plays.</summary>
    public static GameHost Current => current ?? throw new InvalidOperationException("No game runs on this thread.");

    public static bool IsRunning => current != null;

    public GameFolders Folders { get; }
    public GameClock Clock { get; } = new();
    public GameRandom Random { get; }
    public GameLog Log { get; } = new();
    public Device Device { get; } = new();
    public InputFeed Input { get; } = new();
    public SceneStage Scenes { get; }
    public FrameTasks Tasks { get; }
    public AssetStore Assets { get; }

    /// <summary>The service or other single piece of state of this class, made on first use.</summary>
    public T Get<T>()
        where T : class, new()
    {
        if (services.TryGetValue(typeof(T), out var found))
            return (T)found;
        var made = new T();
        services[typeof(T)] = made;
        (made as IHostService)?.Attach(this);
        return made;
    }

    /// <summary>Runs <paramref name="action"/> in this phase of every frame, after those hooked in before.</summary>
    public void On(FramePhase phase, Action action) => hooks[(int)phase].Add(action);

    /// <summary>Plays one frame that lasts this many real seconds.</summary>
    public void Step(float seconds)
    {
        current = this;
        Clock.Advance(seconds);
        Run(FramePhase.Input);
        for (fixedTime += Clock.Delta; fixedTime >= GameClock.FixedStep; fixedTime -= GameClock.FixedStep)
        {
            Run(FramePhase.Fixed);
            Tasks.Resume(FramePhase.Fixed);
        }
        Scenes.Update();
        Run(FramePhase.Update);
        Tasks.Resume(FramePhase.Tasks);
        Run(FramePhase.Tasks);
        Run(FramePhase.Animation);
        Scenes.LateUpdate();
        Run(FramePhase.LateUpdate);
        Run(FramePhase.Layout);
        if (DrawsFrames)
            Run(FramePhase.Draw);
        Tasks.Resume(FramePhase.EndOfFrame);
        Run(FramePhase.EndOfFrame);
        Scenes.EndFrame();
        Input.EndFrame();
    }

    /// <summary>Off for frames that nobody will see.</summary>
    public bool DrawsFrames { get; set; } = true;

    /// <summary>What the player sees now, as the last frame left it. Each kind of host draws it its own way.</summary>
    public virtual SKBitmap TakePicture() => throw new NotSupportedException($"{GetType().Name} shows no picture.");

    /// <summary>Calls <paramref name="action"/>; what it throws is logged, and the frame goes on.</summary>
    [MethodImpl(MethodImplOptions.AggressiveInlining)]
    public void Guard(Action action, object? context = null)
    {
        try
        {
            action();
        }
        catch (Exception exception)
        {
            Platform.Log.Exception(exception, context);
        }
    }

    /// <summary>The same for a call that takes something; unlike a lambda that captures it, this makes no garbage.</summary>
    public void Guard<T>(Action<T> action, T argument, object? context)
    {
        try
        {
            action(argument);
        }
        catch (Exception exception)
        {
            Platform.Log.Exception(exception, context);
        }
    }

    public virtual void Dispose()
    {
        current = this;
        Scenes.Clear();
        foreach (var service in services.Values.Reverse())
            (service as IDisposable)?.Dispose();
        current = previous;
        GC.SuppressFinalize(this);
    }

    void Run(FramePhase phase)
    {
        var actions = hooks[(int)phase];
        for (int i = 0; i < actions.Count; i++)
            Guard(actions[i]);
    }
}
