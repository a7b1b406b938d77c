using System.Text;

namespace Ostrel.Game.Commands;

/// <summary>Brings texts that only one window needs, unless they are there.</summary>
public sealed class LoadAdditionalLocalizationCommand(LocalizationId id) : BaseCommand
{
    private static readonly Logger Log = Logger.Of<LoadAdditionalLocalizationCommand>();

    protected override void Run()
    {
        if (GameContext.Localization.IsLocaLoaded(id))
            return;
        var handle = GameContext.AssetStorage.GetBinary(GameContext.SessionData.CreateLocalizationUrlForFile(id.FileName));
        // Only a warning: an error would end the game for the sake of one window's texts.
        handle.AddObserver(this, () => OnLoaded(handle), () => Log.Warn("Unable to load {0}.csv", id.FileName));
    }

    private void OnLoaded(AssetHandle handle)
    {
        GameContext.Localization.LoadLoca(Encoding.UTF8.GetString((byte[])handle.Asset!), id);
        handle.RemoveObserver(this);
    }
}
