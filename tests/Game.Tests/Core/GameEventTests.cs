/*
 * Tests how game events deliver their data. Event objects with the same name act as one channel,
 * and a broadcast made during a delivery waits until that delivery is over. The Ear listeners
 * write what they hear into one shared list, so its order shows the order of delivery.
 */
using Clipcaster.Game.FreeRoam;

namespace Clipcaster.Game.Tests.Core;

public class GameEventTests
{
    sealed class Ear(string name, List<string> heard, Action<GameEventData>? then = null) : IGameEventListener
    {
        public void OnBroadcast(GameEventData data)
        {
            // Noted before the reaction runs, so a listener that throws is still in the list.
            heard.Add($"{name}{(data as IntEventData)?.value}");
            then?.Invoke(data);
        }

        public string? GetObjectName() => name;
    }

    [Fact]
    public void Channels_of_one_name_share_listeners_and_queue_what_comes_during_a_delivery()
    {
        using var game = TestGame.Empty();
        var (one, other) = (new IntEvent { Name = "Doors" }, new IntEvent { Name = "Doors" });
        Assert.True(one == other && !one.Equals(other));
        var heard = new List<string>();
        var late = new Ear("late", heard);
        var last = new Ear("c", heard);
        var first = new Ear(
            "a",
            heard,
            data =>
            {
                Assert.True(data.GetEvent() == one);
                // Only the first broadcast sets off new ones; without this, 2 and 3 would queue
                // more without end.
                if (((IntEventData)data).value != 1)
                    return;
                other.data = new IntEventData(2);
                other.Broadcast();
                one.Broadcast(new IntEventData(3));
                one.RemoveListener(last);
                one.AddListener(late);
            }
        );
        one.AddListener(first);
        one.AddListener(first);
        other.AddListener(new Ear("b", heard, data => throw new InvalidOperationException("dropped the cake")));
        other.AddListener(last);
        other.Broadcast(new IntEventData(1));
        // The first delivery keeps the listeners it began with, so c still hears 1 and late does
        // not; 2 and 3 go to the changed list. Adding a twice counts once, and b's exception does
        // not stop those after it.
        Assert.Equal(["a1", "b1", "c1", "a2", "b2", "late2", "a3", "b3", "late3"], heard);
        Assert.All(game.TakeErrors(), error => Assert.StartsWith("GameEvent->Broadcast :: Listener[1 of 3] = b :: ", error));

        // Purging drops the channel's listeners, so 4 reaches nobody though the event object lives
        // on.
        ScriptableObjectsPool.Purge();
        heard.Clear();
        one.Broadcast(new IntEventData(4));
        Assert.Empty(heard);
    }

    [Fact]
    public void A_typed_channel_keeps_its_payload_when_given_another_class()
    {
        using var game = TestGame.Empty();
        var text = new StringEvent { Name = "Text", data = new StringEventData("hello") };
        // The wrong class is ignored without an exception, and the old payload stays.
        text.data = new IntEventData(3);
        Assert.Equal("hello", text.data.GetValue("Text"));
        Assert.Equal(0, new WorkEventData { Progress = -0.2f }.Progress);
    }
}
