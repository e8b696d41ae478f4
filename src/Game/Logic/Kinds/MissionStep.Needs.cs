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
            : FindWrongHours(onMap?.OpenHours ?? place?.OpenHours);
    }

    bool NamesHours => ToldHours.Count > 0;

    List<ShownHours> ToldHours => ShownHours.ToldIn(KnownNames.Current.English.GetValueOrDefault(text.key, ""));

    /// <summary>Tells of a text that is wrong about the step's own hours, or those of its door. A person may come later and leave earlier.</summary>
    string? FindWrongHours(ShownHours? open) =>
        (hours ?? open) is { } right && ToldHours is [var told, ..] && (npc == ClipcasterID.None ? told != right : !right.Include(told))
            ? $"The text '{text.key}' of the step '{id}' says {told}, but its hours are {right}."
            : null;

    /// <param name="orSkipped">Also if it is not the last of the steps that the shot ends at once. Indoors such a one may be about a haircut first.</param>
    bool EndsWithShot(MissionLogic mission, bool orSkipped) =>
        mission
            .GetNodes<AtStepCondition>()
            .Exists(node =>
                (orSkipped ? node.step.Contains(id) : node.step[^1] == id) && node.Entry is EntryEventNode entry && shots.Contains(entry.eventTriggered.Name)
            );
}
