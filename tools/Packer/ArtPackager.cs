/*
 * Gathers pictures, scenes, skeletons and sounds from the sources and adds them to the shared
 * PackedFiles under the names they have in the packed game. Pack goes through the kinds one after
 * another; atlases and icons are made with the help of the build cache, while the rest is handed
 * on as it is, mostly under a new name. Broken limits and missing pieces go to the shared error
 * list and do not stop the work, so one run can report many of them.
 */
using SkiaSharp;

namespace Ostrel.Packer;

/// <summary>Packs what the game loads file by file: atlases, pictures, 3D scenes, skeletons and sounds.</summary>
public sealed class ArtPackager(SourceIndex sources, BuildCache cache, PictureStock drawings, PackedFiles files, ErrorList errors)
{
    private const string AtlasFolder = "art/atlas/";
    private const string BuildingFolder = "building/";
    /// <summary>
    /// Has no slash at its end, since it serves both as a folder's name in SinglePictureFolders and
    /// as the start of a path in Standing.
    /// </summary>
    private const string DecorationFolder = "decoration";
    private const string TextureFolder = "art/texture/";
    private const string SceneFolder = "scenes/";
    private const string SpineFolder = "spine/";
    private const string SoundFolder = "sound/";
    private const string Kind = "picture";

    /// <summary>Every graphics chip can hold a picture of this size.</summary>
    private const int LargestSide = 2048;

    /// <summary>All islands of the sea map share one page. A chip that knows OpenGL 3.3 holds this too.</summary>
    private const int LargestAtlasSide = 4096;
    private const int BytesPerPixel = 4;
    private const int BytesPerMegabyte = 1 << 20;
    private const int MostMegabytesStored = 65;
    private const int MostMegabytesDrawn = 250;

    /// <summary>In these folders every picture is an atlas of its own, with the one entry "main".</summary>
    private static readonly string[] SinglePictureFolders = ["building", "construction_sites", DecorationFolder];

    public void Pack()
    {
        CheckStoredSize();
        PackAtlases();
        PackTextures();
        PackScenes();
        PackSkeletons();
        foreach (SourceFile sound in sources.In(SoundFolder).Where(f => f.Name.EndsWith(".mp3", StringComparison.Ordinal))) files.Add(sound.Name, sound);
    }

    private void CheckStoredSize()
    {
        // Counts the files of the three folders by their size on disk, tables and place files
        // included.
        long stored = new[] { AtlasFolder, TextureFolder, SceneFolder }.SelectMany(sources.In).Sum(f => new FileInfo(f.Path).Length);
        if (stored > MostMegabytesStored * (long)BytesPerMegabyte) errors.Add("art", 1, Kind, $"all pictures and scenes have {stored / BytesPerMegabyte} MB, {MostMegabytesStored} are the limit");
    }

    /// <summary>Single pictures, and those that the table "icons" makes of a drawing of the interface.</summary>
    private void PackTextures()
    {
        foreach (SourceFile file in sources.In(TextureFolder))
        {
            if (file.Name == TextureFolder + "icons.tsv")
            {
                PackIcons(file);
                continue;
            }
            SKSizeI size = Picture.SizeOf(file.Path);
            if (Math.Max(size.Width, size.Height) > LargestSide) errors.Add(file.Name, 1, Kind, $"{size.Width} x {size.Height} pixels, {LargestSide} x {LargestSide} are the limit");
            // Added even when too large, as the error already tells of it.
            // "art/texture/sea/foam.png" becomes "texture/sea/foam.pngq".
            files.Add($"texture/{WithoutExtension(file.Name[TextureFolder.Length..])}.pngq", file);
        }
    }

    private void PackIcons(SourceFile table)
    {
        foreach (TableRow row in TableFile.Read(table.Path))
        {
            // A missing drawing is reported with the line of its row, and the rows after it are
            // still packed.
            if (drawings.Find(row["drawing"]) is not { } drawing)
                errors.Add(table.Name, row.Line, Kind, $"there is no drawing \"{row["drawing"]}\"");
            else
                files.Add($"texture/{row["texture"]}.pngq", drawing.Draw(cache));
        }
    }

