/*
 * Compiles content XML in two stages: reading an element checks it and yields nodes whose values
 * are functions, and these run later, with an owner object, to make the values. Scene and Object
 * build trees of object nodes, Asset builds an asset node, and both rely on Fields to match
 * attributes and children to authored fields. Fields hands each value to FromText or FromElement,
 * which work down through lists, maps and records. A null from these readers means that a slip is
 * already noted; the bool beside a function tells that it needs objects. An instance reads for one
 * file and keeps state between calls.
 */
using System.Collections;
using System.Collections.Concurrent;
using System.Xml;
using System.Xml.Linq;
using Clipcaster.Engine.Graphs;
using Clipcaster.Engine.Platform;
using Clipcaster.Engine.Scenes;

namespace Clipcaster.Engine.Assets;

/// <summary>
/// Reads the XML of scenes, templates and data assets. The element is the class, the attribute is the field, children
/// are children or list entries, a reference is a name. Every slip is noted with its place; reading goes on.
/// </summary>
sealed partial class ContentCompiler(string file, ICollection<ContentError> errors)
{
    /// <summary>
    /// Remembers for every compiler, on any thread, which list field takes an entry of this name.
    /// Only clear answers are stored, by ListFor.
    /// </summary>
    static readonly ConcurrentDictionary<(Type, string), AuthoredField> lists = new();
    /// <summary>
    /// Serves only the suggestion for a misspelt attribute. The switch in Merge decides what is
    /// accepted, so a new attribute has to be added in both places.
    /// </summary>
    static readonly string[] objectAttributes = ["name", "tag", "layer", "active", "position", "rotation", "scale", "template"];

    /// <summary>Objects this file makes itself. A second one of the same name is another object, not a change of the first.</summary>
    readonly HashSet<ObjectNode> own = [];

    /// <summary>The originals whose fields are being read, to notice one that is its own.</summary>
    XElement[] copied = [];

    /// <summary>The data asset that is being read; none for objects.</summary>
    AssetNode? asset;

    /// <summary>What is compiled makes values for other games too, so this is the one that asks now.</summary>
    static AssetStore Store => GameHost.Current.Assets;

    /// <summary>Reads where objects stand and which components they carry, but none of their fields, which is much quicker.</summary>
    public bool IsOutline { get; init; }

    public SceneAsset Scene(XElement element, string name) => new(name, [.. element.Elements().Select(Object)]);

    /// <summary>An Object element. With a template attribute it starts as a copy of that one, and what it names is overridden.</summary>
    public ObjectNode Object(XElement element)
    {
        var node = new ObjectNode();
        if (element.Attribute("template") is { } template)
        {
            // An outline tells nothing of a missing template and goes on with an empty node.
            // Otherwise the question whether the template is still being read has to come before
            // Load, so that one which includes itself, directly or through another, is noted as a
            // slip and not loaded once more.
            if (IsOutline)
                node = Store.OutlineOfTemplate(template.Value)?.Clone() ?? node;
            else if (Store.IsBeingRead(template.Value, typeof(Template)))
                Error(template, $"The template '{template.Value}' would contain itself.");
            else if (Store.Load<Template>(template.Value) is { } found)
            {
                // Merge writes into the node, so it must work on a copy: the loaded template
                // serves other objects too.
                node = found.Root.Clone();
                Store.Audit?.NoteIncluded(found);
            }
            else
                Error(template, Store.WhyMissing(template.Value, typeof(Template)));
        }
        else if (element.Name.LocalName != "Object")
            Error(element, $"Expected Object, not {element.Name.LocalName}.");
        // Runs after a slip as well, so that the slips further down in the element are found in
        // the same pass.
        Merge(node, element);
        return node;
    }

    public AssetNode Asset(XElement element, Type type, string name)
    {
        // The field has to be set before Fields runs, since CheckLater passes it to the audit with
        // each value that is read, and a copied original is read on behalf of this same asset.
        var node = asset = new AssetNode(type, name);
        node.Fields = Fields(element, type, IsAssetAttribute);
        // Runs when the asset has been made. The script of a graph is read into the made object,
        // so it cannot be read earlier, and the check is asked for last, when the graph is whole.
        node.Completed = made =>
        {
            if (Store.Audit != null)
                node.Checked = made;
            if (made is NodeGraph graph)
                ReadScript(graph, element);
            CheckLater(made, element);
        };
        return node;
    }

