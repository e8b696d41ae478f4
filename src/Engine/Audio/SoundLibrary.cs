using System.Collections;
using System.Globalization;
using System.Security.Cryptography;
using System.Text;
using Clipcaster.Engine.Assets;
using Clipcaster.Engine.Platform;

namespace Clipcaster.Engine.Audio;

/// <summary>
/// Turns clips into sound once and keeps the result in the system's cache, under a name that changes with the score. The
/// work is done beside the game. Where the disk is nearly full, the result is kept in memory only.
/// </summary>
public sealed class SoundLibrary : IHostService
{
    /// <summary>Goes up when the same score sounds different.</summary>
    const int Version = 5;

    readonly Dictionary<AudioClip, Sound> sounds = [];

    /// <summary>What is not ready yet, the most urgent first. Whoever touches it or the worker locks it.</summary>
    readonly List<Sound> waiting = [];

    // One, so that the game keeps its processor cores.
    Task? worker;
    volatile bool isClosed;
    volatile bool keepsFiles = true;
    string folder = "";
    string formerFolder = "";

    sealed class Sound(AudioClip clip)
    {
        public readonly AudioClip Clip = clip;
        public volatile SoundData? Data;
        public volatile Exception? Problem;
    }

    /// <summary>Whether some sound is still being made.</summary>
    public bool IsBusy => Volatile.Read(ref worker) != null;

    /// <summary>So many bytes of the disk are left to others.</summary>
    public long Reserve { get; set; } = 500_000_000;

    void IHostService.Attach(GameHost host) =>
        (folder, formerFolder) = (Path.Combine(host.Folders.Cache, "Sounds"), Path.Combine(host.Folders.Saves, "Cache", "Sounds"));

    /// <summary>For somebody who needs the disk more: removes the files, and makes no new ones. False when there were none.</summary>
    public bool MakeRoom()
    {
        keepsFiles = false;
        foreach (var sound in sounds.Values)
            sound.Data?.KeepInMemory();
        return Remove(folder, "*");
    }

    /// <summary>Begins to make these ready, so that they sound at once when asked for.</summary>
    public void Prepare(IEnumerable<AudioClip> clips)
    {
        foreach (var clip in clips)
            Find(clip);
    }

    /// <summary>The samples, or null while they are being made; they are made next then.</summary>
    internal SoundData? Get(AudioClip clip)
    {
        var sound = Find(clip);
        if (sound.Data is { } data)
            return data;
        if (sound.Problem is { } problem)
        {
            Log.Exception(problem, clip);
            sound.Problem = null;
        }
        lock (waiting)
            if (waiting.Remove(sound))
                waiting.Insert(0, sound);
        return null;
    }

    /// <summary>Once nothing plays any more.</summary>
    internal void Close()
    {
        isClosed = true;
        foreach (var sound in sounds.Values)
            sound.Data?.Dispose();
        sounds.Clear();
    }

    Sound Find(AudioClip clip)
    {
        if (sounds.TryGetValue(clip, out var sound))
            return sound;
        sounds[clip] = sound = new Sound(clip);
        lock (waiting)
        {
            waiting.Add(sound);
            worker ??= Task.Factory.StartNew(MakeAll, TaskCreationOptions.LongRunning);
        }
        return sound;
    }

    void MakeAll()
    {
        // Earlier versions filled the save folder.
        Remove(formerFolder, "*.wav*");
        while (TakeNext() is { } sound)
            try
            {
                sound.Data = Make(sound.Clip);
            }
            catch (Exception exception)
            {
                sound.Problem = exception;
            }
    }

    Sound? TakeNext()
    {
        lock (waiting)
        {
            if (isClosed || waiting is not [var next, ..])
            {
                worker = null;
                return null;
            }
            waiting.RemoveAt(0);
            return next;
        }
    }

    SoundData? Make(AudioClip clip)
    {
        string path = Path.Combine(folder, $"{clip.Name}-{Fingerprint(clip)}.qoa");
        if (TryOpen(path) is { } kept)
            return kept;
        if (Pack(clip) is not { } packed)
            return null;
        return TryWrite(path, packed) && TryOpen(path) is { } made ? made : new SoundData(packed);
    }

    /// <summary>Null if the game is closed meanwhile.</summary>
    byte[]? Pack(AudioClip clip)
    {
        using var sound = clip.Render();
        if (isClosed)
            return null;
        int rate = SampleRate.LowestFor(sound);
        using var thinned = rate < AudioClip.Rate ? SampleRate.Convert(sound, rate, clip.Loops) : null;
        return isClosed ? null : SoundCodec.Pack(thinned ?? sound, rate);
    }

    static SoundData? TryOpen(string path)
    {
        try
        {
            return SoundData.Open(path);
        }
        catch (Exception exception) when (exception is IOException or UnauthorizedAccessException)
        {
            return null;
        }
    }

    bool TryWrite(string path, byte[] packed)
    {
        // Always the same name, so that nothing stays of a game that was closed while it wrote.
        string unfinished = path + ".part";
        try
        {
            Directory.CreateDirectory(folder);
            if (!keepsFiles || new DriveInfo(folder).AvailableFreeSpace - packed.Length < Reserve)
                return false;
            File.WriteAllBytes(unfinished, packed);
            File.Move(unfinished, path, overwrite: true);
            foreach (string old in Directory.GetFiles(folder, $"{Path.GetFileName(path)[..^20]}*.qoa"))
                if (old != path && old.Length == path.Length)
                    File.Delete(old);
            return true;
        }
        catch (Exception exception) when (exception is IOException or UnauthorizedAccessException)
        {
            Remove(folder, Path.GetFileName(unfinished));
            return false;
        }
    }

    /// <summary>Whether there was any such file.</summary>
    static bool Remove(string folder, string files)
    {
        bool found = false;
        try
        {
            if (Directory.Exists(folder))
                foreach (string file in Directory.GetFiles(folder, files))
                {
                    File.Delete(file);
                    found = true;
                }
        }
        catch (Exception exception) when (exception is IOException or UnauthorizedAccessException) { }
        return found;
    }

    /// <summary>A short text that differs whenever anything authored in the clip or its instruments does.</summary>
    static string Fingerprint(AudioClip clip)
    {
        var text = new StringBuilder().Append(Version);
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
