using System.Text.Json;

namespace Clipcaster.Game.Videos;

/// <summary>The effects of a clip or video in the order in which they came, each once.</summary>
public sealed class VideoEffectDataCollection
{
    public List<VideoEffectData> Effects
    {
        get;
        set => field = value ?? [];
    } = [];

    public static VideoEffectDataCollection Deserialize(string? json) =>
        string.IsNullOrWhiteSpace(json) ? new() : JsonSerializer.Deserialize<VideoEffectDataCollection>(json) ?? new();

    public string Serialize() => JsonSerializer.Serialize(this);

    public VideoEffectData? GetEffectData(VideoEffect effect) => Effects.Find(entry => entry.Effect == effect);

    /// <summary>An effect that is there already keeps its data.</summary>
    public void AddEffect(VideoEffect effect, int dataInt = 0, string? dataStr = null)
    {
        if (GetEffectData(effect) is { } known)
            known.IsActive = true;
        else
            Effects.Add(
                new VideoEffectData
                {
                    Effect = effect,
                    IsActive = true,
                    DataInt = dataInt,
                    DataStr = dataStr ?? "",
                }
            );
    }

    public void RemoveEffect(VideoEffect effect) => Effects.RemoveAll(entry => entry.Effect == effect);

    public override string ToString() => Serialize();
}