    public void Error(IXmlLineInfo place, string message) => errors.Add(new ContentError(file, place.LineNumber, message));

    /// <summary>
    /// Only what the element writes is changed, so everything else keeps the value from the
    /// template or the node's default.
    /// </summary>
    void Merge(ObjectNode node, XElement element)
    {
        foreach (var attribute in element.Attributes())
        {
            string text = attribute.Value;
            switch (attribute.Name.LocalName)
            {
                case "name":
                    node.Name = text;
                    break;
                case "tag":
                    node.Tag = text;
                    CheckLater(new ObjectMark(Tag: text), attribute);
                    break;
                case "layer":
                    node.Layer = text;
                    CheckLater(new ObjectMark(Layer: text), attribute);
                    break;
                case "active":
                    // The present value is the fallback: a text that cannot be parsed is noted and
                    // leaves what the template gave.
                    node.Active = Plain(attribute, node.Active);
                    break;
                case "position":
                    node.Position = Plain(attribute, node.Position);
                    break;
                case "rotation":
                    node.Rotation = Plain(attribute, node.Rotation);
                    break;
                case "scale":
                    node.Scale = Plain(attribute, node.Scale);
                    break;
                // Object has dealt with the template before. Labels are accepted only on an
                // element that is a file's root or stands directly in Assets; on an Object within
                // another they fall through to the default case and are noted as an unknown field.
                case "template":
                case "labels" when element.Parent is null or { Name.LocalName: "Assets" }:
                    break;
                default:
                    Error(attribute, $"Object has no field '{attribute.Name}'.{ContentError.Suggest(attribute.Name.LocalName, objectAttributes)}");
                    break;
            }
        }
        foreach (var child in element.Elements())
            MergeChild(node, child);
    }

    void MergeChild(ObjectNode node, XElement child)
    {
        string name = child.Name.LocalName;
        if (name == "Object")
        {
            // A named child without a template of its own changes the object of that name which
            // the copy brought along. If the template has no Lamp, two Object elements named Lamp
            // make two objects: the first is added to own, which the search receives so as to pass
            // it over.
            var existing = child.Attribute("template") == null && child.Attribute("name") is { } called ? node.Find(called.Value, own) : null;
            if (existing != null)
                Merge(existing, child);
            else
            {
                var made = Object(child);
                own.Add(made);
                node.Children.Add(made);
            }
            return;
        }
        var type = ContentTypes.Find(name, typeof(Component));
        if (type == null)
        {
            Error(child, $"There is no component '{name}'.{ContentError.Suggest(name, ContentTypes.Names)}");
            return;
        }
        // Only the very same class matches. A derived class is added as a further component and
        // does not override the one of its base class.
        var component = node.Components.Find(known => known.Type == type);
        // A second one of the same class in one element is a second component, not an override.
        if (component == null || child.ElementsBeforeSelf(child.Name).Any())
        {
            component = new ComponentNode(type);
            // Area comes first: the other components need it, and would create a default one.
            node.Components.Insert(type == typeof(Interface.Area) ? 0 : node.Components.Count, component);
        }
        // That the component is there is all an outline needs, so it is entered above and its
        // fields stay unread.
        if (IsOutline)
            return;
        // An override moves the place as well, so a component copied from a template then points
        // to the file and line that last changed it.
        component.Place = (file, ((IXmlLineInfo)child).LineNumber);
        foreach (var field in Fields(child, type, _ => false))
        {
            // A field written here replaces the copied one whole. A list is therefore not joined
            // to that of the template but takes its place.
            component.Fields.RemoveAll(old => old.Field == field.Field);
            component.Fields.Add(field);
        }
    }

