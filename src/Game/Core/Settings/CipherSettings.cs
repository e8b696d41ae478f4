using System.Text.Json;

namespace Clipcaster.Game.Core;

/// <summary>The phrases and the salt of the cipher, from "cipher.json" in the content folder.</summary>
public sealed class CipherSettings : IHostService
{
    /// <summary>The phrase for the shipped tables and the saved games.</summary>
    public string DataPassPhrase { get; private set; } = "";

    /// <summary>The phrase for the preferences and the list of saved games.</summary>
    public string StoredPassPhrase { get; private set; } = "";
    public byte[] Salt { get; private set; } = [];

    void IHostService.Attach(GameHost host)
    {
        using var file = File.OpenRead(Path.Combine(host.Folders.Content, "cipher.json"));
        var values = JsonDocument.Parse(file).RootElement;
        DataPassPhrase = values.GetProperty("DataPassPhrase").GetString()!;
        StoredPassPhrase = values.GetProperty("StoredPassPhrase").GetString()!;
        Salt = [.. values.GetProperty("Salt").EnumerateArray().Select(number => number.GetByte())];
    }
}
