using System.Globalization;
using System.Text;

namespace Clipcaster.Game.Core;

/// <summary>
/// The player's preferences, kept in one file. It is read when the first one is asked for, so that language, window and
/// volume are right from the logo on, and written only by <see cref="Save"/>.
/// </summary>
public static class PlayerPrefsCustom
{
    static string FilePath => Path.Combine(GameHost.Current.Folders.Saves, "PlayerPrefs.ppr");

    static Store Current => GameHost.Current.Get<Store>();

    /// <summary>Whether the game was played here before. The news of the first start write the file.</summary>
    public static bool AreThere => File.Exists(FilePath);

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

    sealed class Store : IHostService
    {
        public Dictionary<string, string> Values { get; } = [];
        public bool HasChanges { get; set; }

        void IHostService.Attach(GameHost host)
        {
            try
            {
                if (File.Exists(FilePath))
                    Parse(Encryptor.DecryptData(File.ReadAllBytes(FilePath)));
            }
            catch (Exception exception) when (exception is IOException or UnauthorizedAccessException)
            {
                Log.Warning($"The preferences cannot be read: {exception.Message}");
            }
        }

        /// <summary>One key, tab and value per line.</summary>
        void Parse(string text)
        {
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
