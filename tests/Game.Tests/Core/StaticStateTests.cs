using System.Collections;
using System.Reflection;
using System.Runtime.CompilerServices;

namespace Clipcaster.Game.Tests.Core;

public class StaticStateTests
{
    /// <summary>Several games run side by side, so whatever changes must hang on the running game, not on a class.</summary>
    [Fact]
    public void The_game_keeps_nothing_changeable_in_statics()
    {
        const BindingFlags Statics = BindingFlags.Static | BindingFlags.Public | BindingFlags.NonPublic | BindingFlags.DeclaredOnly;
        var changeable =
            from type in typeof(ClipcasterGame).Assembly.GetTypes()
            where type.Namespace?.StartsWith("Clipcaster") == true && !type.IsDefined(typeof(CompilerGeneratedAttribute))
            from field in type.GetFields(Statics)
            where !field.IsLiteral && !field.Name.StartsWith("<>") && (!field.IsInitOnly || IsChangeable(field.FieldType))
            select $"{type.FullName}.{field.Name}";
        Assert.Empty(changeable);
    }

    static bool IsChangeable(Type type)
    {
        if (type.IsArray || type.IsInterface || type.IsPrimitive || type.IsEnum || type == typeof(string))
            return false;
        // Nobody renames the names that code asks for.
        if (type == typeof(ItemID) || type == typeof(GlobalVars) || type == typeof(LocaleKey))
            return false;
        if (type.Assembly == typeof(ClipcasterGame).Assembly)
            return type.GetFields(BindingFlags.Instance | BindingFlags.Public | BindingFlags.NonPublic)
                .Any(field => !field.IsInitOnly || IsChangeable(field.FieldType));
        return type.IsAssignableTo(typeof(IEnumerable))
            && type.Namespace is "System.Collections.Generic" or "System.Collections.Concurrent" or "System.Collections";
    }
}
