using Devari2D;
using Ostrel.Game.App;
using Ostrel.Game.Definitions;
using Ostrel.Game.Models;
using Ostrel.Game.Scenes;
using Ostrel.Game.Server;
using Ostrel.Game.Services;
using Ostrel.Game.UI;
using Ostrel.Game.Windows;
using Ostrel.UI;

namespace Ostrel.Game.Foundation;

/// <summary>
/// Finds every service and model of the running game. An object goes into each slot whose type it has.
/// Who builds such a class adds four lines: slot, row, accessor, and its place in the order of the teardown.
/// </summary>
public static class GameContext
{
    private static readonly Logger Log = Logger.Of(typeof(GameContext));

    private static readonly Func<Slots, object, bool>[] ClassMap =
    [
        (s, value) => Put(value, ref s.NativeStage),
        (s, value) => Put(value, ref s.SessionData),
        (s, value) => Put(value, ref s.GameSettings),
        (s, value) => Put(value, ref s.SynchronizedTime),
        (s, value) => Put(value, ref s.SharedDispatcher),
        (s, value) => Put(value, ref s.GameContextControl),
        (s, value) => Put(value, ref s.Logstash),
        (s, value) => Put(value, ref s.TestersConsole),
        (s, value) => Put(value, ref s.Definitions),
        (s, value) => Put(value, ref s.PlayerFigures),
        (s, value) => Put(value, ref s.ContentSettings),
        (s, value) => Put(value, ref s.GridSettings),
        (s, value) => Put(value, ref s.LightSettings),
        (s, value) => Put(value, ref s.Features),
        (s, value) => Put(value, ref s.Filelist),
        (s, value) => Put(value, ref s.AssetStorage),
        (s, value) => Put(value, ref s.ScreenInteraction),
        (s, value) => Put(value, ref s.SoundService),
        (s, value) => Put(value, ref s.Localization),
        (s, value) => Put(value, ref s.RemoteConfig),
        (s, value) => Put(value, ref s.LoginData),
        (s, value) => Put(value, ref s.MobileAppService),
        (s, value) => Put(value, ref s.UIFactory),
        (s, value) => Put(value, ref s.UIFramework),
        (s, value) => Put(value, ref s.UIService),
        (s, value) => Put(value, ref s.ThemeLoader),
        (s, value) => Put(value, ref s.CityScreen),
        (s, value) => Put(value, ref s.MapScreen),
        (s, value) => Put(value, ref s.EffectsScreen),
        (s, value) => Put(value, ref s.CommunicationStack),
        (s, value) => Put(value, ref s.Heartbeat),
        (s, value) => Put(value, ref s.PlayerModel),
        (s, value) => Put(value, ref s.Quests),
        (s, value) => Put(value, ref s.PersonalGuideModelNew),
        (s, value) => Put(value, ref s.PersonalGuideControllerNew),
        (s, value) => Put(value, ref s.VideoService),
        (s, value) => Put(value, ref s.OfferwallService),
        (s, value) => Put(value, ref s.SignInWithAppleService),
        (s, value) => Put(value, ref s.AppTrackingTransparencyService),
        (s, value) => Put(value, ref s.PaymentService),
        (s, value) => Put(value, ref s.IronSourceFacade),
        (s, value) => Put(value, ref s.AppsFlyerService),
        (s, value) => Put(value, ref s.FacebookService),
        (s, value) => Put(value, ref s.WebViewService),
        (s, value) => Put(value, ref s.OffersModel),
        (s, value) => Put(value, ref s.SpecialPack),
        (s, value) => Put(value, ref s.SpecialPackNew),
        (s, value) => Put(value, ref s.BoardContractsNotification),
        (s, value) => Put(value, ref s.BoardContracts),
        (s, value) => Put(value, ref s.BoardContractsCycle),
        (s, value) => Put(value, ref s.LeaderBoard),
        (s, value) => Put(value, ref s.Battlepasses),
        (s, value) => Put(value, ref s.TreasureHuntScreen),
        (s, value) => Put(value, ref s.TreasureHuntStages),
        (s, value) => Put(value, ref s.TreasureHunt),
        (s, value) => Put(value, ref s.TreasureHuntRewards),
        (s, value) => Put(value, ref s.TreasureHuntShop),
        (s, value) => Put(value, ref s.TreasureHuntQuests),
        (s, value) => Put(value, ref s.Challenges),
        (s, value) => Put(value, ref s.ModelsController),
        (s, value) => Put(value, ref s.AppTrackingTransparencyModel),
        (s, value) => Put(value, ref s.MaterialModel),
        (s, value) => Put(value, ref s.GameValue),
        (s, value) => Put(value, ref s.EventsModel),
        (s, value) => Put(value, ref s.Achievements),
        (s, value) => Put(value, ref s.NotificationModel),
        (s, value) => Put(value, ref s.LostTreasures),
        (s, value) => Put(value, ref s.BuildablesModel),
        (s, value) => Put(value, ref s.Barrels),
        (s, value) => Put(value, ref s.FriendsModel),
        (s, value) => Put(value, ref s.Decorations),
        (s, value) => Put(value, ref s.MuseumModel),
        (s, value) => Put(value, ref s.VesselsModel),
        (s, value) => Put(value, ref s.SailorsModel),
        (s, value) => Put(value, ref s.Subscription),
        (s, value) => Put(value, ref s.CaptainsModel),
        (s, value) => Put(value, ref s.CaptainsNewModel),
        (s, value) => Put(value, ref s.CaptainsNewController),
        (s, value) => Put(value, ref s.MapModel),
        (s, value) => Put(value, ref s.MapModelController),
        (s, value) => Put(value, ref s.ContractorsModel),
        (s, value) => Put(value, ref s.ContractorsController),
        (s, value) => Put(value, ref s.GlobalContractorsModel),
        (s, value) => Put(value, ref s.OutpostsModel),
        (s, value) => Put(value, ref s.OutpostsModelController),
        (s, value) => Put(value, ref s.SocialContracts),
    ];

