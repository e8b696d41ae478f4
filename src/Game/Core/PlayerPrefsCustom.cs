using System.Globalization;
using System.Text;
using Clipcaster.Engine.Platform;
using Clipcaster.Engine.Scenes;
using Clipcaster.Game.Data;

namespace Clipcaster.Game.Core;

/// <summary>The player's preferences, kept in one file. They reach it only through <see cref="Save"/>.</summary>
public static class PlayerPrefsCustom
{
    static string FilePath => Path.Combine(GameHost.Current.Folders.Saves, "PlayerPrefs.ppr");

    static Store Current => GameHost.Current.Get<Store>();

    /// <summary>Reads the file, once, as soon as there is a file manager. Answers whether that has happened.</summary>
    public static bool Initialize(Action? OnPlayerPrefsLoaded = null)
    {
        var store = Current;
        if (!store.IsRead && FileManager.get.Exists())
        {
            store.IsRead = true;
            FileManager.get.ReadFileStringAsync(FilePath, read => store.Parse(read.Data));
            if (GetString("LANGUAGE", "") != LocaleManager.currentLanguage)
                LocaleManager.ReloadLocale();
        }
        OnPlayerPrefsLoaded?.Invoke();
        return store.IsRead;
    }

    public static string GetString(string key, string default_value = "") => Current.Values.GetValueOrDefault(key, default_value);

    public static void SetString(string key, string value)
    {
        Current.Values[key] = value;
        Current.HasChanges = true;
    }

    public static int GetInt(string key, int default_value = 0) => int.TryParse(GetString(key), out int value) ? value : default_value;

    public static void SetInt(string key, int value) => SetString(key, value.ToString(CultureInfo.InvariantCulture));

    public static float GetFloat(string key, float default_value = 0) =>
        float.TryParse(GetString(key), CultureInfo.InvariantCulture, out float value) ? value : default_value;

    public static void SetFloat(string key, float value) => SetString(key, value.ToString(CultureInfo.InvariantCulture));

    public static bool GetBool(string key, bool default_value = false) => GetString(key, default_value ? "1" : "0").StartsWith('1');

    public static void SetBool(string key, bool value) => SetString(key, value ? "1" : "0");

    public static void DeleteKey(string key)
    {
        Current.Values.Remove(key);
        Current.HasChanges = true;
    }

    public static void DeleteAll()
    {
        Current.Values.Clear();
        Current.HasChanges = true;
    }

    /// <summary>Writes the file if anything has changed. After a failure the changes wait for the next call.</summary>
    public static void Save()
    {
        var store = Current;
        if (!store.HasChanges || !FileManager.get.Exists())
            return;
        FileManager.get.WriteFileStringAsync(FilePath, store.Format(), write => store.HasChanges = write.IsError);
        if (store.HasChanges)
            Log.Error("The preferences cannot be saved");
    }

    sealed class Store
    {
        public Dictionary<string, string> Values { get; } = [];
        public bool IsRead { get; set; }
        public bool HasChanges { get; set; }

        /// <summary>One key, tab and value per line. Values set before the file was read give way to it.</summary>
        public void Parse(string? text)
        {
            if (string.IsNullOrEmpty(text))
                return;
            Values.Clear();
            foreach (string line in text.Split('\n'))
                if (line.Split('\t') is [not "", not "", ..] cells)
                    Values.TryAdd(cells[0], cells[1]);
        }

        public string Format()
        {
            var text = new StringBuilder();
            foreach (var (key, value) in Values)
                text.Append(key).Append('\t').Append(value).Append('\n');
            return text.ToString();
        }
    }
}
