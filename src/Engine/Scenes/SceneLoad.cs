using Clipcaster.Engine.Platform;
using Clipcaster.Engine.Tasks;

namespace Clipcaster.Engine.Scenes;

/// <summary>A scene on its way in. Tasks can wait for it; it survives whoever asked for it.</summary>
public sealed class SceneLoad(string name, bool additive, Action<Scene>? done) : Wait
{
    public string Name { get; } = name;
    public bool IsDone { get; private set; }

    /// <summary>The loaded scene; null until then, and for ever when there is none of that name.</summary>
    public Scene? Scene { get; private set; }

    internal bool Additive { get; } = additive;

    protected internal override bool IsOver(GameClock clock, double due) => IsDone;

    internal void Complete(Scene scene)
    {
        Scene = scene;
        IsDone = true;
        if (done != null)
            GameHost.Current.Guard(() => done(scene));
    }

    internal void Fail() => IsDone = true;
}
