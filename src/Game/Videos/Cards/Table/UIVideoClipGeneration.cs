/*
 * Keeps a row of marks, one per round, and a pile of finished clips. Setup makes the marks,
 * ShowRecording lights the one being filmed, and AddClip turns the next one into a verdict picked
 * from the clip's score. AddClip then starts Drop, which holds the card on the stage for a moment
 * before it falls on the pile. The count of clips ties these together: it picks the mark and later
 * the card's tilt and height.
 */
using System.Numerics;
using Clipcaster.Engine.Animation;
using Clipcaster.Engine.Interface;
using Clipcaster.Engine.Particles;
using Clipcaster.Game.Ui;
using Clipcaster.Game.World;
using Material.Icons;
using SkiaSharp;

namespace Clipcaster.Game.Videos;

/// <summary>Each new clip shows itself with the audience's verdict and drops on the pile; a row of marks keeps count.</summary>
public sealed class UIVideoClipGeneration : Component
{
    public const int GoodScore = 7;
    const int FairScore = 4;
    const float ShowTime = 1.3f;

    sealed record Verdict(string Text, SKColor Colour, MaterialIconKind Mark, string Sound);

    static readonly Verdict good = new("_ui_vod_clip_good", Theme.TealDeep, MaterialIconKind.ThumbUp, "vod_clip_good");
    static readonly Verdict medium = new("_ui_vod_clip_medium", Theme.Amber, MaterialIconKind.Check, "vod_clip_medium");
    static readonly Verdict bad = new("_ui_vod_clip_bad", Theme.Ink2, MaterialIconKind.ThumbDown, "vod_clip_bad");

    [Authored]
    Template clipTemplate = null!;

    [Authored]
    Template markTemplate = null!;

    [Authored]
    SceneObject marks = null!;

    /// <summary>Clips are made in here, and lie at its middle in the end.</summary>
    [Authored]
    Area pile = null!;

    /// <summary>Where a new clip shows itself; the verdict stands there too.</summary>
    [Authored]
    Area stage = null!;

    [Authored]
    Entrance verdictPanel = null!;

    [Authored]
    Label verdictText = null!;

    [Authored]
    UIMoodRow emojisFound = null!;

    [Authored]
    AreaParticles confetti = null!;

    [Authored]
    CanvasGroup flashPanel = null!;

    int count;

    /// <summary>
    /// Call it once per take, before any mark is touched: it only adds marks and leaves the count
    /// as it is.
    /// </summary>
    public void Setup(int rounds)
    {
        for (int i = 0; i < rounds; i++)
            markTemplate.Instantiate(marks);
    }

    public void ShowRecording(int index) => Mark(index, Theme.Coral, MaterialIconKind.Record);

    public void AddClip(VideoClip clip, List<Emoji> matchedEmojis)
    {
        // The limits are tested from the top, so 7 and up is good, 4 to 6 medium and anything
        // lower bad.
        var verdict =
            clip.score >= GoodScore ? good
            : clip.score >= FairScore ? medium
            : bad;
        // The mark takes the old count, a zero-based index, and the count then includes this clip
        // when Drop reads it.
        Mark(count++, verdict.Colour, verdict.Mark);
        (verdictText.Text, verdictPanel.Get<Panel>()!.Colour) = (LocaleManager.getLiteral(verdict.Text), verdict.Colour);
        emojisFound.ShowMoods(matchedEmojis);
        emojisFound.Object.SetActive(matchedEmojis.Count > 0);
        verdictPanel.Object.SetActive(true);
        SoundManager.get.PlaySound(verdict.Sound);
        if (verdict == good)
            confetti.Play();
        flashPanel.Alpha = 0.35f;
        flashPanel.FadeTo(0, 0.25f);
        Run(Drop(clip));
    }

    /// <summary>
    /// The index must be below the number of rounds given to Setup.
    /// </summary>
    void Mark(int index, SKColor colour, MaterialIconKind glyph)
    {
        var mark = marks.Children[index];
        (mark.Get<Panel>()!.Colour, mark.Get<Icon>()!.Glyph) = (colour, glyph);
    }

    IEnumerator<Wait?> Drop(VideoClip clip)
    {
        var card = clipTemplate.Instantiate<UICommonClip>(pile.Object)!;
        card.SetClip(clip);
        // The card is a child of the pile, so this offset puts it over the stage, while zero is
        // the pile's middle.
        card.Object.LocalPosition = new Vector3(stage.Centre - pile.Centre, 0);
        card.Object.LocalScale = new Vector3(0.4f);
        card.Object.ScaleTo(1.4f, 0.3f).Eased(Ease.OutBack);
        yield return Wait.Seconds(ShowTime);

        verdictPanel.Leave();
        card.Object.ScaleTo(1, 0.4f);
        // Odd and even counts lean opposite ways, and a little more each time: 3, -4, 5 for the
        // first three clips.
        card.Object.TurnLocallyTo(ValueText.Turn(0, 0, (count % 2 * 2 - 1) * (2 + count)), 0.4f);
        // Each clip rests 3 lower than the one before, so the edges of the pile stay visible.
        yield return card.Object.MoveLocallyTo(new Vector3(0, -3 * count, 0), 0.4f).Eased(Ease.InCubic);
        SoundManager.get.PlaySound("editor_add_clip");
    }
}
