using Ostrel.Game.Windows;

namespace Ostrel.Game.App;

/// <summary>Makes the player's state from the answer to the login.</summary>
public sealed partial class ModelsInitStep()
    : SequenceStep("models", typeof(LoginInitStep), typeof(DefinitionsInitStep), typeof(ServicesInitStep))
{
    public override void Start()
    {
        Build(Context.GetValue<LoginData>(SequenceContext.LoginData)!.Data);
        Success();
    }

    /// <summary>The services and the definitions must be there.</summary>
    public static void Build(JsonView login)
    {
        CreateModels();
        GameContext.CommunicationStack.SnapshotGameState = GameStateSnapshot.Take;
        ServerPushes.Map(GameContext.CommunicationStack);
        FillModels(login);
    }

    private static T Register<T>(T model)
    {
        GameContext.SetValue(model);
        return model;
    }

    /// <summary>A constructor finds only what stands above it.</summary>
    private static void CreateModels()
    {
        Register(new PlayerModel());
        Register(new PlayerFigures());
        Register(new FeatureModel());
        Register(new EventsModel());
        Register(new BuildablesModel());
        Register(new GameValue());
        Register(new ContractorsModel());
        Register(new GlobalContractorsModel());
        Register(new OutpostsModel());
        Register(new SailorsModel());
        Register(new CaptainsModel());
        Register(new CaptainsNewModel());
        Register(new VesselsModel());
        Register(new OffersModel());
        Register(new MaterialModel());
        Register(new AchievementsModel());
        Register(new MapModel());
        Register(new FriendsModel());
        Register(new SocialContractsModel());
        Register(new SpecialPackModel());
        Register(new SpecialPackNewModel());
        Register(new BarrelsModel());
        Register(new MuseumModel());
        Register(new NotificationModel());
        Register(new LostTreasuresModel());
        Register(new QuestsModel());
        Register(new BoardContractsNotificationModel());
        Register(new BoardContractsModel());
        Register(new BoardContractsCycleModel());
        Register(new LeaderBoardModel());
        Register(new BattlepassesModel());
        Register(new SubscriptionModel());
        Register(new TreasureHuntStagesModel());
        Register(new TreasureHuntModel(GameContext.MaterialModel));
        Register(new TreasureHuntRewardsModel());
        Register(new TreasureHuntShopModel());
        Register(new TreasureHuntQuests());
        Register(new DecorationsModel());
        Register(new ChallengesModel());
        Register(new ModelsController());
    }

    /// <summary>The order is binding: each model may ask those that were filled before it.</summary>
    private static void FillModels(JsonView login)
    {
        // The player.
        GameContext.GameValue.Init(login);
        GameContext.PlayerModel.Init(login);
        ((FeatureModel)GameContext.Features).Init(login);
        Register(new AppTrackingTransparencyModel()).Initialize(login);
        var videoRewards = Register(new VideoRewardsModel());
        videoRewards.Initialize(login);
        GameContext.VideoService.Init(GameContext.PlayerModel.Pid, videoRewards, GameContext.AppTrackingTransparencyModel);
        GameContext.OfferwallService.Init(GameContext.PlayerModel.Pid);
        GameContext.EventsModel.Init(GameContext.PlayerModel.Level, login);

        // The city.
        GameContext.BuildablesModel.Init(login);
        new DecorationsInitializeCommand().Execute();
        new DecorationsUpdateCommand(login.Object(DecorationsModel.LoginKey)).Execute();

        // Its sailors.
        GameContext.SailorsModel.Init(login.Int("sailors"), GameContext.BuildablesModel.GetBuildings());

        // The sea map.
        FillSeaMap(login);

        // The museum.
        GameContext.MuseumModel.Init(login);

        // The fleet comes after all places that a ship may be sailing to.
        GameContext.CaptainsModel.InitCaptains(login);
        GameContext.CaptainsNewModel.InitCaptains(login);
        GameContext.CaptainsNewModel.UpdateGacha(login);
        ShipDock.Init();
        GameContext.VesselsModel.InitBoatDocks();
        GameContext.VesselsModel.InitBoats(login);
        GameContext.VesselsModel.InitShips(login);

        // Sources that no ship has begun to serve follow the player's level.
        GameContext.MapModel.UpdateLocationStats();

        // Visiting ships.
        GameContext.OffersModel.Init(login);

        // The stock.
        GameContext.MaterialModel.InitMaterials(login);
        GameContext.MaterialModel.DispatchUpdate();
        GameContext.Achievements.InitAchievements(login);
        GameContext.SpecialPackNew.Init(login);

        // Badges, and what floats in the harbour.
        GameContext.NotificationModel.Init(login);
        GameContext.LostTreasures.Init(login);
        GameContext.Barrels.Init(login);

        // What runs for days.
        GameContext.Quests.Init(login);
        GameContext.Battlepasses.Init(login);
        new SubscriptionUpdateCommand(login.Object("subscription")).Execute();

        // The tavern's clock.
        Register(new CaptainsNewController()).Init(GameContext.CaptainsNewModel);

        // The clocks of the sea map.
        Register(new ContractorsModelController()).Init(GameContext.ContractorsModel);
        Register(new MapModelController()).Init(GameContext.MapModel);
        Register(new OutpostsModelController()).Init(GameContext.OutpostsModel);

        // What follows from all of it.
        GameContext.ModelsController.Init();

        // The treasure hunt.
        new TreasureHuntSetUp(login).Execute();

        // The competition among the harbours.
        new LeaderBoardUpdateCommand(login.Object(TagName.Leaderboard)).Execute();
        GameContext.LeaderBoard.SetWatcher(new LeaderBoardWatcher());

        // The notice board. Its badges listen first.
        GameContext.BoardContractsNotification.Init();
        new BoardContractsUpdateCommand(login.Object("board_contract")).Execute();
        new BoardContractCyclesInitializeCommand(login.Object("board_contract_cycle")).Execute();
        GameContext.BoardContracts.SetWatcher(new BoardContractsWatcher());
        GameContext.BoardContractsCycle.SetWatcher(new BoardContractsCycleWatcher());

        // Ruins take the ground that is left.
        Register(new RuinPlacer()).Generate(login);

        // The challenges, of which the competition is one.
        GameContext.Challenges.SetWatcher(new ChallengesWatcher());
        GameContext.Challenges.SetCheckRewardWatcher(new ChallengesCheckRewardWatcher());
        new ChallengeInitializeCommand().Execute();
        new ChallengesUpdateCommand(login.Object(TagName.ChallengeSystem), isInitializing: true).Execute();

        // The guide.
        if (login.Object("personal_guide")?.Flag("is_active") == true)
        {
            Register(new PersonalGuideModelNew()).Init(login);
            Register(new PersonalGuideControllerNew()).Init();
        }
    }
}
