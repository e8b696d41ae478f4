/*
 * Writes small XML texts into a test host, loads them through host.Assets and compares the
 * objects, or the error messages, that come out. The classes at the top are what the XML is read
 * into: element names choose the class, and attributes or child elements fill the members marked
 * Authored. The first tests cover sound content, namely data assets, references, templates and
 * events. The later ones feed in broken content and check that each slip is told with file and
 * line while the rest still loads.
 */
using System.Numerics;
using Clipcaster.Engine.Assets;
using Clipcaster.Engine.Scenes;

namespace Clipcaster.Engine.Tests.Assets;

public enum Mood
{
    Happy,
    Sad,
}

public class Meal
{
    [Authored]
    public int Energy { get; set; } = 1;

    /// <summary>
    /// A private field can be authored as well; the XML writes it as taste, and Taste only reads
    /// it.
    /// </summary>
    [Authored]
    string taste = "plain";

    public string Taste => taste;
}

/// <summary>
/// Stands in a list of Meal, which shows that an entry's element name decides the class that is
/// made.
/// </summary>
public sealed class Feast : Meal
{
    [Authored]
    public List<string> Guests { get; set; } = [];
}

public sealed class Menu : DataAsset
{
    /// <summary>
    /// Filled by Meal and Feast elements directly under the Menu, without an element named after
    /// the list. The dictionary below does need its own moods element with Entry children.
    /// </summary>
    [Authored]
    public List<Meal> Meals { get; set; } = [];

    [Authored]
    public Dictionary<Mood, float> Moods { get; set; } = [];

    [Authored]
    public Menu? Next { get; set; }

    [Authored]
    public Vector3 Place { get; set; }
}

public sealed class Door : Component
{
    [Authored]
    public AuthoredEvent OnOpen { get; set; } = new();

    public int Opened { get; private set; }
    public string Message { get; private set; } = "";

    /// <summary>
    /// Counts first and then runs the authored operations, which may open other doors in turn.
    /// </summary>
    public void Open()
    {
        Opened++;
        OnOpen.Invoke();
    }

    public void Show(string message) => Message = message;
}

public class ContentTests
{
    /// <summary>
    /// The two menus name each other as next, so reading must cope with a circle. The label on
    /// Assets goes to both, while "late" belongs to Dinner alone.
    /// </summary>
    const string Menus = """
        <Assets labels="food">
          <Menu name="Lunch" place="1 2 3" next="Dinner">
            <Meal energy="5" taste="sweet" />
            <Feast energy="9" guests="Ana, Theo"/>
            <moods><Entry key="Happy" value="0.5" /></moods>
          </Menu>
          <Menu name="Dinner" next="Lunch" labels="late" />
        </Assets>
        """;

    [Fact]
    public void A_data_asset_is_read_into_its_class()
    {
        using var host = TestHost.Start(("Food/Menus.xml", Menus));
        var lunch = host.Assets.Load<Menu>("Lunch")!;
        Assert.Equal(("sweet", 9), (lunch.Meals[0].Taste, lunch.Meals[1].Energy));
        Assert.Equal(["Ana", "Theo"], ((Feast)lunch.Meals[1]).Guests);
        Assert.Equal(0.5f, lunch.Moods[Mood.Happy]);
        Assert.Equal(new Vector3(1, 2, 3), lunch.Place);
        // Following the circle leads back to the very same object, not to a second Lunch.
        Assert.Same(lunch, lunch.Next!.Next);
        // Only assets that carry both labels are listed. The key is made of the folder and the
        // asset's name; the file name Menus plays no part.
        Assert.Equal(["Food/Dinner"], host.Assets.KeysLabelled("food", "late"));

        // The meals are copied deeply, so the original keeps its energy of 5, but a reference to
        // another asset still points to the same one.
        var copy = (Menu)lunch.Copy();
        copy.Meals[0].Energy = 77;
        Assert.Equal(5, lunch.Meals[0].Energy);
        Assert.Same(lunch.Next, copy.Next);
    }

    [Fact]
    public void An_included_template_can_be_changed_and_events_reach_operations()
    {
        // Special builds on Base. Its Lamp has the name of a child that exists, so that child is
        // changed; Extra matches nothing in Base and is added, and two of the same name stay two.
        // That gives four children.
        using var host = TestHost.Start(
            (
                "Ui/Base.xml",
                "<Object><Object name='Knob' position='1 0 0'><Door onOpen='Knob.Show(hello); Lamp.Open' /></Object><Object name='Lamp'><Door /></Object></Object>"
            ),
            ("Ui/Special.xml", "<Object template='Base'><Object name='Lamp' active='false' /><Object name='Extra' /><Object name='Extra' /></Object>")
        );
        var made = host.Assets.Load<Template>("Special")!.Instantiate();
        Assert.Equal(["Knob", "Lamp", "Extra", "Extra"], made.Children.Select(child => child.Name));
        Assert.False(made.Find("Lamp")!.ActiveSelf);
        var knob = made.Find("Knob")!.Get<Door>()!;
        // The event hands the text hello to Show on the Knob and opens the Lamp's door, which
        // counts although its object is inactive.
        knob.Open();
        Assert.Equal(("hello", 1), (knob.Message, made.Find("Lamp")!.Get<Door>()!.Opened));
    }