    List<FieldNode> Fields(XElement element, Type type, Predicate<string> skip)
    {
        // The sources are read in rising rank: the original, then attributes, then children named
        // like a field, then loose entries. Keep lets a later one replace an earlier one for the
        // same field.
        var fields = AuthoredFields.Of(type);
        // Where the class has a field called template, the attribute is an ordinary value and not
        // the name of an original. Components never start as a copy in this way, as theirs come
        // with the template of the object.
        var original = fields.ContainsKey("template") || type.IsAssignableTo(typeof(Component)) ? null : element.Attribute("template");
        var result = original == null ? [] : FieldsOfOriginal(original, type);
        foreach (var attribute in element.Attributes())
        {
            string name = attribute.Name.LocalName;
            if (skip(name) || attribute == original)
                continue;
            if (fields.TryGetValue(name, out var field))
                Keep(attribute, field, FromText(attribute, attribute.Value, field.Type));
            else
                Error(attribute, $"{type.Name} has no field '{name}'.{ContentError.Suggest(name, fields.Keys)}");
        }
        // Entries written without their list around them are gathered per field first. Kept one by
        // one, each would replace the one before, and of three only the last would remain.
        var loose = new Dictionary<AuthoredField, List<XElement>>();
        foreach (var child in element.Elements())
        {
            string name = child.Name.LocalName;
            if (fields.TryGetValue(name, out var field))
                Keep(child, field, FromElement(child, field.Type));
            else if (IsScriptOf(type, child))
                continue;
            else if (ListFor(type, name) is { } list)
            {
                if (!loose.TryGetValue(list, out var entries))
                    loose[list] = entries = [];
                entries.Add(child);
            }
            else
                Error(child, $"{type.Name} has no field or entry '{name}'.{ContentError.Suggest(name, fields.Keys.Concat(ContentTypes.Names))}");
        }
        foreach (var (field, entries) in loose)
            Keep(entries[0], field, List(entries, field.Type));
        return result;

        void Keep(IXmlLineInfo place, AuthoredField field, (ValueSource Source, bool NeedsObjects)? value)
        {
            // The slip is noted already. Returning before the removal leaves the inherited value
            // in place.
            if (value is not { } found)
                return;
            result.RemoveAll(inherited => inherited.Field == field);
            // A problem that shows only when the value is applied to an object still carries the
            // place where it was written.
            result.Add(new FieldNode(field, found.Source, found.NeedsObjects, problem => Report(place, problem)));
        }
    }

    /// <summary>What the asset or record that <paramref name="original"/> names has written, for one that begins as its copy.</summary>
    List<FieldNode> FieldsOfOriginal(XAttribute original, Type type)
    {
        Store.Audit?.NoteCopied(ContentLibrary.ShortName(original.Value));
        // The original is read by a compiler of its own, so that slips carry the name of its file,
        // while the list of slips and the asset stay the same. Suppose A copies B and B copies A:
        // reading A adds B to copied, reading B adds A, and A's template then leads to B again,
        // which is found there and noted. The empty result ends the chain, and the rest of each
        // element is still read.
        if (Store.SourceOf(original.Value, type) is not var (element, itsFile))
            Error(original, Store.WhyMissing(original.Value, type));
        else if (copied.Contains(element))
            Error(original, $"'{original.Value}' would be a copy of itself.");
        else
            return new ContentCompiler(itsFile, errors) { copied = [.. copied, element], asset = asset }.Fields(element, type, IsAssetAttribute);
        return [];
    }

    /// <summary>
    /// These two say which asset it is and are no fields, so a copy does not take them over from
    /// its original.
    /// </summary>
    static bool IsAssetAttribute(string name) => name is "name" or "labels";

    /// <summary>The only list field that can take an entry of this class.</summary>
    static AuthoredField? ListFor(Type type, string entry)
    {
        if (lists.TryGetValue((type, entry), out var known))
            return known;
        // Two matches are enough to know that the choice is unclear. The result is then null, and
        // Fields notes the entry as unknown instead of guessing a list.
        var fitting = AuthoredFields
            .Of(type)
            .Values.Where(field => ItemType(field.Type) is { } item && ContentTypes.Find(entry, item) != null)
            .Take(2)
            .ToList();
        return fitting.Count == 1 ? lists[(type, entry)] = fitting[0] : null;
    }

    (ValueSource, bool)? FromText(IXmlLineInfo place, string text, Type type)
    {
        // The order matters: events and lists have their own notation and are sorted out first,
        // then come values that can be parsed, and whatever is left must be the name of something.
        if (type.IsAssignableTo(typeof(AuthoredEventBase)))
            return Calls(place, text, type);
        if (ItemType(type) is { } item)
        {
            // Lists of primitives may be parted by spaces too, so "1 2, 3" gives three numbers.
            // For other items only the comma parts, because a space can belong to the item.
            char[] separators = ValueText.IsPlain(item) && item != typeof(string) && item.IsPrimitive ? [',', ' '] : [','];
            var entries = text.Split(separators, StringSplitOptions.TrimEntries | StringSplitOptions.RemoveEmptyEntries)
                .Select(part => FromText(place, part, item))
                .ToList();
            // One bad entry drops the whole list, but all parts have been read by now, so each
            // slip among them is noted.
            return entries.Contains(null) ? null : Collect(entries.Select(entry => entry!.Value).ToList(), type, item);
        }
        if (ValueText.IsPlain(type))
        {
            // Parsed now even if the text is read again for each object later, so that a slip
            // shows while the file is read.
            if (!ValueText.TryParse(text, type, out var value, out string problem))
            {
                Error(place, problem);
                return null;
            }
            CheckLater(value!, place);
            // An object may remember things of its game, such as the walk point that it names, so each gets its own.
            return ValueText.ReaderOf(type) is { } read ? (_ => read(text), false) : (_ => value, false);
        }
        return Reference(place, text, type);
    }

