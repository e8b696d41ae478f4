using Clipcaster.Engine.Animation.Faces;
using Clipcaster.Engine.Interface;
using Clipcaster.Game.Characters;
using Clipcaster.Game.Npcs;
using Clipcaster.Game.Ui;
using Clipcaster.Game.World;

namespace Clipcaster.Game.Dialogues;

/// <summary>Shows who speaks, and lets their words appear letter by letter to the babble of their voice.</summary>
public sealed class SpeechBox : Component
{
    const float SecondsPerLetter = 0.022f;

    /// <summary>Length of the pause after a sentence, in letters.</summary>
    const int PauseAfterSentence = 8;

    /// <summary>Semitones by which a sentence falls to its end.</summary>
    const float Fall = 2;

    /// <summary>Semitones by which it rises before a question mark, and the share of it in which it does.</summary>
    const float Rise = 3;
    const float Asking = 0.35f;

    [Authored]
    Picture face = null!;

    /// <summary>The player's own portrait has a picture to itself, since it is read from the save and comes a moment later.</summary>
    [Authored]
    Picture playerFace = null!;

    [Authored]
    SceneObject playerFrame = null!;

    [Authored]
    SceneObject faceFrame = null!;

    [Authored]
    Label speakerName = null!,
        line = null!;

    [Authored]
    DialogueAudio voice = null!;

    string letters = "";
    int shown;
    int sentenceStart,
        sentenceEnd;
    float untilNext;
    Face? mouth;
    bool isDrone;

    public bool IsComplete => shown >= letters.Length;

    public void Show(Speech speech)
    {
        Complete();
        speakerName.Text = speech.Name ?? CharacterBodies.NameOf(speech.Speaker);
        speakerName.Object.SetActive(speakerName.Text != "");
        ShowPortrait(speech);
        isDrone = speech.Speaker == ClipcasterID.Drone;
        voice.pitch = PitchOf(speech);
        mouth = speech.Body.OrNull()?.Object.GetInChildren<Face>();
        mouth?.Talk();
        line.Text = speech.Text;
        (letters, shown, sentenceEnd, untilNext, line.VisibleCharacters) = (LocaleManager.StripTags(speech.Text), 0, 0, 0, 0);
    }

    /// <summary>Says the same in other words, and goes on where it was.</summary>
    public void Reword(string text)
    {
        bool wasComplete = IsComplete;
        line.Text = text;
        (letters, sentenceEnd) = (LocaleManager.StripTags(text), 0);
        if (wasComplete || IsComplete)
            Complete();
    }

    public void Complete()
    {
        shown = letters.Length;
        line.VisibleCharacters = int.MaxValue;
        mouth.OrNull()?.Hush();
    }

    protected override void EachFrame()
    {
        if (IsComplete)
            return;
        untilNext -= Host.Clock.RealDelta / (SecondsPerLetter * SettingsManager.GameSettings.TextMultiplier);
        while (untilNext <= 0 && !IsComplete)
        {
            char letter = letters[shown++];
            Voice(letter);
            untilNext +=
                letter is '.' or '!' or '?' or '…' or ':' ? PauseAfterSentence
                : letter == ',' ? PauseAfterSentence / 2
                : 1;
        }
        line.VisibleCharacters = shown;
        if (IsComplete)
            Complete();
    }

    protected override void WhenDisabled() => mouth.OrNull()?.Hush();

    void ShowPortrait(Speech speech)
    {
        bool isPlayer = speech.Speaker == ClipcasterID.you;
        var own = speech.Body.OrNull() is { } body
            ? Host.Get<Portraits>().Of(body, speech.Emotion?.Expression ?? DialogueEmotion.CalmExpression, (int)speech.Speaker)
            : null;
        if (isPlayer && own != null)
            playerFace.Sprite = own;
        else if (isPlayer && playerFace.Sprite == null)
            IconsManager.get.GetClipcasterIcon(ClipcasterID.you, playerFace);
        face.Sprite =
            speech.Portrait
            ?? (
                isPlayer ? null
                : speech.Speaker == ClipcasterID.None ? own
                : own ?? IconsManager.get.GetClipcasterIcon(speech.Speaker)
            );
        playerFrame.SetActive(isPlayer);
        faceFrame.SetActive(face.Sprite != null);
    }

    /// <summary>People babble. The drone beeps once for each word, and signs off.</summary>
    void Voice(char letter)
    {
        if (!isDrone)
            voice.ReproduceSound(letter, ToneAt(shown - 1));
        else if (IsComplete)
            SoundManager.get.PlaySound("morse_end");
        else if (shown == 1 || letter == ' ')
            SoundManager.get.PlaySound("morse");
    }

    /// <summary>The melody of a sentence: it falls, and a question rises again at its end.</summary>
    float ToneAt(int letter)
    {
        if (letter >= sentenceEnd)
        {
            int end = letters.AsSpan(letter).IndexOfAny(".!?…");
            (sentenceStart, sentenceEnd) = (letter, end < 0 ? letters.Length : letter + end + 1);
        }
        float way = (float)(letter - sentenceStart) / Math.Max(1, sentenceEnd - 2 - sentenceStart);
        return letters[sentenceEnd - 1] == '?' ? Rise * Math.Clamp((way - 1 + Asking) / Asking, 0, 1) : -Fall * Math.Min(way, 1);
    }

    /// <summary>Everybody keeps a voice of their own, within the range of their sex.</summary>
    static float PitchOf(Speech speech)
    {
        var sex = DataManager.get.db.Clipcaster.GetByID(speech.Speaker)?.sex ?? speech.Body?.characterSex;
        return (sex == ESex.Female ? 1.4f : 0.8f) + (int)speech.Speaker * 3 % 7 * 0.06f;
    }
}
