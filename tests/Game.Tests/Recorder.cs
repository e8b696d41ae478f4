namespace Clipcaster.Game.Tests;

/// <summary>Writes down what is told on channels of the game.</summary>
public sealed class Recorder
{
    public List<string> Told { get; } = [];

    public void Listen(GameEvent channel, string name) => channel.AddListener(new Ear(() => Told.Add(name)));

    sealed class Ear(Action hear) : IGameEventListener
    {
        public void OnBroadcast(GameEventData data) => hear();
    }
}