    (ValueSource, bool)? Reference(IXmlLineInfo place, string name, Type type)
    {
        // An empty name is a value, not a slip: it sets the field to null and so can clear a
        // reference that a copy inherited.
        if (name == "")
            return (_ => null, false);
        if (type == typeof(SceneObject))
            return (owner => FindObject(owner, name, place), true);
        // Whether the component exists can be known only among standing objects, so nothing is
        // checked here. A field of an interface type is always taken to mean a component.
        if (type.IsAssignableTo(typeof(Component)) || type.IsInterface)
            return (owner => FindComponent(owner, name, type, place), true);
        name = Store.WithPrefix(name, type);
        if (Store.Has(name, type))
        {
            if (type == typeof(Template))
                Store.Audit?.NoteUsed(name);
            // That the asset exists is checked while reading, but it is loaded only when the value
            // is made. Store is asked anew at that moment, so the asset comes from the game that
            // is then current.
            return (_ => Store.Load(name, type), false);
        }
        Error(place, Store.WhyMissing(name, type));
        return null;
    }

    (ValueSource, bool)? FromElement(XElement element, Type type)
    {
        if (type.IsGenericType && type.GetGenericTypeDefinition() == typeof(Dictionary<,>))
            return Map(element, type);
        if (ItemType(type) != null && element.FirstAttribute is { } stray)
        {
            // An entry whose class is named like the list would replace the whole list.
            Error(stray, $"The list {element.Name.LocalName} takes no '{stray.Name.LocalName}'.");
            return null;
        }
        // An element with neither children nor text gives an empty list, which is how a copy can
        // empty one that it inherited.
        if (ItemType(type) != null)
            return element.HasElements ? List(element.Elements(), type) : FromText(element, element.Value.Trim(), type);
        if (!element.HasElements && !element.HasAttributes && element.Value.Trim() != "")
            return FromText(element, element.Value.Trim(), type);
        // <field><Class .../></field> picks the class; otherwise the field's own class is meant.
        if (!element.HasAttributes && element.Elements().Count() == 1 && EntryType(element.Elements().First(), type) is { } chosen)
            return Record(element.Elements().First(), chosen);
        return Record(element, type);
    }

    (ValueSource, bool)? List(IEnumerable<XElement> elements, Type type)
    {
        var item = ItemType(type)!;
        var entries = new List<(ValueSource, bool)>();
        // A bad entry is noted and left out while the rest of the list stays, unlike a list
        // written as text.
        foreach (var element in elements)
            if (Entry(element, item) is { } entry)
                entries.Add(entry);
        return Collect(entries, type, item);
    }

    /// <param name="isKeyed">It stands in a map, whose key it carries.</param>
    (ValueSource, bool)? Entry(XElement element, Type type, bool isKeyed = false)
    {
        // The value attribute is a short form for the whole entry. If the class has a field of
        // that name, the attribute belongs to the field, and the entry is read as a record.
        if (element.Attribute("value") is { } value && (ValueText.IsPlain(type) || !AuthoredFields.Of(type).ContainsKey("value")))
            return FromText(value, value.Value, type);
        if (!element.HasElements && !element.HasAttributes && element.Value.Trim() != "")
            return FromText(element, element.Value.Trim(), type);
        // An element not named after a fitting class is read as the declared item type, so its
        // name is free as long as that type can be created.
        return Record(element, EntryType(element, type) ?? type, isKeyed);
    }

