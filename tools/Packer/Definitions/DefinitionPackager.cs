/*
 * Checks the rule tables, completes them and zips them, with the cache in front of the whole step.
 * CheckAndZip parses the files into nodes with lines, runs the checkers, and only on an empty
 * error list lets Finish fill in values from pictures, guides and events. The finished bytes are
 * then loaded as the game loads them, and CheckWorld leads any fault found there back to a source
 * line. Mistakes go to the shared error list, so a step that relies on earlier checks must come
 * after the point where that list is tested.
 */
using System.Globalization;
using System.Text.Json;
using System.Text.Json.Nodes;
using Devari2D;
using Ostrel.Game.Definitions;

namespace Ostrel.Packer;

/// <summary>Checks and packs the tables of the game's rules. Fills in what is written elsewhere: in the pictures of buildings, and in other records.</summary>
public sealed class DefinitionPackager(SourceIndex sources, BuildCache cache, PackedFiles files, PictureStock pictures, TextTable texts, ErrorList errors)
{
    private const string Folder = "definitions/";
    private const string Kind = "definition";

    private static readonly string KeyTable = Path.Combine(AppContext.BaseDirectory, "Data", "records.tsv");

    private readonly RecordKeys _keys = new(KeyTable);

    /// <summary>
    /// The step yields an array with the zip as its one entry. A check that consults something new
    /// needs it in Inputs too, or a change there would not show in what the cache is asked for. The
    /// last argument tells whether the error list is empty, mistakes of earlier steps included.
    /// </summary>
    public void Pack() => files.Add("definitions_json.zip", cache.GetOrMake("definitions", Inputs(), CheckAndZip, () => errors.All.Count == 0)[0]);

    /// <summary>The icons that records name. Whatever is wrong with a file is reported when it is packed.</summary>
    public static IEnumerable<string> IconsOf(SourceIndex sources)
    {
        var keys = new RecordKeys(KeyTable);
        // Looks only at keys of the record itself, not of its nested lists. A file that does not
        // parse gives null, which fails the pattern and so adds no icons; its error goes into a
        // list that is thrown away.
        return from file in sources.In(Folder)
               from key in keys.Of(file.ShortName, "")?.Values ?? []
               where key.Names == "icon"
               from record in Parse(file, new ErrorList()) is var (_, json) ? DefinitionChecker.Records(file, json) : []
               where record[key.Name] is not null
               select record[key.Name]!.Text;
    }

    /// <summary>Everything that the records are checked against, the game's own classes among them.</summary>
    private IEnumerable<string> Inputs() => new[] { Folder, "texts/", "ui/icon/", "art/atlas/", "scenes/" }.SelectMany(sources.In)
        .Select(f => $"{f.Name} {f.Hash}")
        .Concat(files.Paths).Append(ContentHash.Of(File.ReadAllBytes(KeyTable)))
        .Concat(new[] { typeof(DefinitionsDatabase), typeof(G3DImporter) }.Select(c => c.Module.ModuleVersionId.ToString()));

    private byte[][] CheckAndZip()
    {
        // Parse gives null for a file it has already reported, and OfType drops it, so the other
        // files are still checked.
        List<(SourceFile File, DataNode Json)> parsed = [.. sources.In(Folder).Where(f => f.Name.EndsWith(".json", StringComparison.Ordinal)).Select(f => Parse(f, errors)).OfType<(SourceFile, DataNode)>()];
        new DefinitionChecker(_keys, texts, HasFile, HasIcon, errors).Check(parsed);
        var scenes = new SceneChecker(sources, errors);
        scenes.CheckScenes();
        foreach (var (file, json) in parsed.Where(f => f.File.ShortName == "ship")) scenes.CheckShips(file, json);
        // A mistake in one file would show up again as ten others.
        if (errors.All.Count > 0) return [[]];
        // Taken from the source nodes, so Finish can use the events for every table, whatever the
        // order of the files.
        List<DataNode> events = [.. parsed.Where(f => f.File.ShortName == "event").SelectMany(f => DefinitionChecker.Records(f.File, f.Json))];
        (string Name, byte[] Bytes)[] finished = [.. parsed.Select(f => (f.File.Name[Folder.Length..], Finish(f.File, events)))];
        // Finish can report mistakes of its own, in plots and pictures; the records are not tried
        // out then.
        if (errors.All.Count == 0) CheckWorld(parsed, DefinitionsDatabase.Load(finished.Select(f => KeyValuePair.Create(f.Name, (ReadOnlyMemory<byte>)f.Bytes))));
        return [ZipFiles.Write(finished)];
    }

