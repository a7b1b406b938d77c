namespace Ostrel.Game.App;

/// <summary>Reads the static game data. That takes a while, so it happens beside the main thread.</summary>
public sealed class DefinitionsInitStep() : SequenceStep("definitions", typeof(AssetsCreateStep))
{
    private const string LoadFailed = "onDefinitionLoadFailed";

    private AssetHandle? _assetHandle;

    public override void Start()
    {
        // Who asks before the data are read finds none, and no gap.
        GameContext.SetValue(new DefinitionsDatabase());
        _assetHandle = GameContext.AssetStorage.GetZipArchive("definitions_json.zip", data: new LoaderData { LogWarning = true });
        _assetHandle.AddObserver(this, OnArchiveLoadSuccess, () => Fail(new GameError(LoadFailed) { LacksContent = true }));
    }

    public override void Cancel()
    {
        _assetHandle?.RemoveObserver(this);
        _assetHandle = null;
    }

    private async void OnArchiveLoadSuccess()
    {
        try
        {
            var archive = ((ZipReader)_assetHandle!.Asset!).Bytes;
            var definitions = await Workers.Run(() => DefinitionsDatabase.LoadArchive(archive));
            // The start may have been cancelled meanwhile.
            if (_assetHandle is null)
                return;
            GameContext.SetValue(definitions);
            Cancel();
            Success();
        }
        catch (DefinitionsLoadException error)
        {
            Fail(new GameError(LoadFailed, stackTrace: error.ToString()) { LacksContent = true });
        }
        catch (Exception error)
        {
            Fail(error);
        }
    }
}
