using Clipcaster.Engine.Platform;

namespace Clipcaster.Engine.Rendering;

/// <summary>
/// Keeps play fluent on weak graphics cards: while frames take too long, the world is drawn smaller, and then in a cheaper
/// quality. Panels and text stay sharp. The quality that the player chose is the best that is drawn; nothing here is saved.
/// </summary>
public sealed class PictureSteps : IHostService
{
    /// <summary>Nobody's play suffers from fewer frames than a fast screen can show.</summary>
    const float EnoughFrames = 60;

    /// <summary>A few late frames a second. Whoever waits for the screen's rhythm is on time by a thousandth.</summary>
    const float Late = 1.05f;

    /// <summary>Seconds of fluent play after which a finer picture is tried. Each time it was too much, twice as many pass in that place.</summary>
    const float FirstPatience = 20;

    /// <summary>Seconds for which nothing is tried once cheaper pictures turned out to gain nothing.</summary>
    const float Rest = 1200;

    /// <summary>By how much a cheaper picture must shorten the frames, or something else makes them long.</summary>
    const float WorthIt = 0.8f;

    static readonly (int Cheaper, float Share)[] steps = [(0, 1), (0, 0.85f), (0, 0.7f), (0, 0.6f), (1, 0.6f), (2, 0.6f)];

    GameHost host = null!;
    int step,
        frames;
    float total,
        longest,
        usualAtFirst,
        fluentFor,
        restsFor,
        patience = FirstPatience;
    bool hasRisen;

    /// <summary>How much of the window's width and height is drawn, and stretched to fill it.</summary>
    public float Share => steps[step].Share;

    /// <summary>What is drawn now, at most what <see cref="Device.Quality"/> says.</summary>
    public int Quality => Math.Max(0, host.Device.Quality - steps[step].Cheaper);

    void IHostService.Attach(GameHost attached) => host = attached;

    /// <summary>Takes note of how long a frame took that showed the game to the player.</summary>
    public void Follow(float seconds)
    {
        if (host.Get<RenderWorld>().IsCovered)
        {
            // Another place may be cheaper.
            (patience, total, longest, frames) = (FirstPatience, 0, 0, 0);
            return;
        }
        restsFor = MathF.Max(0, restsFor - seconds);
        (total, longest, frames) = (total + seconds, MathF.Max(longest, seconds), frames + 1);
        if (total < 1 || frames < 8)
            return;
        // A single long frame has other causes.
        float usual = (total - longest) / (frames - 1),
            passed = total;
        (total, longest, frames) = (0, 0, 0);
        if (usual <= Late / Math.Clamp(host.Device.TargetFrameRate, 1, EnoughFrames))
            GoOn(passed);
        else if (restsFor == 0)
            StepDown(usual);
    }

    void GoOn(float seconds)
    {
        fluentFor += seconds;
        if (step > 0 && fluentFor >= patience)
            (step, fluentFor, hasRisen) = (step - 1, 0, true);
    }

    void StepDown(float usual)
    {
        if (hasRisen)
            patience *= 2;
        (hasRisen, fluentFor) = (false, 0);
        if (step == 0)
            usualAtFirst = usual;
        if (Quality > 0)
            step++;
        else if (step > 0 && usual > usualAtFirst * WorthIt)
            // Cheaper pictures gain nothing: something else holds up the frames, such as a system that saves power. So they are sharp again.
            (step, restsFor) = (0, Rest);
    }
}
