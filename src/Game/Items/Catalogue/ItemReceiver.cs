using Clipcaster.Game.Npcs;

namespace Clipcaster.Game.Items;

/// <summary>Who may get an item as a gift.</summary>
/// <param name="receivers">For <see cref="ReceiverType.SpecificReceiver"/>; no list means anybody.</param>
public readonly struct ItemReceiver(ReceiverType receiverType, ClipcasterID[]? receivers = null)
{
    public bool CanGiveIt(ClipcasterID clipcaster) =>
        clipcaster == ClipcasterID.you
        || receiverType switch
        {
            ReceiverType.NoneReceiver => false,
            ReceiverType.SpecificReceiver => receivers == null || receivers.Contains(clipcaster),
            ReceiverType.RoommatesOnly => clipcaster == DataManager.get.saveGame.home_companion,
            _ => true,
        };

    /// <summary>Whether the player may throw such an item away.</summary>
    public bool CanDeleteIt() => receiverType == ReceiverType.AllReceivers;

    /// <summary>A <see cref="ReceiverType"/> or the names of characters. With no text anybody may get it, yet it cannot be thrown away.</summary>
    public static ItemReceiver Parse(string text)
    {
        if (Enum.TryParse<ReceiverType>(text, out var type) && type != ReceiverType.SpecificReceiver)
            return new(type);
        if (string.IsNullOrWhiteSpace(text))
            return new(ReceiverType.SpecificReceiver);
        var names = text.Split(',', StringSplitOptions.TrimEntries);
        return new(ReceiverType.SpecificReceiver, Array.ConvertAll(names, name => Enum.TryParse<ClipcasterID>(name, out var id) ? id : ClipcasterID.None));
    }
}
