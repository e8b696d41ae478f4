using Clipcaster.Game.Items;

namespace Clipcaster.Game.Tests.Items;

public class ItemFilterTests
{
    const string Catalogue = """
        ###ItemData
        id	type	price	tier	unlock	filter_tags
        test_dear	Spray	9	Legendary	None	summerish
        test_cheap	Spray	2		None
        test_secret	Spray	1	Epic	NotForSale

        """;

    [Theory]
    [InlineData("", "test_dear test_cheap test_secret test_unknown", "")]
    [InlineData("<ValidItemTypeFilter type='Spray' />", "test_dear test_cheap test_secret test_unknown", "test_cheap test_dear")]
    [InlineData("<ValidItemIDFilter itemID='test_dear' valid='false' />", "test_cheap test_secret test_unknown", "")]
    [InlineData("<ValidItemTypeFilter type='Spray' /><ValidItemTypeFilter filterTag='summer' valid='false' />", "test_cheap test_secret", "test_cheap")]
    [InlineData("<ValidItemTypeFilter type='Spray' tier='Epic' />", "test_cheap test_secret test_unknown", "test_cheap")]
    [InlineData("<ValidItemIDFilter itemID='test_cheap' /><ValidItemIDFilter itemID='test_cheap' />", "test_cheap", "test_cheap test_cheap")]
    public void Rules_take_items_in_and_leave_them_out(string rules, string valid, string listed)
    {
        using var game = new ItemGame();
        game.Load(Catalogue);
        var filter = (
            (StoreSettings)GameHost.Current.Assets.ReadText($"<StoreSettings><validItemsFilter>{rules}</validItemsFilter></StoreSettings>")!
        ).validItemsFilter;
        Assert.Equal(valid, string.Join(' ', "test_dear test_cheap test_secret test_unknown".Split(' ').Where(id => filter.IsValid(new ItemID(id)))));
        Assert.Equal(listed, string.Join(' ', filter.GetListValid(TimeManager.get.Time).Where(id => id.val!.StartsWith("test_"))));
    }
}