    private void PackAtlases()
    {
        IEnumerable<(string Key, SourceFile[] Pictures)> atlases = sources.In(AtlasFolder)
            .Where(f => f.Name.EndsWith(".png", StringComparison.Ordinal) || f.Name.EndsWith(".svg", StringComparison.Ordinal))
            .GroupBy(KeyOf).Select(g => (g.Key, g.ToArray()));
        var drawn = new Dictionary<string, long>();
        // Atlases are made on several threads, but the body of this loop runs on one and, through
        // AsOrdered, in the order of the sources. So drawn needs no lock, and files are added in
        // the same order each time.
        foreach (var (key, png, xml) in atlases.AsParallel().AsOrdered().Select(a => PackAtlas(a.Key, a.Pictures)))
        {
            files.Add($"atlas/{key}.pngq", png);
            files.Add($"atlas/{key}.xml", xml);
            SKSizeI size = Picture.SizeOf(png.Path);
            // What lies under snow takes the place of a picture that is counted, and so does the next level of a building.
            if (key.Contains("winter", StringComparison.OrdinalIgnoreCase)) continue;
            // Without its closing digits "building/mill_12" falls together with "building/mill_3"
            // under "building/mill_", and the next line keeps the larger of the two. A page of
            // 2048 x 2048 counts as 16 MB.
            string place = key.StartsWith(BuildingFolder, StringComparison.Ordinal) ? key.TrimEnd("0123456789".ToCharArray()) : key;
            drawn[place] = Math.Max(drawn.GetValueOrDefault(place), (long)size.Width * size.Height * BytesPerPixel);
        }
        // More than any city shows: the largest picture of each building, all themes and the sea map at once.
        long megabytes = drawn.Values.Sum() / BytesPerMegabyte;
        if (megabytes >= MostMegabytesDrawn) errors.Add("art/atlas", 1, Kind, $"all atlases take {megabytes} MB of graphics memory, {MostMegabytesDrawn} are the limit");
    }

    /// <summary>
    /// "art/atlas/building/mill_3.png" is an atlas of its own, "building/mill_3", but
    /// "art/atlas/sea/isle/a.png" shares "sea/isle" with its neighbours. A picture has to lie in a
    /// folder below art/atlas, or the slice throws.
    /// </summary>
    private static string KeyOf(SourceFile picture)
    {
        string name = WithoutExtension(picture.Name[AtlasFolder.Length..]);
        string folder = name[..name.IndexOf('/', StringComparison.Ordinal)];
        return SinglePictureFolders.Contains(folder) ? name : name[..name.LastIndexOf('/')];
    }

    private (string Key, SourceFile Png, SourceFile Xml) PackAtlas(string key, SourceFile[] pictures)
    {
        // A JSON file of the same name tells how a lone picture stands; for several pictures none
        // is looked up.
        SourceFile? place = pictures.Length == 1 ? sources.Find(WithoutExtension(pictures[0].Name) + ".json") : null;
        // Names and hashes of the pictures and of the place file make up the key, so a change to
        // either asks for a new atlas. The function must give png before xml, as the return below
        // tells them apart by position.
        SourceFile[] packed = cache.GetOrMakeFiles("atlas", pictures.Append(place).OfType<SourceFile>().Select(p => $"{p.Name} {p.Hash}"), () =>
        {
            Atlas atlas = Atlas.Pack(AtlasFolder + key, place is null ? pictures.AsParallel().Select(p => AtlasEntry.Whole(p.ShortName, Picture.FromFile(p.Path))) : [Standing(pictures[0], place)], LargestAtlasSide);
            return [atlas.Png, atlas.Xml];
        });
        return (key, packed[0], packed[1]);
    }

    private static AtlasEntry Standing(SourceFile picture, SourceFile place) =>
        AtlasEntry.Whole("main", Picture.FromFile(picture.Path)) with
        {
            Frame = picture.Name.StartsWith(AtlasFolder + DecorationFolder, StringComparison.Ordinal) ? BuildingPlace.Read(place).CentredFrame : BuildingPlace.Read(place).Frame,
        };

    private void PackScenes()
    {
        SourceFile[] scenes = [.. sources.In(SceneFolder).Where(f => f.Name.EndsWith(".g3d", StringComparison.Ordinal))];
        foreach (SourceFile scene in scenes) files.Add(scene.Name[SceneFolder.Length..], scene);
        // A scene looks for its colours in its own folder; all share one picture.
        if (sources.Find(SceneFolder + "palette.png") is not { } palette) return;
        // The slice leaves the folder with its slash: "scenes/sea/ship.g3d" gives "sea/", and a
        // scene right in "scenes/" gives nothing, so its palette gets no folder. Distinct keeps a
        // folder with several scenes from adding the palette twice.
        foreach (string folder in scenes.Select(s => s.Name[SceneFolder.Length..(s.Name.LastIndexOf('/') + 1)]).Distinct())
            files.Add(folder + "palette.pngq", palette);
    }

    private void PackSkeletons()
    {
        foreach (var skeleton in sources.In(SpineFolder).GroupBy(f => f.Name.Split('/')[1]))
        {
            foreach (var (extension, packed) in new[] { (".json", ".json"), (".txt", ".atlas"), (".png", ".pngq") })
            {
                SourceFile[] found = [.. skeleton.Where(f => f.Name.EndsWith(extension, StringComparison.Ordinal))];
                // The packed name comes from the folder below "spine/", not from the file. With
                // none or several of one extension there is an error, and the other extensions are
                // still packed.
                if (found.Length == 1) files.Add($"spine/{skeleton.Key}{packed}", found[0]);
                else errors.Add($"{SpineFolder}{skeleton.Key}", 1, Kind, $"a skeleton has one {extension} file, not {found.Length}");
            }
        }
    }

    private static string WithoutExtension(string name) => Path.ChangeExtension(name, null);
}
