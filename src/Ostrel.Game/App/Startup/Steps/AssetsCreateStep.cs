using System.Text.Json;

namespace Ostrel.Game.App;

/// <summary>From here on any content file can be asked for.</summary>
public sealed class AssetsCreateStep() : SequenceStep("assets_create", typeof(FilelistInitStep))
{
    private AssetHandle? _assetHandle;

    public override void Start()
    {
        GameContext.SetValue(new AssetStorage(GameContext.SessionData, GameContext.Filelist));
        _assetHandle = GameContext.AssetStorage.GetJSON("quality_config");
        // Without it every picture is taken to be in full size.
        _assetHandle.AddObserver(this, Guard(OnConfigLoaded), Finish);
    }

    public override void Cancel() => _assetHandle?.RemoveObserver(this);

    private void OnConfigLoaded()
    {
        GameContext.AssetStorage.Quality = AssetQuality.CreateFrom(new JsonView((JsonElement)_assetHandle!.Asset!));
        Finish();
    }

    private void Finish()
    {
        Cancel();
        Success();
    }
}
