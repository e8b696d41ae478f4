using Clipcaster.Game.Logic;
using Clipcaster.Game.Trends;
using Clipcaster.Game.Videos;

namespace Clipcaster.Game.Missions;

/// <summary>A mission of the town's story. Unlike other kinds it hands out what it promises by itself.</summary>
public sealed class StoryMissionLogic : NPCMissionLogic
{
    const int SubjectPopularity = 4;
    const int SubjectDays = 2;

    [Authored, Provides]
    public Reaction? card { get; private set; }

    /// <summary>What the town talks about for a while when it is over.</summary>
    [Authored]
    TrendName subject;

    /// <summary>While several people are to be asked, the names of those who still are.</summary>
    public override List<string>? GetParametersDescription()
    {
        string[] names =
        [
            .. extraDialogues
                .Where(person => person.required && person.IsAvailable)
                .Select(person => DataManager.get.db.Clipcaster.GetClipcasterName(person.npc)),
        ];
        return names switch
        {
            [] => null,
            [var only] => [only],
            [.. var others, var last] => [LocaleManager.getLiteral("_ui_common_and", string.Join(", ", others), last)],
        };
    }

    protected override void WhenCompleted()
    {
        var data = DataManager.get;
        if (PromisedMoney > 0)
            data.money.AddMoney(PromisedMoney);
        if (card != null)
            data.db.ReactionUnlocked.UnlockAndAnnounce(card, TimeManager.get.Time.Value + 1);
        if (subject != TrendName.None)
            new TrendQuality
            {
                trend = subject,
                qualityLevel = SubjectPopularity,
                duration = SubjectDays,
            }.ApplyQuality();
        base.WhenCompleted();
    }
}
