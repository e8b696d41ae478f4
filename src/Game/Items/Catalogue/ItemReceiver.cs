using Clipcaster.Game.Npcs;

namespace Clipcaster.Game.Items;

/// <summary>Who may get an item as a gift.</summary>
public struct ItemReceiver
{
    [Authored]
    public ReceiverType receiverType;

    /// <summary>For <see cref="ReceiverType.SpecificReceiver"/>; no list means anybody.</summary>
    [Authored]
    public ClipcasterID[]? receivers;

    public readonly bool CanGiveIt(ClipcasterID clipcaster) => CanGiveIt(clipcaster, receiverType, receivers);

    public static bool CanGiveIt(ClipcasterID clipcaster, ReceiverType receiverType, ClipcasterID[]? receivers) =>
        clipcaster == ClipcasterID.you
        || receiverType switch
        {
            ReceiverType.NoneReceiver => false,
            ReceiverType.SpecificReceiver => receivers == null || receivers.Contains(clipcaster),
            ReceiverType.RoommatesOnly => clipcaster == DataManager.get.saveGame.home_companion,
            _ => true,
        };

    /// <summary>Whether the player may throw such an item away.</summary>
    public readonly bool CanDeleteIt() => CanDeleteIt(receiverType);

    public static bool CanDeleteIt(ReceiverType receiverType) => receiverType == ReceiverType.AllReceivers;

    public override readonly string ToString() =>
        receiverType != ReceiverType.SpecificReceiver ? receiverType.ToString()
        : receivers is { Length: > 0 } ? string.Join(',', receivers)
        : nameof(ReceiverType.NoneReceiver);

    public static ItemReceiver Parse(string data) =>
        data switch
        {
            nameof(ReceiverType.AllReceivers) => new() { receiverType = ReceiverType.AllReceivers },
            nameof(ReceiverType.NoneReceiver) => new() { receiverType = ReceiverType.NoneReceiver },
            nameof(ReceiverType.RoommatesOnly) => new() { receiverType = ReceiverType.RoommatesOnly },
            _ => new() { receiverType = ReceiverType.SpecificReceiver, receivers = ParseList(data) },
        };

    /// <summary>A character for each name; <see cref="ClipcasterID.None"/> where a name is unknown.</summary>
    internal static ClipcasterID[] ParseList(string names) =>
        [.. names.Split(',', StringSplitOptions.TrimEntries).Select(name => Enum.TryParse<ClipcasterID>(name, out var id) ? id : ClipcasterID.None)];
}
