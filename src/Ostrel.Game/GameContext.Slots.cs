/*
 * Holds a session's objects in one Slots instance that is filled by reflection, not by an
 * assignment for each class. GameContext.SetValue creates the instance on first use and passes the
 * object to Put, which picks the fields of ClassMap that can hold it and remembers that choice by
 * runtime type in SlotsOfType. An ISavedModel also goes into SavedModels, whether or not a field
 * fits. A field's declared type alone decides what lands in it; its name plays no part.
 */
using System.Reflection;
using Ostrel.Game.App;
using Ostrel.Game.Scenes;
using Ostrel.Game.Windows;

namespace Ostrel.Game;

/// <content>What one session holds, and which object goes where.</content>
public static partial class GameContext
{
    /// <summary>
    /// Leaving out readonly fields keeps SavedModels and PendingRewards from being replaced by a
    /// registered object. GetFields returns public fields only, so a private one added to Slots
    /// would stay empty. Put tests with IsInstanceOfType, so an object fills each slot typed as its
    /// own class, a base class or an interface it implements, and a later match overwrites an
    /// earlier one.
    /// </summary>
    private static readonly FieldInfo[] ClassMap = [.. typeof(Slots).GetFields().Where(static slot => !slot.IsInitOnly)];

    /// <summary>
    /// A slot is null until a matching object is registered. SlotsOfType keeps fields, not objects,
    /// so its entries stay valid for a new instance of this class.
    /// </summary>
    private sealed class Slots
    {
        /// <summary>
        /// Keyed by runtime type, so there is one model for each. SetValue removes the old entry
        /// before it adds the new one, which moves a model registered again to the end of the
        /// order.
        /// </summary>
        public readonly OrderedDictionary<Type, ISavedModel> SavedModels = [];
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
        /// <summary>
        /// BattlepassesModel is an ISavedModel too, so one SetValue call stores the same object
        /// here and in SavedModels.
        /// </summary>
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
        /// <summary>
        /// BattlepassesModel.Init asks this model whether the event of a pass is active, so it has
        /// to be registered before that.
        /// </summary>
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
