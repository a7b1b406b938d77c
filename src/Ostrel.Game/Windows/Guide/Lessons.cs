/*
 * Turns a task into the controller that teaches it. Create looks the type up in its own table
 * first; a type not listed there goes on to CreateForCaptains, but only while the NewCaptains
 * feature is enabled, and otherwise gives null. Each match builds a new controller around the
 * task, and nothing is kept here. Building one can already have an effect:
 * FirstShipDockedControllerNew and SourceRaisedController start to listen to game events in their
 * constructors, so two controllers for one such task would both listen. Types that end in Nsf have
 * arms of their own, so the flow is settled by the task's type and not here.
 */
namespace Ostrel.Game.Windows;

/// <summary>Which class teaches which kind of lesson.</summary>
public static class Lessons
{
    /// <summary>Null for a kind that this session does not teach.</summary>
    public static PersonalTaskControllerNew? Create(PersonalTaskNew task) => task.Type switch
    {
        PersonalTaskTypeNew.GameStart => new GameStartController(task),
        PersonalTaskTypeNew.RenovationExplain => new RenovationExplainController(task),
        PersonalTaskTypeNew.SendFirstShip => new SendFirstShipControllerNew(task),
        PersonalTaskTypeNew.SendFirstShipNsf => new SendFirstShipControllerNewNSF(task),
        PersonalTaskTypeNew.ConfirmContractor => new ConfirmContractorController(task),
        PersonalTaskTypeNew.ConfirmContractorNsf => new ConfirmContractorControllerNSF(task),
        PersonalTaskTypeNew.MaindockRenovation => new MainDockRenovationController(task),
        PersonalTaskTypeNew.BuyFirstShip => new BuyFirstShipControllerNew(task),
        PersonalTaskTypeNew.Exploration => new ExplorationController(task),
        PersonalTaskTypeNew.ExplorationNsf => new ExplorationControllerNSF(task),
        PersonalTaskTypeNew.FishingpierRenovation => new FishingPierRenovationController(task),
        PersonalTaskTypeNew.SawmillRenovation => new SawmillRenovationController(task),
        PersonalTaskTypeNew.RunSawmillProduction => new RunSawmillProductionControllerNew(task),
        PersonalTaskTypeNew.Exploration2 => new Exploration2Controller(task),
        PersonalTaskTypeNew.Exploration2Nsf => new Exploration2ControllerNSF(task),
        PersonalTaskTypeNew.CaptainsTasklist => new CaptainsTasklistControllerNew(task),
        PersonalTaskTypeNew.UpgradeSawmill => new UpgradeSawmillControllerNew(task),
        PersonalTaskTypeNew.UpgradeBigWorkshop => new UpgradeBigworkshopControllerNew(task),
        PersonalTaskTypeNew.ShipCrew => new ShipCrewControllerNew(task),
        PersonalTaskTypeNew.WarehouseOpened => new WarehouseOpenedControllerNew(task),
        PersonalTaskTypeNew.FirstShipDocked => new FirstShipDockedControllerNew(task),
        PersonalTaskTypeNew.SourceRaised => new SourceRaisedController(task),
        PersonalTaskTypeNew.DecorationHighlightRenovable => new DecorationHighlightRenovableGuideNew(task),
        PersonalTaskTypeNew.DecorationRenovate => new DecorationRenovateGuideNew(task),
        PersonalTaskTypeNew.DecorationHighlightRenovated => new DecorationHighlightRenovatedGuideNew(task),
        PersonalTaskTypeNew.DecorationShopping => new DecorationShoppingGuideNew(task),
        PersonalTaskTypeNew.TreasureHuntEnter => new TreasureHunt1EnterGuideNew(task),
        PersonalTaskTypeNew.TreasureHuntOpenChest => new TreasureHunt2ChestOpenGuideNew(task),
        PersonalTaskTypeNew.TreasureHuntOpenIsland => new TreasureHunt3IslandOpenGuideNew(task),
        PersonalTaskTypeNew.TreasureHuntClaimIsland => new TreasureHunt4IslandRewardsGuideNew(task),
        PersonalTaskTypeNew.OpenBoardContracts => new OpenBoardContractsControllerNew(task),
        PersonalTaskTypeNew.SelectBoardContract => new SelectBoardContractControllerNew(task),
        PersonalTaskTypeNew.CollectBoardContract => new CollectBoardContractControllerNew(task),
        PersonalTaskTypeNew.ShowPrestigeCycle => new ShowPrestigeCycleControllerNew(task),
        PersonalTaskTypeNew.ChallengesOpen => new ChallengesOpenGuide(task),
        PersonalTaskTypeNew.ChallengesSelectPersonal => new ChallengesSelectPersonalGuide(task),
        PersonalTaskTypeNew.ChallengesInPersonal => new ChallengesPersonalGuide(task),
        PersonalTaskTypeNew.ChallengesFinish => new ChallengesFinishGuide(task),
        PersonalTaskTypeNew.ShipTokenUpgrade => new ShipTokenUpgradeControllerNew(task),
        PersonalTaskTypeNew.TokenCrossroad => new TokenCrossroadController(task),
        PersonalTaskTypeNew.IntroSpeech => new IntroSpeechControllerNew(task),
        _ => GameContext.Features.IsEnabled(Feature.NewCaptains) ? CreateForCaptains(task) : null,
    };

    /// <summary>
    /// Reached only through the last arm of Create, which has checked the feature, so these arms do
    /// not check it again. AdmiralsInfo, for example, gets a controller while NewCaptains is
    /// enabled and null while it is not, whereas ShipCrew stands in Create and is taught either
    /// way. The choice of table therefore decides whether a lesson depends on the feature. A type
    /// listed in both would be taken by Create, and its arm here would not be used. One listed in
    /// neither gives null without any error, so a new kind of lesson needs its arm in one of them.
    /// </summary>
    private static PersonalTaskControllerNew? CreateForCaptains(PersonalTaskNew task) => task.Type switch
    {
        PersonalTaskTypeNew.TavernRenovation => new TavernRenovationGuide(task),
        PersonalTaskTypeNew.AdmiralsIntroductionFull => new AdmiralsIntroductionFullGuide(task),
        PersonalTaskTypeNew.AdmiralsIntroductionHire => new AdmiralsIntroductionHireGuide(task),
        PersonalTaskTypeNew.AdmiralsUsage => new AdmiralsUsageGuide(task),
        PersonalTaskTypeNew.AdmiralsUsageNsf => new AdmiralsUsageGuideNSF(task),
        PersonalTaskTypeNew.AdmiralsLevelup => new AdmiralsLevelupGuide(task),
        PersonalTaskTypeNew.AdmiralsMaxLevel => new AdmiralsMaxLevelGuide(task),
        PersonalTaskTypeNew.AdmiralsNextRank => new AdmiralsNextRankGuide(task),
        PersonalTaskTypeNew.AdmiralsInfo => new AdmiralsInfo(task),
        PersonalTaskTypeNew.ShardsIntoXp => new ShardsIntoXPGuide(task),
        _ => null,
    };
}
