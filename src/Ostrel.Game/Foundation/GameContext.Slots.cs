/*
 * Stores the objects of a session in typed slots and finds the slot for an object by its type. A
 * row of ClassMap receives the slots and an object, and passes the object with one field to Put.
 * Put fills the field if the object fits its declared type, and reports whether it did. To add a
 * kind of object, declare a nullable field in Slots and add a row for it to ClassMap; without the
 * row, the table cannot fill the field. SavedModels and PendingRewards have no row, because they
 * are created together with the slots.
 */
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

/// <content>What one session holds, and which object goes where.</content>
public static partial class GameContext
{
    /// <summary>
    /// One row for each nullable field of Slots. The compiler infers T from the field, so the
    /// field's declared type alone decides what a row accepts. A SessionData, for example, is
    /// refused by the first row, since it is no IStage, and stored by the second, which returns
    /// true. The rows capture nothing and get the slots as an argument, so one static table serves
    /// whichever Slots object it is given. An object that fits the types of two fields would be
    /// accepted by both rows, so keep the declared types distinct enough to tell objects apart.
    /// </summary>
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

    /// <summary>
    /// The slot is passed by reference, so the assignment reaches the field itself and not a copy.
    /// The class constraint makes T? a reference that may be null, which matches the fields.
    /// </summary>
    private static bool Put<T>(object value, ref T? slot)
        where T : class
    {
        // Derived classes and implementations of an interface fit too. Null fits no type, so a
        // slot cannot be emptied this way: the call returns false and the slot keeps its object.
        if (value is not T fitting)
            return false;
        // A later object of the same type replaces the earlier one, which is neither disposed nor
        // told.
        slot = fitting;
        return true;
    }

    /// <summary>
    /// A class, not a struct, so that the rows of ClassMap write to the caller's object and not to
    /// a copy. The members are fields because a property cannot be passed by reference to Put. A
    /// new instance starts with every nullable slot empty, so code that reads one must reckon with
    /// null until an object has been put there.
    /// </summary>
    private sealed class Slots
    {
        /// <summary>
        /// Keyed by type, so there is at most one saved model for each key. Enumeration follows the
        /// order of insertion, which a plain Dictionary does not promise.
        /// </summary>
        public readonly OrderedDictionary<Type, ISavedModel> SavedModels = [];
        /// <summary>
        /// Exists from the start, so unlike the slots below it needs no check for null.
        /// </summary>
        public readonly PendingRewards PendingRewards = new();
        public IStage? NativeStage;
        /// <summary>
        /// The choice of content server lives in this object, so a new SessionData begins with the
        /// first server again.
        /// </summary>
        public SessionData? SessionData;
        public GameSettingsModel? GameSettings;
        public SynchronizedTime? SynchronizedTime;
        /// <summary>
        /// Its signals belong to the instance: whoever subscribed to an earlier one hears nothing
        /// from its replacement.
        /// </summary>
        public SharedDispatcher? SharedDispatcher;
        public GameContextControl? GameContextControl;
        public LogstashLogTarget? Logstash;
        public TestersConsole? TestersConsole;
        public DefinitionsDatabase? Definitions;
        public IPlayerFigures? PlayerFigures;
        public ContentSettings? ContentSettings;
        public GridSettings? GridSettings;
        public LightSettings? LightSettings;
        /// <summary>
        /// Declared by its interface, so any implementation fits. Put does not carry listeners over
        /// from one feature model to the next.
        /// </summary>
        public IFeatureModel? Features;
        public Filelist? Filelist;
        public AssetStorage? AssetStorage;
        public UIInteractionService? ScreenInteraction;
        public SoundService? SoundService;
        public Localization? Localization;
        /// <summary>
        /// Present does not mean answered: until Initialize has run, its switches are all off.
        /// </summary>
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
        /// <summary>
        /// This slot and the other interface slots below accept whichever implementation is
        /// supplied, so readers can rely only on the interface.
        /// </summary>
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
        /// <summary>
        /// Type and field differ in name here. Only the type matters to the row in ClassMap, so
        /// renaming the field does not change what is stored in it.
        /// </summary>
        public ContractorsModelController? ContractorsController;
        public GlobalContractorsModel? GlobalContractorsModel;
        public OutpostsModel? OutpostsModel;
        public OutpostsModelController? OutpostsModelController;
        public SocialContractsModel? SocialContracts;
    }
}
