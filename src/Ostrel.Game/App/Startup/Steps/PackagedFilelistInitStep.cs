/*
 * Reads the list of packaged files from the program's own directory, hands its text to StoredFiles
 * and succeeds within the same call.
 */
namespace Ostrel.Game.App;

/// <summary>Learns which content files came with the program and need no download.</summary>
public sealed class PackagedFilelistInitStep() : SequenceStep("packaged_filelist")
{
    private static readonly Logger Log = Logger.Of<PackagedFilelistInitStep>();

    public override void Start()
    {
        var path = Path.Combine(GFileSystem.ApplicationDirectory, Filelist.HashedFilesDir, "_filelist");
        // A missing file is treated like an empty one: StoredFiles is told nothing and the step
        // still succeeds.
        var list = File.Exists(path) ? GFileSystem.ReadText(path) : "";
        if (list.Length == 0)
            Log.Info("loadData finished with empty data");
        else
            Log.Info("loadData finished with {0} files", StoredFiles.SetPackagedFiles(list));
        Success();
    }
}
