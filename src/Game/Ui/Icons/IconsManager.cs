using Clipcaster.Engine.Interface;
using Clipcaster.Game.Career;
using Clipcaster.Game.Channels;
using Clipcaster.Game.FreeRoam;
using Clipcaster.Game.Items;
using Clipcaster.Game.Npcs;
using Clipcaster.Game.Trends;
using Clipcaster.Game.Videos;

namespace Clipcaster.Game.Ui;

/// <summary>
/// Finds the picture for a value of the game. A sprite's name is a prefix and the value's own name, so a new value needs
/// a new sprite and no code. Where there is no sprite the answer is null.
/// </summary>
public sealed partial class IconsManager : ManagerSingleton<IconsManager>, IChecked
{
    [Authored]
    SpriteAtlas socialRelations = null!,
        trendIcon = null!,
        droneFeaturesIcons = null!,
        weatherIcons = null!,
        seasonIcons = null!,
        channelIcons = null!,
        networkIcons = null!,
        inventorySpaceIcons = null!,
        videoEffectIcons = null!,
        dancesIcons = null!,
        clipcasterLevelsIcons = null!,
        subscribersEngagementIcons = null!,
        brandIcons = null!,
        inventoryItemTypeIcons = null!,
        cardFrameIcons = null!,
        profileIcons = null!,
        miniatureOverlayImages = null!,
        challengeTypesIcons = null!,
        badgesAtlas = null!;

    /// <summary>Icons of single trends, named like these.</summary>
    [Authored]
    SpriteAtlas ownTrendIcons = null!;

    [Authored]
    public Sprite iconTrendTooltip { get; private set; } = null!;

    [Authored]
    public Sprite iconSleepTooltip { get; private set; } = null!;

    [Authored]
    public Sprite brokenDroneIcon { get; private set; } = null!;

    [Authored]
    public Sprite hackedMiniature { get; private set; } = null!;

    readonly Dictionary<TrendName, Sprite?> foundForTrends = [];
    List<Sprite>? miniatureOverlaySprites;

    public Sprite? GetHeartIcon(bool bigHeart, bool foreground) =>
        profileIcons.Find("gui_sprite_profile_hearth_icon" + (foreground ? "" : "_empty") + (bigHeart ? "_big" : ""));

    public Sprite? GetCardFrameIcons(ReactionTier tier) => cardFrameIcons.Find("sprite_gui_common_cardframes_" + Lower(tier));

    public Sprite? GetSocialRelationsIcon(SocialRelationLevel level) => socialRelations.Find("icon_64_relacion_" + Lower(level));

    public Sprite? GetInventorySpaceIcon(InventorySpace space) => inventorySpaceIcons.Find("sprite_gui_inventoryspace_" + Lower(space));

    /// <summary>The icon of a trend, or else that of its kind.</summary>
    public Sprite? GetTrendIcon(TrendData trend) =>
        foundForTrends.TryGetValue(trend.trend, out var found)
            ? found
            : foundForTrends[trend.trend] = ownTrendIcons.Find(trend.trend.ToString()) ?? trendIcon.Find("sprite_gui_common_trendsIcons_" + trend.Category);

    public Sprite? GetDroneFeatureIcon(DroneFeature feature) => droneFeaturesIcons.Find($"dronefeature_{Lower(feature)}_icon");

    public Sprite? GetWeatherIcon(Weather weather) => weatherIcons.Find($"weather_{Lower(weather)}_icon");

    public Sprite? GetNightIcon() => weatherIcons.Find("weather_night_icon");

    public Sprite? GetSeasonIcon(ESeasonOfYear season) => seasonIcons.Find($"season_{Lower(season)}_icon");

    public Sprite? GetChannelIcon(ChannelMode channel) => channelIcons.Find($"channel_{Lower(channel)}_icon");

    public Sprite? GetNetworkIcon(NetworkUpgradeId id, int level) => networkIcons.Find($"network_upgrade_{Lower(id)}_{level}_icon");

