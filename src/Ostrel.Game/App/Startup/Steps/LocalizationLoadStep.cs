/*
 * Loads the main text file through the AssetStorage that AssetsCreateStep has made, decodes it as
 * UTF-8 and puts it into GameContext.Localization. If the file can't be had, the step fails with
 * an error marked LacksContent.
 */
using System.Text;

namespace Ostrel.Game.App;

/// <summary>Brings the texts of the game in the player's language.</summary>
public sealed class LocalizationLoadStep() : SequenceStep("localization_load", typeof(AssetsCreateStep))
{
    private AssetHandle? _assetHandle;

    public override void Start()
    {
        var url = GameContext.SessionData.CreateLocalizationUrlForFile(LocalizationId.Main.FileName);
        _assetHandle = GameContext.AssetStorage.GetBinary(url, data: new LoaderData { LogWarning = true });
        _assetHandle.AddObserver(
            this, Guard(OnLocalizationLoaded), () => Fail(new GameError("onLocalizationIOError: url " + url) { LacksContent = true }));
    }

    public override void Cancel() => _assetHandle?.RemoveObserver(this);

    private void OnLocalizationLoaded()
    {
        var texts = GameContext.Localization;
        // Must come before the lookups below, which copy the words for units of time into static
        // fields of Utils; a later change of texts does not reach those copies by itself.
        texts.LoadLoca(Encoding.UTF8.GetString((byte[])_assetHandle!.Asset!), LocalizationId.Main);
        Utils.DaysLoca = texts.GetValue("SPT004");
        Utils.HoursLoca = texts.GetValue("SPT001");
        Utils.MinutesLoca = texts.GetValue("SPT002");
        Utils.SecondsLoca = texts.GetValue("SPT003");
        Utils.EventDaysLoca = texts.GetDaysLoca();
        // Only takes the observer off the handle, as the texts have been read.
        Cancel();
        Success();
    }
}
