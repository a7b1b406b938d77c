/*
 * Compares parsed definition files with the table of keys that the game reads and adds each
 * mistake to the error list with its line. Check first gathers the record numbers of all files,
 * then walks every record. CheckObject and CheckList call each other down the nested lists, and
 * WhatIsMissing decides whether a single value refers to something that exists.
 */
using System.Globalization;
using System.Text.Json;
using Ostrel.Game.Definitions;

namespace Ostrel.Packer;

/// <summary>
/// Names what the game could not use in the definitions: unknown keys, missing ones, and names of records, texts or
/// pictures that do not exist.
/// </summary>
public sealed class DefinitionChecker(RecordKeys keys, TextTable texts, Func<string, bool> hasFile, Func<string, bool> hasIcon, ErrorList errors)
{
    private const string Kind = "definition";
    private const string Trades = "marketplace_trade";

    /// <summary>
    /// The record numbers of each file by its short name. A record without a readable number adds
    /// 0, which does no harm because WhatIsMissing accepts 0 before it looks here.
    /// </summary>
    private readonly Dictionary<string, HashSet<int>> _ids = new(StringComparer.Ordinal);

    public void Check(IReadOnlyList<(SourceFile File, DataNode Json)> files)
    {
        // Needs a pass of its own: a record may refer to a file that comes later in the list.
        foreach (var (file, json) in files) _ids[file.ShortName] = [.. Records(file, json).Select(r => Number(r["def_id"]))];
        foreach (var (file, json) in files)
        {
            // The empty list name stands for the record itself, the top of the file's keys.
            if (keys.Of(file.ShortName, "") is null)
            {
                errors.Add(file.Name, 1, Kind, "the game reads no such file");
                continue;
            }
            if (json.Kind != JsonTokenType.StartObject) errors.Add(file.Name, 1, Kind, "the records stand in an object, \"items\": {\"item\": [...]}");
            var seen = new HashSet<int>();
            foreach (DataNode record in Records(file, json))
            {
                // Number gives 0 for unreadable text as well as for a written 0, so neither can be
                // a record's number. Trades may repeat theirs.
                if (record["def_id"] is { } id && Number(id) == 0) errors.Add(file.Name, id.Line, Kind, $"\"{id.Text}\" is no number of a record");
                else if (file.ShortName != Trades && !seen.Add(Number(record["def_id"]))) errors.Add(file.Name, record.Line, Kind, $"the record {record["def_id"]?.Text} is there twice");
                CheckObject(file, record, record, "");
            }
        }
    }

    /// <summary>
    /// Trades stand under "trades" and "trade", all others under "items" and "item". A missing
    /// level gives an empty list.
    /// </summary>
    public static IReadOnlyList<DataNode> Records(SourceFile file, DataNode json) =>
        (file.ShortName == Trades ? json["trades"]?["trade"] : json["items"]?["item"])?.Items ?? [];

    /// <summary>
    /// The record stays the same down the nesting and names the place in messages; node is the
    /// object being checked, and list is its path, empty for the record itself.
    /// </summary>
    private void CheckObject(SourceFile file, DataNode record, DataNode node, string list)
    {
        // Not null, because Check and CheckList ask for the same keys before they call this.
        IReadOnlyDictionary<string, RecordKeys.Key> known = keys.Of(file.ShortName, list)!;
        void Fault(int line, string what) => errors.Add(file.Name, line, Kind, $"record {record["def_id"]?.Text}: {what}");
        foreach (RecordKeys.Key key in known.Values.Where(k => k.IsNeeded && node[k.Name] is null)) Fault(node.Line, $"the key \"{key.Name}\" is missing");
        foreach (var (name, value) in node.Members)
        {
            // The server keeps records with this mark from all but testers.
            if (name == "tester" && node == record) continue;
            // The order counts: an unknown key has no rule to apply, and an object holds lists
            // instead of a value. The path grows with the depth: "visuals" in a record, then
            // "visuals.visual.particle" for an object inside one of its items.
            if (!known.TryGetValue(name, out RecordKeys.Key? key)) Fault(value.Line, $"the game reads no key \"{name}\" here");
            else if (value.Kind == JsonTokenType.StartObject) CheckList(file, record, value, list.Length == 0 ? name : $"{list}.{name}", Fault);
            else if (value.Text.Length == 0 && key is { IsNeeded: true, Names: "text" }) Fault(value.Line, $"{name}: it needs a text");
            else if (value.Text.Length > 0 && key.AppliesTo(node) && WhatIsMissing(key, value.Text, node) is { } missing) Fault(value.Line, $"{name}: {missing}");
        }
    }

    private void CheckList(SourceFile file, DataNode record, DataNode holder, string path, Action<int, string> fault)
    {
        // The holder only groups lists, so each member must be an array whose path the key table
        // knows.
        foreach (var (name, list) in holder.Members)
        {
            if (keys.Of(file.ShortName, $"{path}.{name}") is null || list.Kind != JsonTokenType.StartArray) fault(list.Line, $"the game reads no list \"{path}.{name}\"");
            else foreach (DataNode item in list.Items) CheckObject(file, record, item, $"{path}.{name}");
        }
    }

    private string? WhatIsMissing(RecordKeys.Key key, string value, DataNode node)
    {
        // Names says what a value must refer to: nothing when empty, a text, an icon, paths with a
        // star, a file named by another key, or else records of the file it names.
        if (key.Names.Length == 0) return null;
        // After "text:" stands one value that is allowed without being in the text table.
        if (key.Names.Split(':')[0] == "text") return texts.Contains(value) || key.Names == $"text:{value}" ? null : $"there is no text \"{value}\"";
        if (key.Names == "icon") return hasIcon(value) ? null : $"there is no icon \"{value}\"";
        if (key.Names.Contains('*', StringComparison.Ordinal))
        {
            // Each name is put into each pattern, and all the paths must exist: the value "a,b"
            // with two patterns gives four. Only the first absent one is reported.
            IEnumerable<string> paths = from name in value.Split(',') from path in key.Names.Split('|') select path.Replace("*", name, StringComparison.Ordinal);
            return paths.FirstOrDefault(path => !hasFile(path)) is { } absent ? $"there is no {absent}" : null;
        }
        string file = key.Names;
        if (file.StartsWith("by:", StringComparison.Ordinal))
        {
            // The kind of thing stands in a neighbouring key of the same object: "by:type" would
            // read "type" there.
            string type = node[file[3..]]?.Text ?? "";
            if (ObjectType.From(type) is not { } kind) return $"\"{type}\" is no kind of thing";
            if (InitialQueue.GetFilename(kind) is not { } name) return null; // such as experience, which has no records
            file = name;
        }
        // A number of 0 means none and passes. In "12,0,x", x is missing since it is no number,
        // and 12 is missing unless the file has that record.
        string[] missing = [.. value.Split(',').Where(id => !int.TryParse(id, CultureInfo.InvariantCulture, out int number) || (number != 0 && _ids.GetValueOrDefault(file)?.Contains(number) != true))];
        return missing.Length == 0 ? null : $"there is no {file} {string.Join(", ", missing)}";
    }

    /// <summary>0 for what is none.</summary>
    public static int Number(DataNode? node) => int.TryParse(node?.Text, CultureInfo.InvariantCulture, out int number) ? number : 0;
}
