using Clipcaster.Game.Logic;
using Clipcaster.Game.World;

namespace Clipcaster.Game.Core;

/// <summary>The names that are no assets, as the content check looks them up. Each list is read when first asked for.</summary>
public sealed class KnownNames
{
    public static KnownNames Current => GameHost.Current.Get<KnownNames>();

    public ICollection<string> Texts => English.Keys;

    /// <summary>What each text says in English.</summary>
    public Dictionary<string, string> English => field ??= LocaleTable.Read(LocaleManager.default_locale).DistinctBy(entry => entry.Key).ToDictionary();

    /// <summary>The texts of all missions' steps.</summary>
    public HashSet<string> StepTexts =>
        field ??= [.. GameHost.Current.Assets.LoadAll<MissionLogic>().SelectMany(mission => mission.Steps).Select(step => step.text.key)];
    public HashSet<string> Items => field ??= [.. Tables.ItemData.GetIdsList()];
    public HashSet<string> Variables => field ??= [.. VariableSources.Names()];
    public HashSet<string> Sounds =>
        field ??= [.. GameHost.Current.Assets.LoadAll<AudiosListScriptable>().SelectMany(list => list.audios).Select(entry => entry.name)];

    /// <summary>The sounds that need nobody who makes them.</summary>
    public HashSet<string> SoundEffects =>
        field ??= [.. GameHost.Current.Assets.Load<AudiosListScriptable>("SoundEffects")!.audios.Select(entry => entry.name)];

    /// <summary>The names of all objects in scenes and templates.</summary>
    public HashSet<string> Objects =>
        field ??= [
            .. GameHost.Current.Assets.LoadAll<SceneAsset>().SelectMany(scene => scene.ObjectNames),
            .. GameHost.Current.Assets.LoadAll<Template>().SelectMany(template => template.ObjectNames),
        ];

    /// <summary>The tables as a new game finds them.</summary>
    public DAO Tables => field ??= DAOLoader.LoadDBFromString(DAOLoader.GetDynamicData());

    /// <summary>What to tell an author whose name is not among the known ones; null for a known or an empty one.</summary>
    /// <param name="kind">What it should name, such as "item".</param>
    public static string? Missing(string kind, string? name, IEnumerable<string> known) =>
        string.IsNullOrEmpty(name) || known.Contains(name) ? null : $"There is no {kind} '{name}'.{ContentError.Suggest(name, known)}";
}
