using Clipcaster.Game.Trends;

namespace Clipcaster.Game;

/// <summary>Looks for slips in everything below the content folder.</summary>
public static class ContentCheck
{
    public static List<ContentError> Run()
    {
        ClipcasterGame.SetUp();
        var texts = LocaleSources.Keys();
        var topics = texts.Select(Topic).ToHashSet();
        return
        [
            .. GameHost.Current.Assets.CheckAll(FindProblem),
            .. TableSources.Check(texts, KnownNames.Current.Tables.ItemData),
            .. LocaleSources.Check(),
            .. VariableSources.Check(),
        ];

        string? FindProblem(object value) =>
            value switch
            {
                // Materials have names like "_skin", so only those of a known topic are taken for texts.
                string text when topics.Contains(Topic(text)) => TableSources.FindTextProblem(text, texts),
                TrendName trend and not TrendName.None when KnownNames.Current.Tables.TrendData.GetByTrend(trend) == null =>
                    $"The trend {trend} has no row in TrendData.",
                _ => null,
            };
    }

    /// <summary>Such as "_ui_" of "_ui_settings_title".</summary>
    static string Topic(string key) => key[..(key.IndexOf('_', Math.Min(1, key.Length)) + 1)];
}