    private static Slots? _slots;

    public static bool Exists => _slots is not null;

    /// <summary>The steps of the start are still running.</summary>
    public static bool IsStarting { get; set; }

    public static IStage NativeStage => _slots!.NativeStage!;

    public static SessionData SessionData => _slots!.SessionData!;

    public static GameSettingsModel GameSettings => _slots!.GameSettings!;

    public static SynchronizedTime SynchronizedTime => _slots!.SynchronizedTime!;

    public static SharedDispatcher SharedDispatcher => _slots!.SharedDispatcher!;

    /// <summary>The controls of the scenes.</summary>
    public static GameContextControl Control => _slots!.GameContextControl ??= new GameContextControl();

    public static LogstashLogTarget Logstash => _slots!.Logstash!;

    /// <summary>Only testers have one.</summary>
    public static TestersConsole? TestersConsole => _slots!.TestersConsole;

    public static DefinitionsDatabase Definitions => _slots!.Definitions!;

    /// <summary>The player as records and formulas see them.</summary>
    public static IPlayerFigures PlayerFigures => _slots!.PlayerFigures!;

    public static ContentSettings ContentSettings => _slots!.ContentSettings!;

    public static GridSettings GridSettings => _slots!.GridSettings!;

    public static LightSettings LightSettings => _slots!.LightSettings!;

    public static IFeatureModel Features => _slots!.Features!;

    public static Filelist Filelist => _slots!.Filelist!;

    public static AssetStorage AssetStorage => _slots!.AssetStorage!;

    /// <summary>Hands the pointer to the scene that is shown.</summary>
    public static UIInteractionService ScreenInteraction => _slots!.ScreenInteraction!;

    public static CommunicationStack CommunicationStack => _slots!.CommunicationStack!;

    public static Heartbeat Heartbeat => _slots!.Heartbeat!;

    public static SoundService SoundService => _slots!.SoundService!;

    public static Localization Localization => _slots!.Localization!;

    public static RemoteConfig RemoteConfig => _slots!.RemoteConfig!;

    public static LoginData LoginData => _slots!.LoginData!;

    public static MobileAppService AppService => _slots!.MobileAppService!;

    public static UIFactory UIFactory => _slots!.UIFactory!;

    public static UIFramework UIFramework => _slots!.UIFramework!;

    /// <summary>The window manager, once the game has begun.</summary>
    public static UIService UI => _slots!.UIService!;

    public static ThemeLoader ThemeLoader => _slots!.ThemeLoader!;

    /// <summary>The look of the city outside events, for those who know no scene.</summary>
    public static string DefaultCitySuffix => ThemeLoader.DefaultCitySuffix;

    /// <summary>Null until the player may enter the city.</summary>
    public static CityScreen? CityScreen => _slots!.CityScreen;

    /// <summary>Null until the player may enter the city.</summary>
    public static MapScreen? MapScreen => _slots!.MapScreen;
    /// <summary>Made after the city has been entered.</summary>
    public static EffectsScreen? EffectsScreen => _slots!.EffectsScreen;

    public static PlayerModel PlayerModel => _slots!.PlayerModel!;

    public static QuestsModel Quests => _slots!.Quests!;

