namespace Clipcaster.Game.Core;

/// <summary>Where the texts lie, and how trend names are dressed within them.</summary>
public sealed class LocaleConfigData : DataAsset
{
    /// <summary>The folder of the texts within the shipped data, beginning with "/".</summary>
    [Authored]
    public string LocalesFolder = "/locales";

    /// <summary>"quality" and a popularity level name the tags around a trend of that level.</summary>
    [Authored]
    public List<CustomTag> CustomTags = [];

    public static LocaleConfigData GetConfig() => GameHost.Current.Assets.Load<LocaleConfigData>("locales/LocaleConfig") ?? new LocaleConfigData();
}

public sealed class CustomTag
{
    [Authored]
    public string TagName = "";

    [Authored]
    public string startTag = "";

    [Authored]
    public string endTag = "";
}