    /// <summary>Tries the records out as the game would read them.</summary>
    private void CheckWorld(List<(SourceFile File, DataNode Json)> parsed, DefinitionsDatabase world)
    {
        // Leads from a file's short name and a record's number back to its line, which the loaded
        // definitions do not carry.
        var places = new Dictionary<(string File, string Id), (string File, int Line)>();
        foreach (var (file, json) in parsed)
        {
            foreach (DataNode record in DefinitionChecker.Records(file, json)) places[(file.ShortName, record["def_id"]!.Text)] = (file.Name, record.Line);
        }
        foreach (var ((name, id), (file, line)) in places)
        {
            ObjectType kind = InitialQueue.GetObjectTypeForFilename(name);
            // The number parses, since the checker reports any def_id that does not and
            // CheckAndZip stops on that. Files without a kind of their own are passed over.
            if (kind != ObjectType.NullType && world.GetDefinition(kind, int.Parse(id, CultureInfo.InvariantCulture), false) is null) errors.Add(file, line, Kind, $"the game cannot read record {id}");
        }
        void Fault(Definition record, string what)
        {
            // Builds the key back from the loaded record, so the number must be written here just
            // as it stands in the file.
            var (file, line) = places[(InitialQueue.GetFilename(record.ObjectType)!, record.DefId.ToString(CultureInfo.InvariantCulture))];
            errors.Add(file, line, Kind, $"record {record.DefId}: {what}");
        }
        HuntMapChecker.Check(world, Fault);
        HuntMapChecker.CheckPictures(world, HasFile, Fault);
        // Content without buildings is left out of this check.
        if (world.GetData(ObjectType.Building) is not null) new WorldChecker(world, Fault).Check();
    }

    /// <summary>
    /// Null when the bytes are no proper JSON; the error is then in the given list, with its line
    /// counted from one.
    /// </summary>
    private static (SourceFile File, DataNode Json)? Parse(SourceFile file, ErrorList errors)
    {
        try
        {
            return (file, DataNode.Parse(File.ReadAllBytes(file.Path)));
        }
        catch (JsonException error)
        {
            errors.Add(file.Name, (int)(error.LineNumber ?? 0) + 1, Kind, error.Message);
            return null;
        }
    }

    /// <summary>An entry of an atlas is no packed file of its own, so its source stands for it.</summary>
    private bool HasFile(string path) => files.Contains(path) || sources.Find(path) is not null;

    /// <summary>
    /// A picture that exists but is not trimmed does not count as an icon.
    /// </summary>
    private bool HasIcon(string name) => pictures.Find(name) is { Trimmed: true };

    /// <summary>
    /// Parses the file a second time, since a DataNode cannot be changed or written. Trades have no
    /// "items", so their record list is empty and nothing is filled in.
    /// </summary>
    private byte[] Finish(SourceFile file, List<DataNode> events)
    {
        JsonNode json = JsonNode.Parse(File.ReadAllBytes(file.Path))!;
        IEnumerable<JsonNode> records = json["items"]?["item"]?.AsArray().OfType<JsonNode>() ?? [];
        if (file.ShortName == "building") PlacePictures(records, file);
        if (file.ShortName == "buildarea") ExpandPlots(records, file);
        if (file.ShortName == "personal_guide") CompleteTasks(records);
        if (file.ShortName == "event") SetSleepTimes(records, events);
        // Only tables whose records may have an "end_time" get one. The keys are not null here,
        // because the checker has reported files that the game does not read.
        if (_keys.Of(file.ShortName, "")!.ContainsKey("end_time")) EndWithEvents(records, events);
        return JsonSerializer.SerializeToUtf8Bytes(json);
    }

    /// <summary>The guides differ in a few tasks only: what one of a later guide leaves out is as in the first.</summary>
    private static void CompleteTasks(IEnumerable<JsonNode> guides)
    {
        static IEnumerable<JsonObject> TasksOf(JsonNode guide) => guide["tasks"]?["task"]?.AsArray().OfType<JsonObject>() ?? [];
        // Only the first guide is the model. An id that it lacks gives an empty group, so such a
        // task stays as it is.
        ILookup<string?, JsonObject> known = guides.Take(1).SelectMany(TasksOf).ToLookup(task => task["id"]?.ToString());
        foreach (JsonObject task in guides.Skip(1).SelectMany(TasksOf))
        {
            // Fills only what is absent: if the first guide's task has count 3 and text A, a later
            // one with count 1 keeps the 1 and takes A. The clone is needed because a JsonNode can
            // have only one parent.
            foreach (var (key, value) in known[task["id"]?.ToString()].SelectMany(same => same)) task[key] ??= value?.DeepClone();
        }
    }

    /// <summary>The game forgets an event an hour after its end.</summary>
    private static void SetSleepTimes(IEnumerable<JsonNode> records, List<DataNode> events)
    {
        // Pairs by position, so events must hold the same records in the same order as this file.
        // An end of 1000 gives 4600; a sleep time already written stays.
        foreach (var (record, own) in records.Zip(events)) record["sleep_time"] ??= DefinitionChecker.Number(own["end_time"]) + 3600;
    }

