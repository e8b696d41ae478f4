using System.Text.RegularExpressions;
using Clipcaster.Game.Items;
using Clipcaster.Game.Logic;
using Clipcaster.Game.Missions;
using Clipcaster.Game.Npcs;
using Clipcaster.Game.World;
using static Clipcaster.Game.World.SceneType;

namespace Clipcaster.Game.Tests.Missions;

/// <summary>What the HUD tells of people holds at every hour, whatever the day brings.</summary>
public partial class MissionPlacesTests
{
    /// <summary>Those at which most people go elsewhere. The hours that the HUD names come in addition.</summary>
    static readonly int[] turns = [8, 9, 10, 12, 15, 19, 20, 21, 23];

    static readonly string[] refusals = ["not around", "Too dark", "Closed until tomorrow", "Drones may not film"];

    [Theory]
    [InlineData("a weekday", 1, Weather.SunnyInPhiladelphia)]
    [InlineData("a Sunday", 6, Weather.SunnyInPhiladelphia)]
    [InlineData("a festival day", 33, Weather.SunnyInPhiladelphia)]
    [InlineData("a rainy day", 8, Weather.Rain)]
    [InlineData("a stormy day", 36, Weather.ElectricStorm)]
    [InlineData("a foggy day", 64, Weather.Fog)]
    [InlineData("a winter day", 92, Weather.Snow)]
    public void Whom_a_step_names_the_player_meets_where_and_when_the_HUD_says(string kind, int day, Weather weather)
    {
        using var game = TestGame.StartAt(Home_Basic, 8, day, weather);
        // Or it breaks on the way, and there is nobody to photograph any more.
        foreach (string module in new[] { "waterproof", "antifreeze" })
            DataManager.get.drone.AddFeature(Inventory.LoadItemPrefab($"item_dronefeature_{module}")!);
        var wrong = new List<string>();
        var spokenTo = new HashSet<(ClipcasterID, string?)>();
        var meetings = game
            .Assets.LoadAll<MissionLogic>()
            .SelectMany(mission => mission.Steps)
            .Where(step => step.npc != ClipcasterID.None)
            .Select(step =>
                $"spot='{step.Spot}' npc='{step.npc}'{(step.thing == null ? "" : $" thing='{step.thing}'")}{(step.needsLight == true ? " needsLight='true'" : "")}"
            )
            .Distinct();
        // Only one at a time sends to each person, who keeps to where it says that they are.
        foreach (var round in meetings.GroupBy(step => step.Split('\'')[3]).SelectMany(steps => steps.Index()).GroupBy(step => step.Index, step => step.Item))
        {
            var missions = round
                .Select(step =>
                    game.OpenMission(
                        step.Replace('\'', ' '),
                        "missionType='Friendship'",
                        $"<MissionStep text='_app_map' {step}><talk><Line text='_app_map' /></talk></MissionStep>"
                    )
                )
                .ToList();
            var promised = new Dictionary<MissionLogic, (int Hour, SceneType Place)>();
            for (int hour = 8; hour < 28; hour++)
                if (turns.Contains(hour) || promised.Values.Any(promise => promise.Hour == hour))
                    Ask(missions, promised, hour);
            missions.ForEach(mission => mission.Complete());
        }
        Assert.True(wrong.Count == 0, $"On {kind}:\n{string.Join('\n', wrong)}");

        void Ask(List<MissionLogic> missions, Dictionary<MissionLogic, (int Hour, SceneType Place)> promised, int hour)
        {
            game.Visit(Home_Basic, hour, day, weather);
            var sent = missions.ConvertAll(mission =>
                (Mission: mission, Told: MissionPlaces.WhyNotNow(mission) ?? "", Place: MissionPlaces.SceneOf(MissionPlaces.SpotOf(mission)))
            );
            foreach (var (mission, told, place) in sent.OrderBy(row => row.Place))
            {
                bool isDue = promised.Remove(mission, out var promise) && promise.Hour <= hour;
                var named = Hour().Match(told);
                if (named.Success)
                    promised[mission] = (HourOf(named), place);
                bool isSent = !named.Success && !refusals.Any(told.Contains);
                if (isDue && (!isSent || place != promise.Place))
                    wrong.Add($"{mission.Name}: was to be in {promise.Place} at {promise.Hour}, and then '{told}' in {place}");
                if (!isSent)
                    continue;
                if (SceneManager.get.currentScene != place)
                    game.Visit(place, hour, day, weather);
                var person = TestGame.Person(mission.CurrentPerson);
                if (told.Contains("on the way", StringComparison.OrdinalIgnoreCase))
                    game.PlayUntil(() => person.IsInscene(place), atMost: 60, what: $"{person.ClipcasterId} arriving in {place}");
                if (!person.IsInscene(place))
                    wrong.Add($"{mission.Name}: is not in {place} at {hour}, though the HUD says '{told}'");
                else if (spokenTo.Add((person.ClipcasterId, person.Walk.Destination?.ToString())))
                    game.StandBefore(person.Object);
            }
        }
    }

    /// <summary>From 8 to 27, since the player's day goes on after midnight.</summary>
    static int HourOf(Match named) => (int.Parse(named.Groups[1].Value) % 12 + (named.Groups[2].Value == "pm" ? 12 : 0) + 16) % 24 + 8;

    [GeneratedRegex(@"(\d+):00(am|pm)")]
    private static partial Regex Hour();
}
