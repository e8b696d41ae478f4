using Clipcaster.Game.House;
using Clipcaster.Game.Items;
using Clipcaster.Game.Npcs;
using Clipcaster.Game.Videos;
using Clipcaster.Game.World;

namespace Clipcaster.Game.Tests.Data;

public sealed class DayTests : IDisposable
{
    readonly TestGame game = TestGame.WithoutScene();

    public void Dispose() => game.Dispose();

    [Fact]
    public void A_night_takes_the_world_on_by_a_day()
    {
        var data = DataManager.get;
        data.HomeUpgradeFlag = HouseLevel.HouseB;
        data.HomeTownFlag = Town.Center;
        var permit = new ItemID("item_scooter_permit");
        data.db.Inventory.AddItem(permit);
        Assert.True(data.inventory.HasItem(permit, InventorySpace.Wallet));
        long rivals = data.db.Channel.Fill().Sum(channel => (long)channel.followers);
        TimeManager.get.TimeLeap(112.9f);

        game.ProcessNight();
        Assert.Equal((HouseLevel.HouseB, Town.Center), (data.saveGame.house_level, data.saveGame.current_town));
        Assert.True(data.db.Channel.Fill().Sum(channel => (long)channel.followers) > rivals);
        Assert.InRange(data.saveGame.luck, 0, 99);
        Assert.False(data.inventory.HasItemInAnySpace(permit));
    }

    [Fact]
    public void A_night_draws_the_weather_and_the_hackers_and_brings_the_cards_that_followers_earn()
    {
        var data = DataManager.get;
        TimeManager.get.TimeLeap(9.5f);
        data.db.WeatherSeason.Fill()[10].weather = Weather.Fog;
        data.hackerEffects.currentHackerEffect = data.saveGame.hacker_effect = HackerEffect.HackedTrends;
        var earned = ReactionUnlockedDAO.Cards.Where(card => card.unlockSubs > 0).OrderBy(card => card.unlockSubs).ToList();
        data.vidoraChannel.followers = earned[0].unlockSubs;

        game.ProcessNight();
        // A channel this small is never attacked, so the draw ends yesterday's attack.
        Assert.Equal((Weather.Fog, HackerEffect.None), (data.saveGame.weather, data.saveGame.hacker_effect));
        Assert.Equal((true, false), (data.db.ReactionUnlocked.IsUnlocked(earned[0].Name), data.db.ReactionUnlocked.IsUnlocked(earned[^1].Name)));
    }

    [Fact]
    public void A_step_that_fails_does_not_stop_the_night()
    {
        var data = DataManager.get;
        data.vidoraChannel = null!;
        data.saveGame.hacker_effect = HackerEffect.HackedTrends;
        game.ProcessNight();
        Assert.NotEmpty(game.TakeErrors());
        // The hackers' draw comes after every step that needs the channel.
        Assert.Equal(HackerEffect.None, data.saveGame.hacker_effect);
    }

    [Fact]
    public void Only_one_person_can_be_married_to_the_player()
    {
        var people = DataManager.get.db.ClipcasterData;
        foreach (var id in new[] { ClipcasterID.Xavier, ClipcasterID.Alcaldesa })
            people.GetByID((int)id)!.relation_level = SocialRelationLevel.Married;
        SavedGame.Save();
        DataManager.get.UpdateGameData(null);

        people = DataManager.get.db.ClipcasterData;
        Assert.True(people.GetByID((int)ClipcasterID.Xavier)!.living_with_player);
        Assert.Equal(SocialRelationLevel.Hater, people.GetByID((int)ClipcasterID.Alcaldesa)!.relation_level);
        Assert.EndsWith(" Xavier.", LocaleManager.getLiteral("_error_home_item_sent_to_storage", "{name:partner}"));

        game.ProcessNight();
        Assert.Equal(ClipcasterID.Xavier, DataManager.get.saveGame.home_companion);
        DataManager.get.DivorceFlag = true;
        game.ProcessNight();
        Assert.Equal(SocialRelationLevel.Hater, people.GetByID((int)ClipcasterID.Xavier)!.relation_level);
        Assert.Equal(ClipcasterID.None, DataManager.get.saveGame.home_companion);
    }
}
