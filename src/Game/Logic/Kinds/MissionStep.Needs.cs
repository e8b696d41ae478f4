using System.Text.RegularExpressions;
using Clipcaster.Engine.Graphs;
using Clipcaster.Game.Missions;
using Clipcaster.Game.Npcs;
using Clipcaster.Game.World;

namespace Clipcaster.Game.Logic;

/// <summary>
/// What a step takes has to stand in its attributes, since HUD and arrow know nothing else: a step that only its text or its
/// nodes limit would send the player across town in vain.
/// </summary>
public sealed partial class MissionStep
{
    /// <summary>What tells that the drone was at work.</summary>
    static readonly string[] shots = ["PostPublished", "ProjectSavedVideo", "StreamEnded"];

    /// <summary>What its text or the mission's nodes ask of the player and its attributes do not say.</summary>
    internal string? FindUntoldNeed(MissionLogic mission)
    {
        var tables = KnownNames.Current.Tables;
        var onMap = tables.WorldMapSpot.GetByID(spot);
        var place = tables.Scene.GetByID(onMap?.scene ?? SceneType.None);
        return npc == ClipcasterID.None && needsLight != true && hours == null && $"{onMap?.hours}{place?.hours}" == "" && NamesHours
                ? $"The text of the step '{id}' names hours. Write whose or what they are: an npc, a spot that closes, its own hours, or needsLight=\"true\"."
            : needsLight == null && EndsWithShot(mission, orSkipped: place is { is_outdoors: true })
                ? $"The drone is at work in the step '{id}'. Write needsLight=\"true\", or \"false\" if neither the night nor a broken drone is in the way."
            : hours == null && EndsOnlyWhere<TimeFrameCondition>(mission) ? $"The step '{id}' ends only at some hours. Write them as its hours."
            : weather == 0 && EndsOnlyWhere<WeatherCondition>(mission) ? $"The step '{id}' ends only in one weather. Write it as its weather."
            : !onAnotherDay && EndsOnlyWhere<FirstTimeDayCondition>(mission) && StepBefore(mission)?.EndsOnlyWhere<FirstTimeDayCondition>(mission) == true
                ? $"The step '{id}' does not end on the day of the one before it. Write onAnotherDay=\"true\"."
            : FindWrongHours(onMap?.OpenHours ?? place?.OpenHours);
    }

    string English => KnownNames.Current.English.GetValueOrDefault(text.key, "");

    bool NamesHours => Hour().IsMatch(English);

    /// <summary>Tells of a text that is wrong about the step's own hours, or those of its door. A person may come later and leave earlier.</summary>
    string? FindWrongHours(ShownHours? open) =>
        (hours ?? open) is { } right && ShownHours.ToldIn(English) is [var told, ..] && (npc == ClipcasterID.None ? told != right : !right.Include(told))
            ? $"The text '{text.key}' of the step '{id}' says {told}, but its hours are {right}."
            : null;

    /// <param name="orSkipped">Also if it is not the last of the steps that the shot ends at once. Indoors such a one may be about a haircut first.</param>
    bool EndsWithShot(MissionLogic mission, bool orSkipped) =>
        mission
            .GetNodes<AtStepCondition>()
            .Exists(node =>
                (orSkipped ? node.step.Contains(id) : node.step[^1] == id) && node.Entry is EntryEventNode entry && shots.Contains(entry.eventTriggered.Name)
            );

    MissionStep? StepBefore(MissionLogic mission) => mission.Steps.TakeWhile(step => step != this).LastOrDefault();

    /// <summary>Whether the mission's events end it, and none does unless such a condition holds.</summary>
    bool EndsOnlyWhere<TCondition>(MissionLogic mission)
        where TCondition : ConditionNode
    {
        return CanEnd(whereItHolds: true) && !CanEnd(whereItHolds: false);

        bool CanEnd(bool whereItHolds)
        {
            var reached = new HashSet<Node>();
            return mission.GetNodes<EntryEventNode>().Exists(Reach);

            bool Reach(Node node) => reached.Add(node) && (node is NextStepAction || WaysFrom(node).SelectMany(way => way.Targets).Any(Reach));

            IEnumerable<FlowPort> WaysFrom(Node node) =>
                node is AtStepCondition at && at.step.Contains(id) ? node.MainPorts
                : node is AtStepCondition || (node is TCondition && !whereItHolds) ? node.Flows.Select(flow => flow.Port).Except(node.MainPorts)
                : node.Flows.Select(flow => flow.Port);
        }
    }

    /// <summary>Such as "(8am–8pm)" or "from 9pm".</summary>
    [GeneratedRegex(@"\b(\d+(am|pm)|noon)\b")]
    private static partial Regex Hour();
}