    /// <summary>Null once the player has had all lessons.</summary>
    public static PersonalGuideModelNew? PersonalGuideModelNew => _slots!.PersonalGuideModelNew;

    public static PersonalGuideControllerNew? PersonalGuideControllerNew => _slots!.PersonalGuideControllerNew;

    public static IVideoRewardsService VideoService => _slots!.VideoService!;

    public static ISignInWithAppleService SignInWithAppleService => _slots!.SignInWithAppleService!;

    public static IOfferwallService OfferwallService => _slots!.OfferwallService!;

    public static IAppTrackingTransparencyService AppTrackingTransparencyService => _slots!.AppTrackingTransparencyService!;

    public static IPaymentService PaymentService => _slots!.PaymentService!;

    public static IIronSourceFacade IronSourceFacade => _slots!.IronSourceFacade!;

    public static IAppsFlyerTrackingService AppsFlyerService => _slots!.AppsFlyerService!;

    public static IFacebookService FacebookService => _slots!.FacebookService!;

    public static HostWebViewService WebViewService => _slots!.WebViewService!;

    public static OffersModel OffersModel => _slots!.OffersModel!;

    public static SpecialPackModel SpecialPack => _slots!.SpecialPack!;

    public static SpecialPackNewModel SpecialPackNew => _slots!.SpecialPackNew!;

    public static BoardContractsNotificationModel BoardContractsNotification => _slots!.BoardContractsNotification!;

    public static BoardContractsModel BoardContracts => _slots!.BoardContracts!;

    public static BoardContractsCycleModel BoardContractsCycle => _slots!.BoardContractsCycle!;

    public static LeaderBoardModel LeaderBoard => _slots!.LeaderBoard!;

    public static BattlepassesModel Battlepasses => _slots!.Battlepasses!;

    /// <summary>Null until a hunt is announced.</summary>
    public static ITreasureHuntScreen? TreasureHuntScreen => _slots!.TreasureHuntScreen;

    public static TreasureHuntStagesModel TreasureHuntStages => _slots!.TreasureHuntStages!;

    public static TreasureHuntModel TreasureHunt => _slots!.TreasureHunt!;

    public static TreasureHuntRewardsModel TreasureHuntRewards => _slots!.TreasureHuntRewards!;

    public static TreasureHuntShopModel TreasureHuntShop => _slots!.TreasureHuntShop!;

    public static TreasureHuntQuests TreasureHuntQuests => _slots!.TreasureHuntQuests!;

    public static ChallengesModel Challenges => _slots!.Challenges!;

    public static ModelsController ModelsController => _slots!.ModelsController!;

    public static AppTrackingTransparencyModel AppTrackingTransparencyModel => _slots!.AppTrackingTransparencyModel!;

    public static MaterialModel MaterialModel => _slots!.MaterialModel!;

    public static GameValue GameValue => _slots!.GameValue!;

    public static EventsModel EventsModel => _slots!.EventsModel!;

    public static AchievementsModel Achievements => _slots!.Achievements!;

    public static NotificationModel NotificationModel => _slots!.NotificationModel!;

    public static LostTreasuresModel LostTreasures => _slots!.LostTreasures!;

    public static BuildablesModel BuildablesModel => _slots!.BuildablesModel!;

    public static FriendsModel FriendsModel => _slots!.FriendsModel!;

    public static BarrelsModel Barrels => _slots!.Barrels!;

    public static DecorationsModel Decorations => _slots!.Decorations!;

    public static MuseumModel MuseumModel => _slots!.MuseumModel!;

    public static VesselsModel VesselsModel => _slots!.VesselsModel!;

    public static SubscriptionModel Subscription => _slots!.Subscription!;

    public static SailorsModel SailorsModel => _slots!.SailorsModel!;

    public static CaptainsModel CaptainsModel => _slots!.CaptainsModel!;

    public static CaptainsNewModel CaptainsNewModel => _slots!.CaptainsNewModel!;

    public static CaptainsNewController CaptainsNewController => _slots!.CaptainsNewController!;

    public static MapModel MapModel => _slots!.MapModel!;

    public static MapModelController MapModelController => _slots!.MapModelController!;

    public static ContractorsModel ContractorsModel => _slots!.ContractorsModel!;

    public static ContractorsModelController ContractorsController => _slots!.ContractorsController!;

    public static GlobalContractorsModel GlobalContractorsModel => _slots!.GlobalContractorsModel!;

    public static OutpostsModel OutpostsModel => _slots!.OutpostsModel!;

    public static OutpostsModelController OutpostsModelController => _slots!.OutpostsModelController!;

