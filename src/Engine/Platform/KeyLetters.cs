using System.Runtime.InteropServices;
using System.Text;
using Clipcaster.Engine.Input;
using Clipcaster.Engine.Rendering.Gpu;

namespace Clipcaster.Engine.Platform;

/// <summary>Knows what is printed on the player's keys. The window names keys by their places on a US keyboard.</summary>
static unsafe class KeyLetters
{
    const string X11 = "libX11.so.6";
    const uint AnyKeyboard = 0x100;

    /// <summary>A player has at most four layouts, counted from 0; asked for this one, the screen names no letters.</summary>
    const int NoLayout = 4;

    /// <summary>The screen's number of a key that bears a letter on every keyboard.</summary>
    const int KeyOfK = 45;

    /// <summary>The screen's number for the first key of each row, and what a US keyboard has there.</summary>
    static readonly (int First, string Keys)[] rows = [(24, "QWERTYUIOP[]"), (38, "ASDFGHJKL;'"), (51, "\\ZXCVBNM,./")];

    /// <summary>Labels the keys anew; true when that changed something, since players switch between layouts.</summary>
    public static bool Follow(Keyboard keyboard)
    {
        nint display = Gl.Display;
        if (display == 0)
            return false;
        byte* state = stackalloc byte[64];
        _ = XkbGetState(display, AnyKeyboard, state);
        int layout = state[0];
        // Whoever writes in another script has Latin letters on the keys, too: those of another layout of theirs, or else the US ones.
        for (int other = 0; other <= NoLayout && XkbKeycodeToKeysym(display, KeyOfK, layout, 0) is 0 or >= 0x400; other++)
            layout = other;
        bool changed = false;
        foreach (var (first, keys) in rows)
            for (int i = 0; i < keys.Length; i++)
            {
                char letter = LetterOn(display, first + i, layout);
                if (letter <= ' ')
                    letter = keys[i];
                var key = keyboard[(Key)keys[i]];
                if (key.Label is [var before] && before == letter)
                    continue;
                key.Label = letter.ToString();
                changed = true;
            }
        return changed;
    }

    /// <summary>Letters are printed as capitals. Only the keyboard knows them all: Turkish has two kinds of I.</summary>
    static char LetterOn(nint display, int key, int layout) =>
        CharacterOf(XkbKeycodeToKeysym(display, key, layout, 1)) is var capital && char.IsLetter(capital)
            ? capital
            : CharacterOf(XkbKeycodeToKeysym(display, key, layout, 0));

    static char CharacterOf(nuint symbol)
    {
        switch (symbol)
        {
            case < 0x100:
                return (char)symbol;
            case < 0x400:
                // The other Latin alphabets are numbered as in parts 2 to 4 of ISO 8859.
                Span<char> letter = stackalloc char[1];
                _ = CodePagesEncodingProvider.Instance.GetEncoding(28591 + (int)(symbol >> 8))!.GetChars([(byte)symbol], letter);
                return letter[0];
            case >= 0xFE50 and <= 0xFE52:
                // An accent that waits for its vowel.
                return "`´^"[(int)symbol - 0xFE50];
            default:
                return default;
        }
    }

    [DllImport(X11)]
    static extern int XkbGetState(nint display, uint device, byte* state);

    [DllImport(X11)]
    static extern nuint XkbKeycodeToKeysym(nint display, int key, int layout, int level);
}
