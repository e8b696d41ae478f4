using Clipcaster.Engine.Input;
using Clipcaster.Engine.Interface;
using Clipcaster.Game.Ui;

namespace Clipcaster.Game.Dialogues;

/// <summary>A character says a few lines while the player goes on playing. A click brings the next line at once.</summary>
public sealed class UITalkingPopup : UIPopup, IPointerClick
{
    const float LettersPerSecond = 45;

    [Authored]
    Picture? face;

    [Authored]
    Label? speakerName,
        line;

    [Authored]
    ReadingTime readingTime = new() { Shortest = 2 };

    FrameTask? talking;
    bool next;

    public void Init(UITalkingPopupData data, Action? onFinish)
    {
        if (face.Exists())
            IconsManager.get.OrNull()?.GetClipcasterIcon(data.speaker, face);
        string name = LocaleManager.getLiteral(DataManager.get.OrNull()?.db.Clipcaster.GetByID(data.speaker)?.initial_name);
        speakerName.OrNull()?.Object.SetActive(name != "");
        if (speakerName.Exists())
            speakerName.Text = name;
        talking?.Stop();
        talking = Run(Talk(data, onFinish));
    }

    public void PointerClicked(PointerEvent pointer) => next |= pointer.Button == MouseButton.Left;

    IEnumerator<Wait?> Talk(UITalkingPopupData data, Action? onFinish)
    {
        foreach (var text in data.lines)
        {
            next = false;
            double begun = Host.Clock.Time;
            if (line.Exists())
                line.Text = text.locale;
            float stays = readingTime.Of(text.locale);
            while (!next && Host.Clock.Time - begun < stays)
            {
                if (line.Exists())
                    line.VisibleCharacters = (int)((Host.Clock.Time - begun) * LettersPerSecond);
                yield return null;
            }
        }
        UIManager.get.OrNull()?.popups.HidePopup(popupType);
        Host.Guard(() => onFinish?.Invoke(), this);
    }
}
