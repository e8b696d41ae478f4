/*
 * Fills a heart picture from an old value to a new one, waits, then hides the tooltip. Both
 * SetTooltipIcon overloads follow their reference and turn the values into From and To stretches,
 * one measuring them within a relation level's points, the other against a given maximum. Play
 * hands the stretches to a task that moves the picture frame by frame.
 */
using Clipcaster.Engine.Interface;
using Clipcaster.Game.Npcs;

namespace Clipcaster.Game.Ui;

/// <summary>A heart that fills as somebody likes the player more.</summary>
public sealed class UIWorldTooltipsHeart : UIWorldTooltipsBase
{
    [Authored]
    Picture filledIcon = null!;

    /// <summary>How full it is at the least and the most of a level.</summary>
    [Authored]
    float minFilled,
        maxFilled = 1;

    [Authored]
    float delay = 2;

    /// <summary>Share that fills in a second.</summary>
    [Authored]
    float speed = 0.4f;

    FrameTask? filling;

    public void SetTooltipIcon(
        SceneObject? reference,
        int previous_value,
        int next_value,
        SocialRelationLevel previousRelation,
        SocialRelationLevel currentRelation
    )
    {
        SetTooltip(reference);
        bool rises = currentRelation > previousRelation;
        bool reachesEnd = LevelOf(currentRelation) is { } level && next_value >= level.relation_points_max;
        // A rise takes two stretches: the old level fills up to 1, then the new one starts at
        // minFilled. Otherwise both values are measured on the current level.
        Play(
            rises
                ? [(Fill(previousRelation, previous_value), 1), (minFilled, Fill(currentRelation, next_value))]
                : [(Fill(currentRelation, previous_value), Fill(currentRelation, next_value))],
            reachesEnd && !rises ? delay / 2 : delay
        );
    }

    public void SetTooltipIcon(SceneObject? reference, int previous_value, int next_value, int minValue, int maxValue)
    {
        SetTooltip(reference);
        // Keeps the divisions below from a maximum of zero. From 20 to 50 of 100, the heart goes
        // from 0.2 to 0.5, in 0.75 seconds at speed 0.4.
        if (maxValue <= 0)
            Play([(0, 0)], delay);
        else if (next_value >= maxValue)
            Play([((float)previous_value / maxValue, 1), (minValue, 1)], delay);
        else
            Play([((float)previous_value / maxValue, (float)next_value / maxValue)], delay);
    }

    protected override void WhenDisabled()
    {
        // Still active itself, it went out of sight with a parent; hiding it keeps it from
        // returning with that parent.
        if (Object.ActiveSelf)
            Hide();
    }

    static SocialRelationLevels? LevelOf(SocialRelationLevel relation) => DataManager.get.db.SocialRelationLevels.First(row => row.relation_type == relation);

    float Fill(SocialRelationLevel relation, int value) =>
        LevelOf(relation) is { } level
            ? Math.Clamp(MathHelpers.SetRange(value, level.relation_points_min, level.relation_points_max, minFilled, maxFilled), 0, 1)
            : minFilled;

    void Play((float From, float To)[] steps, float wait)
    {
        // Two tasks at once would both write the picture's fill.
        filling?.Stop();
        filling = Run(Steps());

        IEnumerator<Wait?> Steps()
        {
            foreach (var (from, to) in steps)
            {
                // What falls is shown at once; only a gain is worth watching.
                float now = MathF.Min(from, to);
                while (true)
                {
                    filledIcon.Fill = now;
                    if (now >= to)
                        break;
                    yield return null;
                    now = MathF.Min(now + Host.Clock.Delta * speed, to);
                }
            }
            yield return Wait.Seconds(wait);
            Hide();
        }
    }
}