    /// <summary>What belongs to an event and has no end of its own goes with it.</summary>
    private static void EndWithEvents(IEnumerable<JsonNode> records, List<DataNode> events)
    {
        foreach (JsonNode record in records.Where(r => r["end_time"] is null))
        {
            // Both numbers are compared as text, so 7 and "7" are equal. A record without an
            // event_id matches no event and stays without an end.
            if (events.Find(e => e["def_id"]!.Text == record["event_id"]?.ToString()) is { } own) record["end_time"] = DefinitionChecker.Number(own["end_time"]);
        }
    }

    private void ExpandPlots(IEnumerable<JsonNode> plots, SourceFile file)
    {
        foreach (JsonNode plot in plots)
        {
            string tiles = plot["blocked_tiles"]?.ToString() ?? "";
            try
            {
                // Replaces the short form with what Expand makes of it. A plot without the key
                // passes an empty text.
                plot["blocked_tiles"] = GroundTiles.Expand(tiles);
            }
            catch (FormatException)
            {
                errors.Add(file.Name, LineOf(file, tiles), Kind, $"\"{tiles}\" are no tiles, write columns and rows like 36-40,29-34");
            }
        }
    }

    private void PlacePictures(IEnumerable<JsonNode> buildings, SourceFile file)
    {
        foreach (JsonNode building in buildings)
        {
            PlaceAll(building, building["visuals"]?["visual"], "building", file);
            PlaceAll(building, building["construction_visuals"]?["construction_visual"], "construction_sites", file);
        }
    }

    /// <summary>Every look once more, with its picture under snow where it has one: a building that lacked the style would not be drawn.</summary>
    private void AddWinterStyle(JsonArray visuals, string folder)
    {
        // The list is copied first because the loop adds to the array it comes from. Each copy is
        // a clone, as a node cannot stand in the array twice.
        foreach (JsonNode winter in visuals.Select(visual => visual!.DeepClone()).ToList())
        {
            string snowed = $"{(string?)winter["texture"]}_winter";
            winter["type"] = "winter";
            // With mill_winter.json in the folder, the copy of "mill" shows "mill_winter"; without
            // it, the copy keeps "mill" and differs in its type alone.
            if (sources.Find($"art/atlas/{folder}/{snowed}.json") is not null) winter["texture"] = snowed;
            visuals.Add(winter);
        }
    }

    private void PlaceAll(JsonNode building, JsonNode? visuals, string folder, SourceFile file)
    {
        // Must come before the loop, so that the winter copies get pivots and bounds as well: two
        // visuals become four, and all four are placed.
        if (visuals is not null) AddWinterStyle(visuals.AsArray(), folder);
        foreach (JsonNode? visual in visuals?.AsArray() ?? [])
        {
            string? texture = (string?)visual!["texture"];
            if (string.IsNullOrEmpty(texture)) continue;
            if (sources.Find($"art/atlas/{folder}/{texture}.json") is not { } text)
            {
                errors.Add(file.Name, LineOf(file, texture), Kind, $"there is no picture \"{texture}\" in art/atlas/{folder}");
                continue;
            }
            BuildingPlace place = BuildingPlace.Read(text);
            // Compared only when the building states both sides. A difference is reported, and the
            // visual is filled in all the same.
            if (building["tile_width"] is { } wide && building["tile_height"] is { } deep && ((int)wide, (int)deep) != (place.TilesWide, place.TilesDeep))
                errors.Add(file.Name, LineOf(file, texture), Kind, $"\"{texture}\" covers {place.TilesWide} x {place.TilesDeep} tiles, the building {wide} x {deep}");
            visual["pivot_x"] = place.PivotX;
            visual["pivot_y"] = place.PivotY;
            // The edges count from the corner of the whole picture. For 2 x 3 tiles, an anchor of
            // 100,300 and a size of 200 x 310, the left edge is 128 - 100 = 28 and the top 480 -
            // 300 = 180, which gives "28,228,180,490".
            visual["bounds"] = place.Bounds;
            if (folder == "building")
            {
                // Unlike the pivot and bounds, a size written in the record wins. Otherwise it is
                // that of the whole picture, 320 x 480 for 2 x 3 tiles. Construction sites get
                // none.
                visual["iso_width"] ??= place.Frame.Width;
                visual["iso_height"] ??= place.Frame.Height;
            }
            // Smoke rises from the first chimney.
            foreach (JsonNode? particle in visual["particle"]?["particle"]?.AsArray() ?? []) particle!["data"] ??= place.Chimney;
        }
    }

    /// <summary>
    /// The line of the first place where the word stands in quotes. A name that is not in the file,
    /// such as one made by adding "_winter", gives the number after the last line.
    /// </summary>
    private static int LineOf(SourceFile file, string word) =>
        File.ReadLines(file.Path).TakeWhile(line => !line.Contains($"\"{word}\"", StringComparison.Ordinal)).Count() + 1;
}
