namespace Clipcaster.Game.Videos;

/// <summary>What is asked of a video that is, or may be, online.</summary>
public sealed partial class Video
{
    /// <summary>It has been published, whether it still earns or not.</summary>
    public bool IsOnline => state is VideoPublishState.Published or VideoPublishState.Ended;

    /// <summary>The name of its screenplay in the player's language.</summary>
    public string ScreenplayTitle => GetScreenplay() is { } script ? LocaleManager.getLiteral(script.screenplayName.key) : "";

    /// <summary>All views that it will have at the end of its run.</summary>
    public int ExpectedViews => (int)Math.Min((long)views_followers + views_organic, int.MaxValue);

    /// <summary>The share of its viewers who follow the channel from then on.</summary>
    public float KeptViewers => ExpectedViews > 0 ? (float)new_followers_hidden / ExpectedViews : 0;

    /// <summary>Any text will do as a title, as long as it is not blank.</summary>
    public static bool IsValidName(string? title) => !string.IsNullOrWhiteSpace(title);

    public ClickbaitEffects? GetClickbait() => clickbait_id > 0 ? DataManager.get.db.ClickbaitEffects.GetByID(clickbait_id) : null;
}
