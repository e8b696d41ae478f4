using Clipcaster.Game.Characters;

namespace Clipcaster.Game.Channels;

public sealed class RandomNameGeneratorDAO(DAO db) : DAOTable<RandomNameGenerator, int>(db, isReadOnly: true)
{
    string[]? maleRandomNames;
    string[]? femaleRandomNames;

    /// <summary>A random part of a name of this kind.</summary>
    public string GetRandomName(GeneratedNameType type, int position) =>
        GameHost.Current.Random.Pick(All(part => part.type == type && part.position == position)).name;

    /// <summary>A name for the player's channel, of two parts in either order.</summary>
    public string DrawChannelName()
    {
        string first = GetRandomName(GeneratedNameType.ChannelName, 1),
            second = GetRandomName(GeneratedNameType.ChannelName, 2);
        return GameHost.Current.Random.Range(0, 2) == 0 ? first + second : second + first;
    }

    /// <summary>The sex that goes with a name, or with the first word of a channel's name.</summary>
    public ESex GetRandomNameSex(string name) =>
        First(part => IsFirstName(part) && (name == part.name || name.StartsWith(part.name + " ", StringComparison.Ordinal)))?.type
        == GeneratedNameType.CharacterNameFemale
            ? ESex.Female
            : ESex.Male;

    /// <summary>The first name that belongs to a number: always the same, a woman's for an odd one.</summary>
    public string GetRandomNameIndex(int position, int index) => NamesFor(position, index)[Find(position, index)];

    /// <summary>The place of that name among its like. Whoever shares it is taken for one person, and so needs one face.</summary>
    public int Find(int position, int index) => index % NamesFor(position, index).Length;

    string[] NamesFor(int position, int index) =>
        index % 2 == 0
            ? maleRandomNames ??= Names(GeneratedNameType.CharacterNameMale, position)
            : femaleRandomNames ??= Names(GeneratedNameType.CharacterNameFemale, position);

    // Sorted by the second letter on, so that neighbours do not begin alike.
    string[] Names(GeneratedNameType type, int position) =>
        [.. All(part => part.type == type && part.position == position).Select(part => part.name).OrderBy(name => name[1..])];

    static bool IsFirstName(RandomNameGenerator part) => part.type is GeneratedNameType.CharacterNameMale or GeneratedNameType.CharacterNameFemale;
}
