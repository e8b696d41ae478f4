using Clipcaster.Engine.Platform;

namespace Clipcaster.Engine.Tasks;

/// <summary>Like <see cref="Wait.Callback"/>, for a task that waits for one call after another and should make no garbage.</summary>
public sealed class CallbackWait : Wait
{
    readonly Action call;

    public CallbackWait() => call = () => WasCalled = true;

    public bool WasCalled { get; private set; }

    internal override bool IsOverAlready => WasCalled;

    /// <summary>Waits anew, until this is called.</summary>
    public Action Expect()
    {
        WasCalled = false;
        return call;
    }

    protected internal override bool IsOver(GameClock clock, double due) => WasCalled;
}
