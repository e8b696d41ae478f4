using Clipcaster.Engine.Interface;
using Clipcaster.Game.Ui;

namespace Clipcaster.Game.Videos;

/// <summary>The blinking dot of a running camera, and how long it has run.</summary>
public sealed class RecordingLight : Component
{
    [Authored]
    SceneObject dot = null!;

    [Authored]
    Label? time;

    float seconds;
    int shown = -1;

    protected override void EachFrame()
    {
        // Behind a question, take and stream stand still.
        if (UIManager.get.popups.IsAsking)
            return;
        seconds += Host.Clock.Delta;
        dot.SetActive(seconds % 1 < 0.6f);
        if ((int)seconds == shown)
            return;
        shown = (int)seconds;
        time?.Text = $"{shown / 60:00}:{shown % 60:00}";
    }
}
