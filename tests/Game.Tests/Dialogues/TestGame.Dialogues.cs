using Clipcaster.Engine.Input;
using Clipcaster.Engine.Interface;
using Clipcaster.Game.Dialogues;
using Clipcaster.Game.Ui;

namespace Clipcaster.Game.Tests;

public sealed partial class TestGame
{
    /// <summary>Whether a conversation is on the screen.</summary>
    public bool IsTalking => UIManager.get.currentScreen.OrNull() is UITalking;

    /// <summary>The line on the talking screen.</summary>
    public string Line => UIManager.get.currentScreen!.Object.Find("Line")!.Get<Label>()!.Text;

    public string[] Answers() =>
        IsTalking ? [.. UIManager.get.currentScreen!.Object.Find("Answers")!.GetAllInChildren<Label>().Select(label => label.Text)] : [];

    /// <summary>Presses through a conversation until it asks something or ends, and tells the lines that were read.</summary>
    public List<string> ReadTalk()
    {
        var lines = new List<string>();
        WaitForScreen<UITalking>();
        while (IsTalking && (lines.Count == 0 || Answers().Length == 0))
        {
            Assert.True(lines.Count < 100, "The conversation does not end.");
            lines.Add(Line);
            if (!UIManager.get.currentScreen!.Object.GetInChildren<SpeechBox>()!.IsComplete)
                Press(Key.Space);
            Frames(2);
            if (Answers().Length == 0)
                Press(Key.Space);
        }
        return lines;
    }

    /// <summary>The same to the very end, with the first answer to each question.</summary>
    public List<string> ReadWholeTalk()
    {
        var lines = ReadTalk();
        while (Answers() is [var first, ..])
        {
            Answer(first);
            if (IsTalking)
                lines.AddRange(ReadTalk());
        }
        return lines;
    }

    /// <summary>Clicks an answer, once the answers take presses.</summary>
    public void Answer(string text)
    {
        Play(0.3f);
        Click(text);
        PlayUntil(() => !Answers().Contains(text), atMost: 1);
    }
}