    (ValueSource, bool)? Record(XElement element, Type type, bool isKeyed = false)
    {
        // Reached when the declared type cannot be created and the element did not name a class
        // that can.
        if (type.IsAbstract || type.IsInterface)
        {
            Error(element, $"There is no {type.Name} '{element.Name.LocalName}'.{ContentError.Suggest(element.Name.LocalName, ContentTypes.Names)}");
            return null;
        }
        // The key belongs to the map around the record and the name to the inline asset, so
        // neither is looked up as a field.
        var fields = Fields(element, type, name => (isKeyed && name == "key") || (name == "name" && type.IsAssignableTo(typeof(DataAsset))));
        string assetName = element.Attribute("name")?.Value ?? (type.IsAssignableTo(typeof(NodeGraph)) ? NameByPlace(element) : type.Name);
        // Each run makes a new object. The bool passes upwards: a single reference to an object
        // deep inside makes every record and list around it need objects too.
        return (
            owner =>
            {
                var made = Activator.CreateInstance(type, nonPublic: true)!;
                // The order counts: fields first, then name and script, then WhenLoaded, which
                // thus finds the asset filled, and the check last.
                foreach (var field in fields)
                    field.Apply(made, owner);
                if (made is DataAsset inline)
                {
                    inline.Name = assetName;
                    if (inline is NodeGraph graph)
                    {
                        graph.IsNamedByOrder = IsNamedByOrder(element);
                        ReadScript(graph, element);
                    }
                    inline.WhenLoaded();
                }
                CheckLater(made, element);
                return made;
            },
            fields.Exists(field => field.NeedsObjects)
        );
    }

    (ValueSource, bool)? Map(XElement element, Type type)
    {
        var (keyType, valueType) = (type.GenericTypeArguments[0], type.GenericTypeArguments[1]);
        var entries = new List<((ValueSource Source, bool Late) Key, (ValueSource Source, bool Late) Value)>();
        foreach (var child in element.Elements())
        {
            if (child.Attribute("key") is not { } key)
                Error(child, "An entry needs a key.");
            else if (FromText(key, key.Value, keyType) is { } readKey && Entry(child, valueType, isKeyed: true) is { } value)
                entries.Add((readKey, value));
        }
        return (
            owner =>
            {
                var map = (IDictionary)Activator.CreateInstance(type)!;
                // Set by key and not added, so of two entries with an equal key the later one
                // stays.
                foreach (var (key, value) in entries)
                    map[key.Source(owner)!] = value.Source(owner);
                return map;
            },
            entries.Exists(entry => entry.Key.Late || entry.Value.Late)
        );
    }

    static Type? EntryType(XElement element, Type type) => ContentTypes.Find(element.Name.LocalName, type);

    /// <summary>
    /// Just these kinds count as lists. For any other type the result is null, which sends it on to
    /// be read as a plain value, a reference, a map or a record.
    /// </summary>
    static Type? ItemType(Type type) =>
        type.IsArray ? type.GetElementType()
        : type.IsGenericType
        && type.GetGenericTypeDefinition() is var open
        && (open == typeof(List<>) || open == typeof(HashSet<>) || open == typeof(IReadOnlyList<>))
            ? type.GenericTypeArguments[0]
        : null;

    static (ValueSource, bool) Collect(List<(ValueSource Source, bool Late)> entries, Type type, Type item) =>
        (
            owner =>
            {
                // A HashSet does not implement the non-generic IList, so its Add is called by
                // reflection. Equal entries fall together.
                if (type.IsGenericType && type.GetGenericTypeDefinition() == typeof(HashSet<>))
                {
                    var set = Activator.CreateInstance(type)!;
                    var add = type.GetMethod("Add")!;
                    foreach (var entry in entries)
                        add.Invoke(set, [entry.Source(owner)]);
                    return set;
                }
                // A field of type IReadOnlyList is given a List. An array has a fixed length and
                // would throw on Add, so it is created at full size and filled by index.
                var list = (IList)(type.IsArray ? Array.CreateInstance(item, entries.Count) : Activator.CreateInstance(typeof(List<>).MakeGenericType(item))!);
                for (int i = 0; i < entries.Count; i++)
                    if (type.IsArray)
                        list[i] = entries[i].Source(owner);
                    else
                        list.Add(entries[i].Source(owner));
                return list;
            },
            entries.Exists(entry => entry.Late)
        );

    T Plain<T>(XAttribute attribute, T fallback)
    {
        if (ValueText.TryParse(attribute.Value, typeof(T), out var value, out string problem))
            return (T)value!;
        Error(attribute, problem);
        return fallback;
    }
}
