/*
 * Gives static access to the models and controllers of the running session. Each property reads
 * from the shared _slots object, which Dispose sets to null at the very end, so a read without a
 * session throws a NullReferenceException. The exclamation marks only silence the compiler: a slot
 * that is not filled yet comes back as null and fails where the caller uses it. Fetch values anew
 * after a restart instead of keeping them, because Game.Start ends the old session before the next
 * one is built.
 */
using Ostrel.Game.Windows;

namespace Ostrel.Game;

/// <content>The player's state, and those who keep it in step.</content>
public static partial class GameContext
{
    /// <summary>The player as records and formulas see them.</summary>
    public static IPlayerFigures PlayerFigures => _slots!.PlayerFigures!;

    /// <summary>
    /// Must be filled before Game.OnInitComplete runs, which asks it for UIScale and TweenUI before
    /// building the UIService.
    /// </summary>
    public static IFeatureModel Features => _slots!.Features!;

    /// <summary>
    /// Game.Enter takes Pid and DeleteWillOccureAt from it, so it must be filled by then.
    /// </summary>
    public static PlayerModel PlayerModel => _slots!.PlayerModel!;

    public static QuestsModel Quests => _slots!.Quests!;

    /// <summary>Null once the player has had all lessons.</summary>
    public static PersonalGuideModelNew? PersonalGuideModelNew => _slots!.PersonalGuideModelNew;

    /// <summary>
    /// May be null, so callers have to check. Stop does not touch it; Dispose ends it right after
    /// Stop, before UIService and PlayerModel.
    /// </summary>
    public static PersonalGuideControllerNew? PersonalGuideControllerNew => _slots!.PersonalGuideControllerNew;

    public static OffersModel OffersModel => _slots!.OffersModel!;

    public static SpecialPackModel SpecialPack => _slots!.SpecialPack!;

    public static SpecialPackNewModel SpecialPackNew => _slots!.SpecialPackNew!;

    public static BoardContractsNotificationModel BoardContractsNotification => _slots!.BoardContractsNotification!;

    public static BoardContractsModel BoardContracts => _slots!.BoardContracts!;

    public static BoardContractsCycleModel BoardContractsCycle => _slots!.BoardContractsCycle!;

    public static LeaderBoardModel LeaderBoard => _slots!.LeaderBoard!;

    public static BattlepassesModel Battlepasses => _slots!.Battlepasses!;

    public static TreasureHuntStagesModel TreasureHuntStages => _slots!.TreasureHuntStages!;

    public static TreasureHuntModel TreasureHunt => _slots!.TreasureHunt!;

    public static TreasureHuntRewardsModel TreasureHuntRewards => _slots!.TreasureHuntRewards!;

    public static TreasureHuntShopModel TreasureHuntShop => _slots!.TreasureHuntShop!;

    public static TreasureHuntQuests TreasureHuntQuests => _slots!.TreasureHuntQuests!;

    public static ChallengesModel Challenges => _slots!.Challenges!;

    /// <summary>
    /// Game.Enter calls GoToCity on it, then GoToMap if the last view was at sea. Stop disposes it
    /// while PlayerModel and MapModel can still be read.
    /// </summary>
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

    /// <summary>
    /// Disposed in Stop along with the controllers, not later with PlayerModel and MapModel.
    /// </summary>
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

    /// <summary>
    /// Goes before MapModel: Dispose calls Stop, which disposes this controller, and only then
    /// disposes the model.
    /// </summary>
    public static MapModelController MapModelController => _slots!.MapModelController!;

    public static ContractorsModel ContractorsModel => _slots!.ContractorsModel!;

    public static ContractorsModelController ContractorsController => _slots!.ContractorsController!;

    public static GlobalContractorsModel GlobalContractorsModel => _slots!.GlobalContractorsModel!;

    public static OutpostsModel OutpostsModel => _slots!.OutpostsModel!;

    public static OutpostsModelController OutpostsModelController => _slots!.OutpostsModelController!;

    public static SocialContractsModel SocialContracts => _slots!.SocialContracts!;

    /// <summary>
    /// Needs no exclamation mark at the end, as its slot is not declared nullable; a missing
    /// session still throws.
    /// </summary>
    public static PendingRewards PendingRewards => _slots!.PendingRewards;

    /// <summary>All that was set here and is part of the saved city, in the order of its coming.</summary>
    public static IReadOnlyList<ISavedModel> SavedModels => _slots!.SavedModels.Values;
}