    public static SocialContractsModel SocialContracts => _slots!.SocialContracts!;

    public static PendingRewards PendingRewards => _slots!.PendingRewards;

    /// <summary>All that was set here and is part of the saved city, in the order of its coming.</summary>
    public static IReadOnlyList<ISavedModel> SavedModels => _slots!.SavedModels;

    public static void SetValue(object? value)
    {
        var slots = _slots ??= new Slots();
        var found = false;
        if (value is not null)
        {
            foreach (var put in ClassMap)
                found |= put(slots, value);
        }
        if (value is ISavedModel saved)
        {
            slots.SavedModels.RemoveAll(older => older.GetType() == saved.GetType());
            slots.SavedModels.Add(saved);
        }
        else if (!found)
        {
            Log.Verbose(LogLevel.Fatal, "Mapping for {0} not declared!", tags: [LogTag.AppInit], parameters: [value]);
        }
    }

    /// <summary>Makes the control that answers the player in this scene. It registers itself in <see cref="Control"/>.</summary>
    public static void StartControl(BaseScreen screen) => _ = screen switch
    {
        CityScreen city => new Windows.CityScreenUIControl(city),
        MapScreen map => new MapScreenUIControl(map),
        ITreasureHuntScreen lagoon => new Windows.TreasureHuntScreenUIControl(lagoon),
        _ => (BaseScreenControl?)null,
    };

    /// <summary>Halts the game: nothing happens by itself any more, and everything can still be read.</summary>
    public static void Stop()
    {
        if (_slots is not { } slots)
            return;
        slots.CommunicationStack?.Stop();
        slots.SynchronizedTime?.Stop();
        slots.ModelsController?.Dispose();
        slots.CaptainsNewController?.Dispose();
        slots.ContractorsController?.Dispose();
        slots.MapModelController?.Dispose();
        slots.OutpostsModelController?.Dispose();
        slots.Barrels?.Dispose();
        slots.FacebookService?.Dispose();
        slots.PaymentService?.Dispose();
        slots.GameContextControl?.Stop();
        slots.CityScreen?.PauseInteraction();
        slots.TreasureHuntScreen?.PauseInteraction();
        slots.ScreenInteraction?.Dispose();
        Log.Info("stop() finished");
    }

    /// <summary>Ends the session, whatever part of it was built; the next value set begins a new one.</summary>
    /// <param name="disposeScenes">Runs last: windows and controls may still touch their scene when they stop.</param>
    public static void Dispose(Action? disposeScenes = null)
    {
        if (_slots is not { } slots)
            return;
        slots.SharedDispatcher?.AppDisposeStarted.Dispatch();
        Log.Info("calling dispose()");
        Stop();
        slots.PersonalGuideControllerNew?.Dispose();
        slots.GameContextControl?.Dispose();
        slots.UIService?.Dispose();
        slots.ThemeLoader?.Dispose();
        slots.AssetStorage?.Dispose();
        slots.MapModel?.Dispose();
        slots.GameValue?.Dispose();
        slots.OutpostsModel?.Dispose();
        slots.FriendsModel?.Dispose();
        slots.MuseumModel?.Dispose();
        slots.LostTreasures?.Dispose();
        slots.LeaderBoard?.Dispose();
        slots.BuildablesModel?.Dispose();
        slots.PlayerModel?.Dispose();
        slots.SharedDispatcher?.Dispose();
        slots.EventsModel?.Dispose();
        slots.SoundService?.Dispose();
        slots.SailorsModel?.Dispose();
        slots.NotificationModel?.Dispose();
        slots.SocialContracts?.Dispose();
        slots.CaptainsModel?.Dispose();
        slots.VesselsModel?.Dispose();
        slots.OffersModel?.Dispose();
        slots.ContractorsModel?.Dispose();
        slots.GlobalContractorsModel?.Dispose();
        slots.Quests?.Dispose();
        slots.SpecialPack?.Dispose();
        slots.SpecialPackNew?.Dispose();
        slots.Battlepasses?.Dispose();
        slots.TreasureHuntShop?.Dispose();
        slots.UIFactory?.Destroy();
        slots.VideoService?.Dispose();
        slots.OfferwallService?.Dispose();
        slots.IronSourceFacade?.Dispose();
        slots.AppTrackingTransparencyService?.Dispose();
        slots.Heartbeat?.Dispose();
        slots.MobileAppService?.Dispose();
        slots.AppsFlyerService?.Dispose();
        slots.TestersConsole?.Dispose();
        slots.Challenges?.Dispose();
        slots.ContentSettings?.Dispose();
        ContextEventDispatcher.RemoveAll();
        GTween.AbortAll();
        disposeScenes?.Invoke();
        CameraGroup.Cleanup();
        _slots = null;
        Log.Info("dispose() finished");
    }

