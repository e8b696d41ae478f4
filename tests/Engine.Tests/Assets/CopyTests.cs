/*
 * Checks that a data asset may name another as its template and then differs only in what it
 * writes itself. Plain is both a Soup and a scene object here, so the wanted class has to decide
 * which one a name means.
 */
using Clipcaster.Engine.Assets;

namespace Clipcaster.Engine.Tests.Assets;

/// <summary>Assets that begin as a copy of another, and names that several classes share.</summary>
public class CopyTests
{
    public sealed class Soup : DataAsset
    {
        [Authored]
        public int Salt { get; set; }

        [Authored]
        public int Heat { get; set; }

        [Authored]
        public List<string> Greens { get; set; } = [];

        [Authored]
        public Template? Bowl { get; set; }
    }

    [Fact]
    public void A_copy_has_what_it_does_not_write_itself_and_a_name_means_the_wanted_class()
    {
        using var host = TestHost.Start(
            ("Soups/Plain.xml", "<Soup salt='1' heat='2' greens='leek, kale' bowl='Plain' />"),
            ("Soups/Hot.xml", "<Soup template='Plain' heat='9' greens='chili' />"),
            ("Bowls/Plain.xml", "<Object />")
        );
        var hot = host.Assets.Load<Soup>("Hot")!;
        // Salt and Bowl come from Plain, while Heat and Greens are Hot's own. The written list
        // replaces the inherited one, so chili stands alone.
        Assert.Equal((1, 9, "chili", "Bowls/Plain"), (hot.Salt, hot.Heat, Assert.Single(hot.Greens), hot.Bowl!.Key));
        // Plain must keep its own heat of 2 after Hot was made from it.
        Assert.Equal(2, host.Assets.Load<Soup>("Plain")!.Heat);
    }

    [Fact]
    public void Two_that_copy_each_other_are_a_slip()
    {
        using var host = TestHost.Start(("Egg.xml", "<Soup template='Hen' />"), ("Hen.xml", "<Soup template='Egg' />"));
        Assert.Contains(host.Assets.CheckAll(), error => error.Message.EndsWith("would be a copy of itself."));
        host.TakeErrors();
    }
}
