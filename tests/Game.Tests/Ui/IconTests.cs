using Clipcaster.Engine.Input;
using Clipcaster.Engine.Interface;
using Clipcaster.Game.Career;
using Clipcaster.Game.Channels;
using Clipcaster.Game.FreeRoam;
using Clipcaster.Game.Input;
using Clipcaster.Game.Items;
using Clipcaster.Game.Npcs;
using Clipcaster.Game.Trends;
using Clipcaster.Game.Ui;
using Clipcaster.Game.Videos;

namespace Clipcaster.Game.Tests.Ui;

public class IconTests
{
    static (TestGame, IconsManager) Start()
    {
        var game = TestGame.WithoutScene();
        return (game, IconsManager.get);
    }

    [Fact]
    public void Every_value_that_shows_an_icon_has_one()
    {
        var (game, icons) = Start();
        using var _1 = game;
        var missing = new List<string>();
        Check<Weather>(icons.GetWeatherIcon);
        Check<ESeasonOfYear>(icons.GetSeasonIcon);
        Check<SocialRelationLevel>(icons.GetSocialRelationsIcon);
        Check<ReactionTier>(icons.GetCardFrameIcons);
        Check<InventorySpace>(icons.GetInventorySpaceIcon);
        Check<InventoryItemType>(icons.GetInventoryItemTypeIcon);
        Check<FurnitureItemType>(icons.GetFurnitureItemTypeIcon);
        Check<DroneFeature>(icons.GetDroneFeatureIcon);
        Check<ChannelMode>(icons.GetChannelIcon);
        Check<DanceID>(icons.GetDanceIcon);
        Check<VideoEffect>(icons.GetVideoEffectIcon);
        Check<ClipcasterLevel>(level => icons.GetClipcasterLevelIcon(level, true) == null ? null : icons.GetClipcasterLevelIcon(level, false));
        Check<BrandID>(brand => icons.GetBrandIcon(brand), BrandID.None);
        Check<NetworkUpgradeId>(id => icons.GetNetworkIcon(id, 1), NetworkUpgradeId.None);
        Check<TrendType>(type => icons.GetTrendIcon(new TrendData { type = type, sub_type = TrendSubType.Console }));
        Check<TrendSubType>(type => icons.GetTrendIcon(new TrendData { type = TrendType.Item, sub_type = type }));
        Check<EIcon>(icon => icons.GetGamepadIcon(icon));
        Assert.Empty(missing);

        void Check<T>(Func<T, Sprite?> find, params T[] without)
            where T : struct, Enum =>
            missing.AddRange(Enum.GetValues<T>().Except(without).Where(value => find(value) == null).Select(value => $"{typeof(T).Name}.{value}"));
    }

    [Theory]
    [InlineData(59.9f, "sprite_gui_hud_subs_icon_neutral")]
    [InlineData(119, "sprite_gui_hud_subs_icon_excited")]
    [InlineData(120, null)]
    [InlineData(-1, null)]
    public void The_audience_looks_as_it_feels(float engagement, string? expected)
    {
        var (game, icons) = Start();
        using var _1 = game;
        Assert.Equal(expected, icons.GetSubscribersEngagementIcon(engagement)?.Name);
    }

    [Fact]
    public void What_has_no_picture_is_no_error()
    {
        var (game, icons) = Start();
        using var _1 = game;
        Assert.Null(icons.GetClipcasterIcon(ClipcasterID.Random, null, -3));
        Assert.StartsWith("woman", icons.GetClipcasterIcon(ClipcasterID.Random, null, 7)!.Name);
        // Of the same name, and so the same person.
        var people = DataManager.get.db.Clipcaster;
        int namesake = Enumerable
            .Range(8, 200)
            .First(number => people.GetClipcasterName(ClipcasterID.Random, number) == people.GetClipcasterName(ClipcasterID.Random, 7));
        Assert.Same(icons.GetClipcasterIcon(ClipcasterID.Random, null, 7), icons.GetClipcasterIcon(ClipcasterID.Random, null, namesake));
        Assert.Null(icons.GetBackgroundAdIcon(null));
        Assert.NotNull(icons.GetOverlay(0));
    }

    [Fact]
    public void A_key_shows_what_the_player_has_on_it()
    {
        var (game, icons) = Start();
        using var _1 = game;
        var ui = InputManager.inputs.UI;
        Assert.Equal("key Y", icons.GetGamepadIcon(ui.AlternateButton1)!.Name);
        game.Input.ConnectGamepad("Sony DualSense");
        game.Input.ButtonDown(GamepadButton.Up);
        game.Frames(1);
        Assert.Equal("key △", icons.GetGamepadIcon(ui.AlternateButton1)!.Name);
        // No font has it.
        Assert.Equal("<icon=TriangleOutline>", IconsManager.NameOf(InputActionKey.Parse("UI.AlternateButton1")));
    }
}
