namespace Ostrel.Packer;

/// <summary>The game knows a picture by its name without the folder: of two with one name it would show the first for both.</summary>
public static class TextureIds
{
    /// <summary>Pictures of these folders get a letter behind their name.</summary>
    private static readonly (string Folder, string Suffix)[] Suffixes = [("texture/contractor/head/", "h"), ("texture/board_contractor/", "b")];

    public static void Check(PackedFiles files, ErrorList errors)
    {
        // The colours of a 3D scene are known by the name of the scene.
        IEnumerable<string> pictures = files.Paths.Where(p => p.EndsWith(".pngq", StringComparison.Ordinal) && !p.StartsWith("model/", StringComparison.Ordinal));
        foreach (IGrouping<string, string> sameId in pictures.GroupBy(IdOf).Where(g => g.DistinctBy(files.NameOf).Skip(1).Any()))
            errors.Add("art", 1, "picture", $"{string.Join(" and ", sameId)} would both be \"{sameId.Key}\" in the game: rename one");
    }

    private static string IdOf(string path) =>
        Path.GetFileNameWithoutExtension(path) + Array.Find(Suffixes, s => path.StartsWith(s.Folder, StringComparison.Ordinal)).Suffix;
}
