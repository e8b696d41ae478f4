namespace Clipcaster.Game.Items;

public enum ReceiverType
{
    AllReceivers = 0,
    NoneReceiver = 1,
    SpecificReceiver = 2,
    RoommatesOnly = 3,
}
