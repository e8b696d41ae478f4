using System.Collections;
using System.Globalization;
using System.Security.Cryptography;
using System.Text;
using Clipcaster.Engine.Assets;
using Clipcaster.Engine.Platform;

namespace Clipcaster.Engine.Audio;

/// <summary>
/// Turns clips into sound once and keeps the result on disk, under a name that changes with the score. The work is
/// done beside the game.
/// </summary>
public sealed class SoundLibrary : IHostService
{
    /// <summary>Goes up when the same score sounds different.</summary>
    const int version = 1;

    readonly Dictionary<AudioClip, Task<SoundData?>> sounds = [];
    readonly CancellationTokenSource leaving = new();

    // One at a time, so that the game keeps its processor cores.
    readonly SemaphoreSlim turn = new(1);
    string folder = "";

    void IHostService.Attach(GameHost host) => folder = Path.Combine(host.Folders.Saves, "Cache", "Sounds");

    /// <summary>Begins to make these ready, so that they sound at once when asked for.</summary>
    public void Prepare(IEnumerable<AudioClip> clips)
    {
        foreach (var clip in clips)
            Find(clip);
    }

    /// <summary>The samples, or null while they are being made.</summary>
    internal SoundData? Get(AudioClip clip)
    {
        var sound = Find(clip);
        if (!sound.IsCompleted)
            return null;
        if (sound.Exception is { } problem)
        {
            Log.Exception(problem.GetBaseException(), clip);
            sounds[clip] = sound = Task.FromResult<SoundData?>(null);
        }
        return sound.Result;
    }

    /// <summary>Once nothing plays any more.</summary>
    internal void Close()
    {
        leaving.Cancel();
        foreach (var sound in sounds.Values)
            if (sound.IsCompletedSuccessfully)
                sound.Result?.Dispose();
        sounds.Clear();
    }

    Task<SoundData?> Find(AudioClip clip)
    {
        if (sounds.TryGetValue(clip, out var found))
            return found;
        string name = clip.Name;
        string print = Fingerprint(clip);
        return sounds[clip] = Task.Run(() => Make(clip, name, print));
    }

    async Task<SoundData?> Make(AudioClip clip, string name, string print)
    {
        string path = Path.Combine(folder, $"{name}-{print}.wav");
        try
        {
            if (!File.Exists(path))
            {
                await turn.WaitAsync(leaving.Token);
                try
                {
                    leaving.Token.ThrowIfCancellationRequested();
                    SoundData.Write(path, clip.Render());
                    foreach (string old in Directory.GetFiles(folder, $"{name}-*.wav"))
                        if (old != path && old.Length == path.Length)
                            File.Delete(old);
                }
                finally
                {
                    turn.Release();
                }
            }
            return leaving.IsCancellationRequested ? null : new SoundData(path);
        }
        catch (Exception exception) when (exception is IOException or UnauthorizedAccessException or OperationCanceledException)
        {
            // A full disk costs the sound, not the game.
            return null;
        }
    }

    /// <summary>A short text that differs whenever anything authored in the clip or its instruments does.</summary>
    static string Fingerprint(AudioClip clip)
    {
        var text = new StringBuilder().Append(version);
        Describe(clip, text);
        return Convert.ToHexStringLower(SHA256.HashData(Encoding.UTF8.GetBytes(text.ToString())))[..16];
    }

    static void Describe(object? value, StringBuilder text)
    {
        if (value == null)
            return;
        if (value is string or IFormattable)
            text.Append(Convert.ToString(value, CultureInfo.InvariantCulture)).Append('|');
        else if (value is IEnumerable list)
            foreach (object? item in list)
                Describe(item, text);
        else
            foreach (var (name, field) in AuthoredFields.Of(value.GetType()).OrderBy(static field => field.Key, StringComparer.Ordinal))
            {
                text.Append(name).Append('=');
                Describe(field.Get(value), text);
            }
    }
}
