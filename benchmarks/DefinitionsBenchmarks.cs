/*
 * Times the definitions database against plain counterparts: loading its files against parsing the
 * same bytes with JsonDocument, and finding a record by id against a Dictionary. CreateFile makes
 * one file in memory for each name in InitialQueue.FileNames, so no disk is involved. Each limit
 * is the time of the counterpart, taken in the same run, multiplied by the allowed factor, and so
 * it moves with the speed of the machine.
 */
using System.Text;
using System.Text.Json;

namespace Ostrel.Benchmarks;

/// <summary>Reading the rules of the game, and asking for one of their records.</summary>
internal static class DefinitionsBenchmarks
{
    private const int RecordsPerFile = 300;
    private const int LookUps = 1_000_000;

    /// <summary>As often as a whole parse of the same bytes may fit into the reading.</summary>
    private const double ParsesAllowed = 4;

    private const double DictionaryLookUpsAllowed = 2;

    /// <summary>
    /// The timed actions add their results here, so that their work has a use and cannot be
    /// optimised away.
    /// </summary>
    private static double _sink;

    public static void Run()
    {
        KeyValuePair<string, ReadOnlyMemory<byte>>[] files = [.. InitialQueue.FileNames.Select(CreateFile)];
        var reading = Best(() => _sink += DefinitionsDatabase.Load(files).GetAll<MaterialDefinition>(ObjectType.Material).Count());
        var parsing = Best(() =>
        {
            foreach (var (_, content) in files)
            {
                using var document = JsonDocument.Parse(content);
                _sink += document.RootElement.GetProperty("items").GetProperty("item").GetArrayLength();
            }
        });
        // Nanoseconds become milliseconds: if the bare parse takes 3 ms, the reading may take 12.
        Figure.Report($"definitions: ms to read {files.Length} files of {RecordsPerFile} records", reading / 1e6, parsing / 1e6 * ParsesAllowed);

        var world = DefinitionsDatabase.Load(files);
        var dictionary = Enumerable.Range(1, RecordsPerFile).ToDictionary(id => id, id => world.GetDefinition(ObjectType.Ship, id)!);
        var ours = Best(() => LookUp(id => world.GetDefinition(ObjectType.Ship, id)!));
        var plain = Best(() => LookUp(id => dictionary[id]));
        Figure.Report("definitions: ns to find a record", ours / LookUps, plain / LookUps * DictionaryLookUpsAllowed);
    }

    private static void LookUp(Func<int, Definition> find)
    {
        // The ids go round from 1 to 300, the ones CreateFile wrote: 299 gives 300, and 300 gives
        // 1 again. Both contenders are called through a delegate, so that this cost falls on both.
        for (var i = 0; i < LookUps; i++)
            _sink += find(i % RecordsPerFile + 1).DefId;
    }

    /// <summary>
    /// One call a round is enough, as each action already does its work many times over.
    /// </summary>
    private static double Best(Action action) => Figure.Fastest(action, calls: 1, rounds: 13);

    /// <summary>Records with the keys that most kinds have, and levels with prices.</summary>
    private static KeyValuePair<string, ReadOnlyMemory<byte>> CreateFile(string name)
    {
        var text = new StringBuilder("""{"items": {"item": [""");
        for (var id = 1; id <= RecordsPerFile; id++)
        {
            // With three dollar signs only triple braces insert a value; the single and double
            // braces of the JSON stay text. The comma goes before each record but the first.
            text.Append(id == 1 ? "" : ",").Append($$$"""
                {"def_id": {{{id}}}, "name": "record {{{id}}}", "name_loc": "CODE_{{{id}}}", "desc_loc": "CODE_{{{id}}}_D", "texture": "sloop", "type": "personal", "platform": "all",
                "bounds_max": "14,40,60", "position": "100,200", "recipe_ids": "", "blocked_tiles": "1,2;3,4", "from_player_level": 3, "player_level": {{{id}}}, "req_level": 2, "event_id": 0,
                "contractors": "", "upgradeables": "", "dealers": "", "outposts": "", "treasures": "", "global_contractors": "", "crossroads": "", "suppliers": "", "endless_contractors": "",
                "chests": {"chest": []}, "prices": {"price": []}, "rewards": {"reward": []}, "points": "1,2,3,4", "controls": "5,6", "map_x": 100, "map_y": 200,
                "levels": {"level": [{"id": 1, "xp": 10, "materials": {"material": [{"id": 1, "amount": 50}]}}, {"id": 2, "xp": 20, "materials": {"material": [{"id": 1, "amount": 90}]}}]}}
                """);
        }
        return KeyValuePair.Create(name + ".json", (ReadOnlyMemory<byte>)Encoding.UTF8.GetBytes(text.Append("]}}").ToString()));
    }
}