    [Fact]
    public void Every_slip_names_its_place_and_the_nearest_word()
    {
        // The line breaks inside the texts matter, because each slip sits on its own line and the
        // expected messages name that line. Oak lies in two folders to make the bare name
        // ambiguous.
        using var host = TestHost.Start(
            ("Bad.xml", "<Menu plase='1 2 3'>\n  <Meal energy='much' />\n  <Meel />\n  <moods><Entry key='Hapy' value='1'/></moods>\n  <Door />\n</Menu>"),
            (
                "Worse.xml",
                "<Object><Dor />\n<Object template='Oac' />\n<Object template='Oak' />\n<Object template='Bad' />\n<Object template='Torn' /></Object>"
            ),
            ("Torn.xml", "<Object>"),
            ("Town/Oak.xml", "<Object />"),
            ("Wood/Oak.xml", "<Object />")
        );
        // The errors of Torn.xml itself are left out; what counts here is how Worse.xml tells of
        // its reference to it. The list is compared in order, so reading has to go on after every
        // slip.
        var errors = host.Assets.CheckAll().Where(error => error.File != "Torn.xml").Select(error => error.ToString()).ToList();
        host.TakeErrors();
        Assert.Equal(
            [
                "Bad.xml(1): error: Menu has no field 'plase'. Did you mean 'Place'?",
                "Bad.xml(2): error: 'much' is no whole number.",
                "Bad.xml(3): error: Menu has no field or entry 'Meel'. Did you mean 'Meal'?",
                "Bad.xml(4): error: Mood has no value 'Hapy'. Did you mean 'Happy'?",
                "Bad.xml(5): error: Menu has no field or entry 'Door'.",
                "Worse.xml(1): error: There is no component 'Dor'. Did you mean 'Door'?",
                "Worse.xml(2): error: There is no template 'Oac'. Did you mean 'Oak'?",
                "Worse.xml(3): error: 'Oak' may mean 'Town/Oak' or 'Wood/Oak'. Write its folder too.",
                "Worse.xml(4): error: 'Bad' is a Menu, not a template.",
                "Worse.xml(5): error: The template 'Torn' cannot be read.",
            ],
            errors
        );
    }

    public sealed class Grumpy : Component
    {
        [Authored]
        public Template? Cushion { get; set; }

        /// <summary>
        /// Refuses every number by throwing, so a value can be well written and still fail when it
        /// is set.
        /// </summary>
        [Authored]
        public int Patience
        {
            get => 0;
            set => throw new ArgumentException($"{value} is too much.");
        }
    }

    /// <summary>
    /// The number is the line where the slip must be told. Snake includes itself, and Hen and Egg
    /// include each other, which is told at the second of them. For the empty text any line will
    /// do.
    /// </summary>
    [Theory]
    [InlineData("Half.xml", "<Assets>\n<Menu name='Fish' />\n<Menu name='Soup'>\n</Assets>", "Half.xml(4)")]
    [InlineData("Open.xml", "<Menu>\n<Meal>", "Open.xml(2)")]
    [InlineData("Empty.xml", "", "Empty.xml(")]
    [InlineData("Snake.xml", "<Object>\n<Object template='Snake' /></Object>", "Snake.xml(2)")]
    [InlineData("Crowd.xml", "<Assets>\n<Object name='Hen' template='Egg' />\n<Object name='Egg' template='Hen' /></Assets>", "Crowd.xml(3)")]
    [InlineData("Twice.xml", "<Assets>\n<Menu name='Fish' />\n<Menu name='Fish' /></Assets>", "Twice.xml(3)")]
    [InlineData("Lost.xml", "<Assets>\n<Menu /></Assets>", "Lost.xml(2)")]
    [InlineData("Wrong.xml", "<Object>\n<Grumpy cushion='Good' /></Object>", "Wrong.xml(2)")]
    public void A_broken_file_is_told_with_its_place_and_ends_nothing(string file, string text, string place)
    {
        // Good.xml shows that a broken neighbour does not stop other loading. In the Wrong case it
        // is also the target: a Menu where Cushion wants a Template.
        using var host = TestHost.Start((file, text), ("Good.xml", "<Menu />"));
        host.Assets.CheckAll();
        var errors = host.TakeErrors();
        Assert.Contains(place, string.Join("\n", errors));
        Assert.NotNull(host.Assets.Load<Menu>("Good"));
    }

    [Fact]
    public void A_component_that_refuses_its_value_costs_only_that_value()
    {
        using var host = TestHost.Start(
            ("Scenes/Home.xml", "<Scene><Object name='Cat'>\n<Grumpy patience='3' /><Door /></Object><Object name='Dog'><Door /></Object></Scene>")
        );
        var load = host.Scenes.Load("Home");
        host.Step(0.1f);
        Assert.True(load.IsDone);
        Assert.Contains("Home.xml(2)", Assert.Single(host.TakeErrors()));
        // One Door follows the refusing component on the same object and the other is on the next
        // object, so neither of them may be lost.
        Assert.Equal(2, host.Scenes.FindAll<Door>().Count);
    }
}
