namespace Clipcaster.Game.Videos;

public sealed partial class Video
{
    (int Day, List<ClickbaitEffects> Phrases)? clickbaitOffer;

    /// <summary>The trend that today's clickbait phrases are about.</summary>
    [NotAColumn]
    public string randomTrend { get; private set; } = "";

    /// <summary>The offer holds for the day, so that going back and forth draws nothing better.</summary>
    public List<ClickbaitEffects> GetClickbaitEffectsAvailable(int amount, string trend)
    {
        int today = (int)TimeManager.get.Time.Value;
        if (clickbaitOffer?.Day != today)
            (clickbaitOffer, randomTrend) = ((today, [.. DataManager.get.db.ClickbaitEffects.FillData(isShuffle: true).Take(amount)]), trend);
        return clickbaitOffer!.Value.Phrases;
    }
}
