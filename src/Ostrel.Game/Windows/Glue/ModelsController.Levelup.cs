namespace Ostrel.Game.Windows;

/// <content>What a new level opens.</content>
public sealed partial class ModelsController
{
    private const int SecondsUntilNextTreasureTry = 30;

    /// <summary>The window of a new level waits until no other is open; the guide wants it at once.</summary>
    public bool LazyLevelup { get; set; } = true;

    /// <summary>Levels that wait for their window, the oldest first. They belong to the session, never to the next account.</summary>
    public Queue<LevelupDTO> PendingLevelups { get; } = [];

    private static void AskForWrecksOf(int level)
    {
        foreach (var wreck in GameContext.Definitions.GetAll<ShipwreckDefinition>(ObjectType.Shipwreck))
        {
            if (wreck.Enabled && wreck.PlayerLevel == level)
                new RegenerateShipwrecksCommand().Execute();
        }
    }

    private static void SetupMissingBarrels()
    {
        if (!GameContext.Barrels.IsBarrelActive)
            SetupBarrel();
        if (!GameContext.Barrels.IsOfferwallBarrelActive)
            SetupOfferwallBarrel();
        if (!GameContext.Barrels.IsVideoRewardBarrelActive)
            SetupVideoRewardBarrel(Now);
    }

    private static void OpenLocationsOf(int level)
    {
        MapLocationModel[] opened = [.. LocationRules.AllPlaces.Where(place => !place.IsHidden && place.ReqPlayerLevel == level)];
        // They were made many levels ago, perhaps: a player who has not left the game since would get that level's pay.
        foreach (var contractor in opened.OfType<ContractorModel>().Where(static contractor => contractor.IsUntouched))
            contractor.BeginContract(1);
        foreach (var outpost in opened.OfType<OutpostModel>())
            outpost.SizeForPlayer();
        Notify(opened);
    }

    /// <summary>A treasure drifts in only while the player looks at his harbour.</summary>
    private static void AddTreasureByLevel()
    {
        var time = GameContext.SynchronizedTime;
        if (time.HasTrigger(AddTreasureByLevel))
            return;
        if (GameContext.CityScreen is not { IsRendered: true } || GameContext.UI.IsSomethingCoveringScreen() || GameContext.Control.City is { IsBuilding: true })
            time.AddTrigger(AddTreasureByLevel, SecondsUntilNextTreasureTry);
        else
            GameContext.LostTreasures.AddTreasureByLevel(GameContext.PlayerModel.Level);
    }

    private void OnPlayerLevelChanged(PlayerModelEvent rise)
    {
        var level = GameContext.PlayerModel.Level;
        if (GameContext.Subscription.UnlockedAtLevel(rise.CurrentLevel))
            UpdateSubscription();
        else
            UpdateSubscriptionShip();
        GameContext.OffersModel.TriggerMerchantOfferSwitch();
        var events = GameContext.EventsModel.CheckLevelLockedEvents(level);
        GameContext.MapModel.UpdateLocationStats();
        GameContext.MapModel.UnhideLocations();
        Notify(GameContext.MapModel.GetLocations(ObjectType.Supplier).OfType<SupplierModel>().Where(supplier => supplier.MaterialUnlocksAtLevel(level)));
        // With the switch on they were reported as they began.
        if (!GameContext.Features.IsEnabled(Feature.ClientActivateEvent))
            events.ForEach(ReportEventStart);
        AskForWrecksOf(level);
        SetupMissingBarrels();
        GameContext.CaptainsModel.UpdateEventCaptains();
        OpenLocationsOf(level);

        var levelup = DTOUtil.GetLevelUpDTO(rise.RewardLevel, rise.CurrentLevel);
        GameContext.PendingRewards.Hold(levelup, levelup.Rewards.Where(static reward => reward.IsGranted), new RewardTerms(SourceType.Reward, level));
        if (GameContext.UI is not { } ui)
            return;
        // Layouts now speak of coins.
        if (GameContext.PlayerModel.IsAtLastLevel)
            GameContext.UIFactory.ClearDescriptorCache();
        ShowLevelup(ui, levelup);
        AddTreasureByLevel();
    }

    private void ShowLevelup(UIService ui, LevelupDTO levelup)
    {
        if (ui.ControllerFor(UIView.LevelUp) is Levelup open)
        {
            open.AddLevelData(levelup);
            return;
        }
        PendingLevelups.Enqueue(levelup);
        if (!LazyLevelup)
            ui.ShowView(UIView.LevelUp, UILayerType.LevelUp);
        else if (PendingLevelups.Count == 1)
            ui.LazyShowView(UIView.LevelUp, UILayerType.LevelUp);
    }
}
