/*
 * Start enters the session's UI package in the file list and requests it from the asset storage.
 * InitFactory builds a UIFactory and its framework from the loaded bytes, and OnFactoryComplete
 * puts both into GameContext. Until then the step owns the asset handle and the factory, and
 * Cancel releases them.
 */
using Ostrel.Game.Windows;

namespace Ostrel.Game.App;

/// <summary>Loads the package of all windows and builds the factory that makes them.</summary>
public sealed class UIServiceInitStep() : SequenceStep("ui_service", typeof(AssetsCreateStep), typeof(SessionInitStep))
{
    private const string UIPackageName = "ui-pkg-mobile.zip";
    private const string UIFolder = "ui/";

    private static readonly Logger Log = Logger.Of<UIServiceInitStep>();

    private AssetHandle? _assetHandle;
    private UIFactory? _factory;

    public override void Start()
    {
        var session = GameContext.SessionData;
        // The entry is replaced before the request below, so that the package is looked up with
        // the URL and checksum of this session.
        GameContext.Filelist.Replace(UIFolder + UIPackageName, session.MobileUIURL, session.MobileUIURLCrc);
        Log.Info("Loading UI package: {0}", UIPackageName);
        _assetHandle = GameContext.AssetStorage.GetBinary(UIPackageName, UIFolder, new LoaderData { LogWarning = true });
        _assetHandle.AddObserver(
            this, Guard(InitFactory), () => Fail(new GameError("No asset " + _assetHandle.HandleKey) { LacksContent = true }));
    }

    public override void Cancel()
    {
        _assetHandle?.RemoveObserver(this);
        _assetHandle = null;
        _factory?.Destroy();
        _factory = null;
    }

    private void InitFactory()
    {
        _factory = new UIFactory();
        // A finger's breadth in pixels: dense screens need more of them.
        UIFactory.DpiTolerance = Math.Clamp(Engine.Instance.Context.Window.Dpi / 72, 15, 25);
        _factory.SetVariable("loca", GameContext.SessionData.LocalizationCode);
        // The player's level is read each time a layout is reworded, not here, so a level reached
        // later counts too.
        _factory.Rewording = static layout => GameContext.PlayerModel.IsAtLastLevel ? LastLevel.Reword(layout) : layout;
        // The handlers are in place before Initialize starts the work whose end they report.
        _factory.InitHandlers(Guard<UIFactory>(OnFactoryComplete), Fail);
        var framework = new DevariFramework(CameraGroup.GetCameraFor(CameraGroup.UI))
        {
            DescriptorFactory = new OstrelDevariDescriptorFactory(),
            IsActive = GameContext.AppService.IsActive,
        };
        _factory.Initialize((byte[])_assetHandle!.Asset!, GameContext.Localization, framework);
    }

    private void OnFactoryComplete(UIFactory factory)
    {
        factory.Framework.InitTooltipLayer();
        Log.Info("Device scale {0}", factory.Framework.DeviceScale);
        GameContext.SetValue(factory);
        GameContext.SetValue(factory.Framework);
        // The factory now belongs to GameContext. With the field cleared, Cancel only lets go of
        // the asset handle; otherwise it would destroy the factory just handed over.
        _factory = null;
        Cancel();
        Success();
    }
}