    public Sprite? GetDanceIcon(DanceID id) => dancesIcons.Find("sprite_gui_common_dance_" + Lower(id));

    public Sprite? GetClipcasterLevelIcon(ClipcasterLevel level, bool big) =>
        clipcasterLevelsIcons.Find($"gui_sprite_clipcastertier_{(big ? "big" : "small")}_{Lower(level)}");

    public Sprite? GetBrandIcon(BrandID brand, Picture? target = null) => Show(brandIcons.Find("logos_" + Lower(brand)), target);

    public Sprite? GetVideoEffectIcon(VideoEffect effect) => videoEffectIcons.Find($"videoeffect_{Lower(effect)}_icon");

    public Sprite? GetSubscribersEngagementIcon(int engagementLevel) =>
        engagementLevel switch
        {
            0 => "angry",
            1 => "unhappy",
            2 => "neutral",
            3 => "happy",
            4 or 5 => "excited",
            _ => null,
        }
            is { } mood
            ? subscribersEngagementIcons.Find("sprite_gui_hud_subs_icon_" + mood)
            : null;

    /// <param name="engagement">From 0 to 100.</param>
    public Sprite? GetSubscribersEngagementIcon(float engagement) => GetSubscribersEngagementIcon((int)MathF.Floor(engagement * 0.05f));

    /// <summary>The sign of the item's kind.</summary>
    public Sprite? GetItemIcon(Item item) =>
        (item.furnitureType == FurnitureItemType.None ? null : GetFurnitureItemTypeIcon(item.furnitureType)) ?? GetInventoryItemTypeIcon(item.itemType);

    public Sprite? GetInventoryItemTypeIcon(InventoryItemType type) => inventoryItemTypeIcons.Find("inventory_item_type_atlas_" + type);

    public Sprite? GetFurnitureItemTypeIcon(FurnitureItemType type) => inventoryItemTypeIcons.Find("inventory_item_type_atlas_" + type);

    public Sprite? GetChallengeTypeSprite(string name) => challengeTypesIcons.Find(name);

    public Sprite? GetBadgeSprite(string name) => badgesAtlas.Find(name);

    public Sprite? GetOverlay(string name) => miniatureOverlayImages.Find(name);

    /// <summary>One of the overlays for miniatures; their order is drawn anew each time the first is asked for.</summary>
    public Sprite? GetOverlay(int index)
    {
        miniatureOverlaySprites ??= [.. miniatureOverlayImages.Sprites];
        if (index == 0)
            miniatureOverlaySprites.Shuffle();
        return At(miniatureOverlaySprites, index);
    }

    /// <summary>The icons that content names by hand. A test asks for all that code puts together from the values of the game.</summary>
    string? IChecked.FindProblem()
    {
        var ofTrends = NamesIn(ownTrendIcons).Select(name => KnownNames.Missing("trend", name, Enum.GetNames<TrendName>()));
        var ofChallenges = KnownNames
            .Current.Tables.ChallengeTypes.Fill()
            .Select(kind => KnownNames.Missing("icon of a challenge", kind.icon_name, NamesIn(challengeTypesIcons)));
        return ofTrends.Concat(ofChallenges).FirstOrDefault(problem => problem != null);

        static IEnumerable<string> NamesIn(SpriteAtlas? atlas) => atlas?.Sprites.Select(sprite => sprite.Name) ?? [];
    }

    static string Lower<T>(T value)
        where T : struct, Enum => value.ToString().ToLowerInvariant();

    static Sprite? At(List<Sprite>? sprites, int index) => sprites is { Count: > 0 } && index >= 0 ? sprites[index % sprites.Count] : null;

    static Sprite? Show(Sprite? sprite, Picture? target)
    {
        if (target.Exists() && sprite != null)
            target.Sprite = sprite;
        return sprite;
    }
}
