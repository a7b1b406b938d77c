/*
 * Zips the JSON files of the definitions folder, each under its path within that folder. Files
 * pass through byte for byte, except "building", which is parsed, given pivots and bounds from the
 * texts beside its pictures, and written anew. Malformed JSON and missing pictures go to the
 * shared error list, so one run can report several of them.
 */
using System.Text.Json;
using System.Text.Json.Nodes;

namespace Ostrel.Packer;

/// <summary>Packs the tables of the game's rules and fills in what the pictures of buildings say themselves.</summary>
public sealed class DefinitionPackager(SourceIndex sources, PackedFiles files, ErrorList errors)
{
    private const string Folder = "definitions/";

    public void Pack() => files.Add("definitions_json.zip", ZipFiles.Write(sources.In(Folder)
        .Where(f => f.Name.EndsWith(".json", StringComparison.Ordinal)).Select(f => (f.Name[Folder.Length..], Read(f)))));

    private byte[] Read(SourceFile file)
    {
        byte[] bytes = File.ReadAllBytes(file.Path);
        try
        {
            JsonNode json = JsonNode.Parse(bytes)!;
            if (file.ShortName == "building") return PlacePictures(json, file);
        }
        catch (JsonException error)
        {
            errors.Add(file.Name, (int)(error.LineNumber ?? 0) + 1, "definition", error.Message);
        }
        return bytes;
    }

    private byte[] PlacePictures(JsonNode json, SourceFile file)
    {
        foreach (JsonNode? building in json["items"]!["item"]!.AsArray())
        {
            PlaceAll(building!["visuals"]?["visual"], "building", file);
            PlaceAll(building["construction_visuals"]?["construction_visual"], "construction_sites", file);
        }
        return JsonSerializer.SerializeToUtf8Bytes(json);
    }

    private void PlaceAll(JsonNode? visuals, string folder, SourceFile file)
    {
        // A building without such visuals yields null, which counts as an empty list.
        foreach (JsonNode? visual in visuals?.AsArray() ?? [])
        {
            string? texture = (string?)visual!["texture"];
            if (string.IsNullOrEmpty(texture)) continue;
            if (sources.Find($"art/atlas/{folder}/{texture}.json") is not { } text)
            {
                errors.Add(file.Name, LineOf(file, texture), "definition", $"there is no picture \"{texture}\" in art/atlas/{folder}");
                continue;
            }
            BuildingPlace place = BuildingPlace.Read(text);
            // Replaces whatever the record says. A footprint of 2 x 3 tiles gives the pivot 2 * 64
            // = 128 and (2 + 3) * 64 + 160 = 480.
            visual["pivot_x"] = place.PivotX;
            visual["pivot_y"] = place.PivotY;
            visual["bounds"] = place.Bounds;
        }
    }

    /// <summary>
    /// Counts the lines before the first that holds the word in quotes: two such lines give 3. A
    /// word found nowhere gives the number after the last line.
    /// </summary>
    private static int LineOf(SourceFile file, string word) =>
        File.ReadLines(file.Path).TakeWhile(line => !line.Contains($"\"{word}\"", StringComparison.Ordinal)).Count() + 1;
}
