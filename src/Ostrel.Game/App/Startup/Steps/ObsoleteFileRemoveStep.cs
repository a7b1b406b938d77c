/*
 * Start queues the cached files whose names the file list does not know as hashes, leaving out
 * read-only ones. DeleteNextFrame and DeleteNextFile then call each other in turn until the queue
 * is empty or the time is up, and both cases count as success. While the app is inactive the chain
 * hangs on OnActivated instead of a frame. IO and access errors are logged and do not fail the
 * step.
 */
namespace Ostrel.Game.App;

/// <summary>Deletes downloaded files that are no longer in use, one a frame, only for a moment and never while the player is away: the rest waits for the next start.</summary>
public sealed class ObsoleteFileRemoveStep() : SequenceStep("obsolete_file_remover", typeof(AssetsLoadStep))
{
    private const double LongestTime = 2000;

    private static readonly Logger Log = Logger.Of<ObsoleteFileRemoveStep>();

    private readonly Queue<string> _filesToDelete = new();
    private int _startTime;
    private int _nextFrameId = -1;

    public override void Start()
    {
        _startTime = SynchronizedTime.GetTimer();
        var folder = StoredFiles.CacheFolder;
        if (!Directory.Exists(folder))
        {
            Log.Info("Application dir doesn't exist! Skipping.");
            Success();
            return;
        }
        try
        {
            foreach (var file in Directory.EnumerateFiles(folder))
            {
                if (!GameContext.Filelist.HasHash(Path.GetFileName(file)) && !GFileSystem.IsReadOnly(file))
                    _filesToDelete.Enqueue(file);
            }
        }
        catch (Exception error) when (error is IOException or UnauthorizedAccessException)
        {
            // Files queued before the error are still deleted.
            Log.Info("start: {0}", error.Message);
        }
        DeleteNextFrame();
    }

    public override void Cancel()
    {
        // The chain may be waiting for a frame or for the app's return, so both are called off.
        SynchronizedTime.ClearNextFrame(_nextFrameId);
        GameContext.AppService.OnActivated.Remove(DeleteNextFrame);
    }

    private void DeleteNextFrame()
    {
        // The clock runs from Start, through the scan and any time away: begun at 500 and resumed
        // at 4000, 3500 is over 2000 and the step ends.
        if (_filesToDelete.Count == 0 || SynchronizedTime.GetTimer() - _startTime > LongestTime)
            Success();
        else
            _nextFrameId = SynchronizedTime.NextFrame(Guard(DeleteNextFile));
    }

    private void DeleteNextFile()
    {
        // Checked before the file is taken out, so it stays in the queue for the return.
        if (!GameContext.AppService.IsActive)
        {
            GameContext.AppService.OnActivated.AddOnce(DeleteNextFrame);
            return;
        }
        // Taken out before the attempt, so a file that can't be deleted is not tried again in this
        // start and does not hold up the rest.
        var file = _filesToDelete.Dequeue();
        try
        {
            // The list may have learnt the name since.
            if (!GameContext.Filelist.HasHash(Path.GetFileName(file)))
                GFileSystem.Delete(file);
        }
        catch (Exception error) when (error is IOException or UnauthorizedAccessException)
        {
            Log.Warn("deleteNextFile {0} error {1}", file, error.Message);
        }
        DeleteNextFrame();
    }
}
