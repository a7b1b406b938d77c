/*
 * Checks the model scenes and the ship records that refer to their parts, and reports what it
 * finds to the error list. CheckScenes imports each scene, compares it with the triangle limit and
 * the table of needed parts, and remembers the part names of ships. CheckShips looks parts up in
 * that memory, so it has to run after CheckScenes; before it, no ship would be known and nothing
 * would be reported.
 */
using Devari2D;

namespace Ostrel.Packer;

/// <summary>Finds 3D scenes that are too heavy, and those without a part that the game shows or moves by its name.</summary>
public sealed class SceneChecker(SourceIndex sources, ErrorList errors)
{
    private const string Folder = "scenes/model/";
    private const string ShipFolder = Folder + "cityShip/";
    private const string PartPrefix = "Model::";
    private const string Kind = "scene";
    private const int MostTriangles = 9000;

    private static readonly string[] Sails = ["unfolded", "folded"];

    /// <summary>
    /// Scenes is the start of a path: a folder covers all scenes below it, a file name just that
    /// scene. The parts stand here without the "Model::" that the scene's own names carry.
    /// </summary>
    private static readonly (string Scenes, string[] Parts)[] NeededParts =
    [
        (ShipFolder, Sails),
        (Folder + "boat/", Sails),
        (Folder + "fish.g3d", ["upgrade1", "upgrade2", "upgrade3"]),
        (Folder + "TREASURE.g3d", ["CLOSED", "OPEN"]),
        (Folder + "LOST_TREASURE.g3d", ["CLOSED", "OPEN"]),
    ];

    /// <summary>
    /// Full part names by the scene's file name without folder and extension, which is what a
    /// ship's record gives as its texture.
    /// </summary>
    private readonly Dictionary<string, HashSet<string>> _partsOfShips = new(StringComparer.Ordinal);

    public void CheckScenes()
    {
        foreach (SourceFile file in sources.In(Folder).Where(f => f.Name.EndsWith(".g3d", StringComparison.Ordinal)))
        {
            IReadOnlyList<G3DModel> models;
            try
            {
                models = G3DImporter.Import(File.ReadAllBytes(file.Path)).Models;
            }
            catch (InvalidDataException error)
            {
                // A scene that cannot be read is reported once and skipped. As its parts are not
                // remembered, the records of its ships bring no further errors.
                errors.Add(file.Name, 1, Kind, error.Message);
                continue;
            }
            int triangles = models.Sum(m => m.TriangleCount);
            if (triangles > MostTriangles) errors.Add(file.Name, 1, Kind, $"{triangles} triangles, {MostTriangles} are the limit");
            HashSet<string> parts = [.. models.Select(m => m.Name)];
            foreach (string part in NeededParts.Where(n => file.Name.StartsWith(n.Scenes, StringComparison.Ordinal)).SelectMany(n => n.Parts).Where(p => !parts.Contains(PartPrefix + p)))
                errors.Add(file.Name, 1, Kind, $"there is no part \"{PartPrefix}{part}\"");
            if (file.Name.StartsWith(ShipFolder, StringComparison.Ordinal)) _partsOfShips[file.ShortName] = parts;
        }
    }

    /// <summary>Wheels and oars that a ship's record moves must be parts of its scene.</summary>
    public void CheckShips(SourceFile file, DataNode json)
    {
        foreach (DataNode ship in DefinitionChecker.Records(file, json))
        {
            // A ship whose texture names no scene that was read cannot be compared and is passed
            // over.
            if (!_partsOfShips.TryGetValue(ship["texture"]?.Text ?? "", out HashSet<string>? parts)) continue;
            foreach (DataNode data in (ship["animations"]?["animation"]?.Items ?? []).Select(a => a["data"]).OfType<DataNode>())
            {
                // The text is a list parted by commas, and only pieces that start with the prefix
                // are taken as parts: of "Model::oar,5" just "Model::oar" is looked up.
                foreach (string part in data.Text.Split(',').Where(p => p.StartsWith(PartPrefix, StringComparison.Ordinal) && !parts.Contains(p)))
                    errors.Add(file.Name, data.Line, Kind, $"record {ship["def_id"]?.Text}: \"{ship["texture"]!.Text}\" has no part \"{part}\"");
            }
        }
    }
}
