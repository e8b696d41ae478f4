using System.Numerics;
using Clipcaster.Engine.Animation;
using SkiaSharp;

namespace Clipcaster.Game.Videos;

/// <summary>The last lines of a stream's chat, which rise by one place with each new one. Their words go to the feed.</summary>
public sealed class UIStreamingColumn : Component
{
    const int Places = 7;
    const float RiseTime = 0.14f;
    const int Viewers = 1000;

    readonly List<(ChatComment Line, SceneObject? Shown)> chatTexts = [];

    [Authored]
    Template m_pulsationBox = null!,
        m_chatText_Preview = null!;

    /// <summary>Words that rise through the lanes and want no answer.</summary>
    [Authored]
    Template breather = null!;

    /// <summary>From one place to the next.</summary>
    [Authored]
    float spacing;

    [Authored]
    SceneObject feed = null!;

    [Authored]
    int feedLength = 4;

    int chatIndex;

    /// <summary>The line at the top; null until the column is full.</summary>
    public ChatComment? Top => chatTexts.Count == Places ? chatTexts[0].Line : null;

    public void Add(ChatComment line, SKColor colourOfLane)
    {
        if (chatTexts.Count == Places)
        {
            chatTexts[0].Shown.OrNull()?.Destroy();
            chatTexts.RemoveAt(0);
        }
        var shown = Show(line, colourOfLane);
        shown?.LocalPosition = PositionOf(Places);
        chatTexts.Add((line, shown));
        foreach (var (index, entry) in chatTexts.Index())
            entry.Shown?.MoveLocallyTo(PositionOf(Places - chatTexts.Count + index), RiseTime).Eased(Ease.OutCubic);
    }

    /// <summary>Marks the line at the top as answered.</summary>
    public void RespondComment(bool isRight)
    {
        var (line, shown) = chatTexts[0];
        line.IsResponded = true;
        shown!.Get<UIStreamingPulsationBox>()!.RespondComment(isRight);
    }

    protected override void WhenCreated() => chatIndex = Host.Random.Range(0, Viewers);

    Vector3 PositionOf(int place) => new(0, place * spacing, 0);

    SceneObject? Show(ChatComment line, SKColor colour)
    {
        if (line.IsBlank)
            return null;
        if (line.Asks == null)
            return Write(line, breather, Object);
        Write(line, m_chatText_Preview, feed);
        if (feed.Children.Count > feedLength)
            feed.Children[0].DestroyNow();
        var box = m_pulsationBox.Instantiate<UIStreamingPulsationBox>(Object)!;
        box.SetCombo(line, colour);
        return box.Object;
    }

    SceneObject Write(ChatComment line, Template look, SceneObject parent)
    {
        var text = look.Instantiate<UIStreamingChatText>(parent)!;
        text.SetName(chatIndex++);
        text.SetComment(line.Words);
        return text.Object;
    }
}
