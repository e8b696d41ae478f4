using Clipcaster.Engine.Assets;
using Clipcaster.Engine.Platform;
using Clipcaster.Game.Core;
using Clipcaster.Game.Data;

namespace Clipcaster.Game;

/// <summary>Looks for slips in everything below the content folder.</summary>
public static class ContentCheck
{
    public static List<ContentError> Run()
    {
        ClipcasterGame.SetUp();
        var texts = LocaleSources.Keys();
        var topics = texts.Select(Topic).ToHashSet();
        var items = DAOLoader.LoadDBFromString("").ItemData;
        return [.. GameHost.Current.Assets.CheckAll(FindProblem), .. TableSources.Check(texts, items), .. LocaleSources.Check()];

        string? FindProblem(object value) =>
            value switch
            {
                ItemID id => TableSources.FindItemProblem(id.ToString(), items),
                LocaleKey text => TableSources.FindTextProblem(text.key, texts),
                // Materials have names like "_skin", so only those of a known topic are taken for texts.
                string text when topics.Contains(Topic(text)) => TableSources.FindTextProblem(text, texts),
                _ => null,
            };
    }

    /// <summary>Such as "_ui_" of "_ui_settings_title".</summary>
    static string Topic(string key) => key[..(key.IndexOf('_', Math.Min(1, key.Length)) + 1)];
}
