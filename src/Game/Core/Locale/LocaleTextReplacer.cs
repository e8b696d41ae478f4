/*
 * Turns a locale key into the text of the label on the same object. Starting, a new key, a device
 * broadcast and enabling after a language change lead to ReplaceLiteral, which looks up the text,
 * adds prefix and suffix, sets the case, shortens it and hands it to the label. It listens for
 * device changes once a text names keys, until it is destroyed.
 */
using System.Globalization;
using Clipcaster.Engine.Interface;
using Clipcaster.Game.Input;

namespace Clipcaster.Game.Core;

/// <summary>Fills the label beside it with a text in the player's language.</summary>
public sealed class LocaleTextReplacer : Component, IGameEventListener
{
    [Authored]
    TextFormat format;

    [Authored]
    LocaleKey locale = new();

    [Authored]
    string prefix = "";

    [Authored]
    string sufix = "";

    /// <summary>Longest text shown; 0 for any length.</summary>
    [Authored]
    int truncate;

    string? lastLanguage;

    /// <summary>Shows another text; the parameters stay.</summary>
    public void SetLocale(string key)
    {
        locale.key = key;
        ReplaceLiteral();
    }

    /// <summary>Shows another text with these in its places.</summary>
    public void SetLocale(string key, params List<string> parameters)
    {
        // Set before the key, because setting the key redraws at once.
        locale.parameters = parameters;
        SetLocale(key);
    }

    /// <summary>The player has taken up another device, and the text names its keys or buttons.</summary>
    public void OnBroadcast(GameEventData data) => ReplaceLiteral();

    protected override void WhenStarted() => ReplaceLiteral();

    protected override void WhenDestroyed() => InputManager.get.OrNull()?.currentDeviceChanged?.RemoveListener(this);

    protected override void WhenEnabled()
    {
        // Null on the first enabling, which leaves the first fill to WhenStarted; later this
        // catches a language changed while disabled.
        if (lastLanguage != null && lastLanguage != LocaleManager.currentLanguage)
            ReplaceLiteral();
        lastLanguage = LocaleManager.currentLanguage;
    }

    void ReplaceLiteral()
    {
        if (locale.key == "")
        {
            SetReplaceString($"<color=red>LOCALE KEY MISSING {Name}</color>");
            return;
        }
        if (LocaleManager.NamesKeys(locale.key))
            InputManager.get.OrNull()?.currentDeviceChanged?.AddListener(this);
        string text = prefix + locale.locale + sufix;
        // Casing covers prefix, suffix and filled-in parameters too; UpperCaseFirst turns "HELLO
        // World" into "Hello world".
        text = format switch
        {
            TextFormat.UpperCase => text.ToUpper(CultureInfo.CurrentCulture),
            TextFormat.LowerCase => text.ToLower(CultureInfo.CurrentCulture),
            TextFormat.Capitalize => CultureInfo.CurrentCulture.TextInfo.ToTitleCase(text.ToLower(CultureInfo.CurrentCulture)),
            TextFormat.UpperCaseFirst when text != "" => char.ToUpper(text[0], CultureInfo.CurrentCulture) + text[1..].ToLower(CultureInfo.CurrentCulture),
            _ => text,
        };
        // The limit includes the final dot: at 10, "Hello wonderful" becomes "Hello won.". A limit
        // of 1 throws for longer and shorter texts alike.
        SetReplaceString(truncate > 0 ? LocaleManager.Truncate(text, truncate, ".") : text);
    }

    void SetReplaceString(string text)
    {
        if (Get<Label>() is { } label)
            label.Text = text;
    }
}