    private static bool Put<T>(object value, ref T? slot)
        where T : class
    {
        if (value is not T fitting)
            return false;
        slot = fitting;
        return true;
    }

    private sealed class Slots
    {
        public readonly List<ISavedModel> SavedModels = [];
        public readonly PendingRewards PendingRewards = new();
        public IStage? NativeStage;
        public SessionData? SessionData;
        public GameSettingsModel? GameSettings;
        public SynchronizedTime? SynchronizedTime;
        public SharedDispatcher? SharedDispatcher;
        public GameContextControl? GameContextControl;
        public LogstashLogTarget? Logstash;
        public TestersConsole? TestersConsole;
        public DefinitionsDatabase? Definitions;
        public IPlayerFigures? PlayerFigures;
        public ContentSettings? ContentSettings;
        public GridSettings? GridSettings;
        public LightSettings? LightSettings;
        public IFeatureModel? Features;
        public Filelist? Filelist;
        public AssetStorage? AssetStorage;
        public UIInteractionService? ScreenInteraction;
        public SoundService? SoundService;
        public Localization? Localization;
        public RemoteConfig? RemoteConfig;
        public LoginData? LoginData;
        public MobileAppService? MobileAppService;
        public UIFactory? UIFactory;
        public UIFramework? UIFramework;
        public UIService? UIService;
        public ThemeLoader? ThemeLoader;
        public CityScreen? CityScreen;
        public MapScreen? MapScreen;
        public EffectsScreen? EffectsScreen;
        public CommunicationStack? CommunicationStack;
        public Heartbeat? Heartbeat;
        public PlayerModel? PlayerModel;
        public QuestsModel? Quests;
        public PersonalGuideModelNew? PersonalGuideModelNew;
        public PersonalGuideControllerNew? PersonalGuideControllerNew;
        public IVideoRewardsService? VideoService;
        public ISignInWithAppleService? SignInWithAppleService;
        public IOfferwallService? OfferwallService;
        public IAppTrackingTransparencyService? AppTrackingTransparencyService;
        public IPaymentService? PaymentService;
        public IIronSourceFacade? IronSourceFacade;
        public IAppsFlyerTrackingService? AppsFlyerService;
        public IFacebookService? FacebookService;
        public HostWebViewService? WebViewService;
        public OffersModel? OffersModel;
        public SpecialPackModel? SpecialPack;
        public SpecialPackNewModel? SpecialPackNew;
        public BoardContractsNotificationModel? BoardContractsNotification;
        public BoardContractsModel? BoardContracts;
        public BoardContractsCycleModel? BoardContractsCycle;
        public LeaderBoardModel? LeaderBoard;
        public BattlepassesModel? Battlepasses;
        public ITreasureHuntScreen? TreasureHuntScreen;
        public TreasureHuntStagesModel? TreasureHuntStages;
        public TreasureHuntModel? TreasureHunt;
        public TreasureHuntRewardsModel? TreasureHuntRewards;
        public TreasureHuntShopModel? TreasureHuntShop;
        public TreasureHuntQuests? TreasureHuntQuests;
        public ChallengesModel? Challenges;
        public ModelsController? ModelsController;
        public AppTrackingTransparencyModel? AppTrackingTransparencyModel;
        public MaterialModel? MaterialModel;
        public GameValue? GameValue;
        public EventsModel? EventsModel;
        public AchievementsModel? Achievements;
        public NotificationModel? NotificationModel;
        public LostTreasuresModel? LostTreasures;
        public BuildablesModel? BuildablesModel;
        public BarrelsModel? Barrels;
        public FriendsModel? FriendsModel;
        public DecorationsModel? Decorations;
        public MuseumModel? MuseumModel;
        public VesselsModel? VesselsModel;
        public SailorsModel? SailorsModel;
        public SubscriptionModel? Subscription;
        public CaptainsModel? CaptainsModel;
        public CaptainsNewModel? CaptainsNewModel;
        public CaptainsNewController? CaptainsNewController;
        public MapModel? MapModel;
        public MapModelController? MapModelController;
        public ContractorsModel? ContractorsModel;
        public ContractorsModelController? ContractorsController;
        public GlobalContractorsModel? GlobalContractorsModel;
        public OutpostsModel? OutpostsModel;
        public OutpostsModelController? OutpostsModelController;
        public SocialContractsModel? SocialContracts;
    }
}
