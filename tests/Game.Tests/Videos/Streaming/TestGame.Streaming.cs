using Clipcaster.Engine.Input;
using Clipcaster.Game.Input;
using Clipcaster.Game.Ui;
using Clipcaster.Game.Videos;

namespace Clipcaster.Game.Tests;

public sealed partial class TestGame
{
    public static GameStateChannelStream? Stream => GameStateManager.get.currentState as GameStateChannelStream;

    /// <summary>Goes live at the bench or spot at hand, and waits for the first line that asks for an answer.</summary>
    public UIStreaming BeginStream(string screenplay = "LiveChat")
    {
        DataManager.get.db.Variable.SetVariable(Gates.StreamingAtBenches, 1);
        Use(LocaleManager.getLiteral("_ui_shortcuts_go_live"), Key.Digit3);
        return ChooseStream(screenplay);
    }

    public UIStreaming ChooseStream(string screenplay)
    {
        bool isFirst = DataManager.get.db.Variable.GetVariable("streaming_tutorial_seen") == 0;
        WaitForState(StreamingStates.Prepare);
        Play(0.4f);
        Click(screenplay);
        WaitForState(StreamingStates.Live);
        if (isFirst)
        {
            Play(1);
            Press(Key.Space);
        }
        var screen = (UIStreaming)UIManager.get.currentScreen!;
        PlayUntil(() => screen.Asking != null, what: "The first line");
        return screen;
    }

    public void AnswerByKey(ChatComment line) =>
        Press(line.Asks == InputManager.inputs.UI.TouchCircle ? Key.Y : new[] { Key.Left, Key.Up, Key.Down, Key.Right }[line.Lane]);

    /// <summary>Answers so many lines, or all until the stream is over; rightly and by keys, unless told otherwise.</summary>
    public void AnswerLines(UIStreaming screen, int count = 400, Action<ChatComment>? answer = null)
    {
        for (int i = 0; i < count; i++)
        {
            // Long frames, of which a line still has several.
            while (Stream is { IsLive: true } && screen.Asking == null)
                Step(0.2f);
            if (Stream is not { IsLive: true })
                return;
            (answer ?? AnswerByKey)(screen.Asking!);
        }
    }

    public UIStreamingResult WaitForStreamResult()
    {
        var result = WaitForScreen<UIStreamingResult>();
        Play(0.7f);
        return result;
    }
}
