namespace Ostrel.Game.Windows;

/// <summary>
/// Does what follows from an event of one model and belongs to no single model. It listens while the models are still being
/// filled, so every handler bears with half a world and without a screen.
/// </summary>
public sealed partial class ModelsController : IDisposable
{
    private readonly EventMap _eventMap = new();
    private readonly DailyQuestReset _dailyQuestReset = new();

    public ModelsController()
    {
        _eventMap.Map(GameContext.PlayerModel, PlayerModelEvent.LevelChanged, OnPlayerLevelChanged);
        MapCityListeners();
        MapFleetListeners();
        MapOfferListeners();
        MapSeaMapListeners();
        MapServerListeners();
        MapTreasureHuntListeners();
    }

    private static int Now => GameContext.SynchronizedTime.Timestamp;

    /// <summary>Sets going what needs all models filled.</summary>
    public void Init()
    {
        ProcessBoatDocks();
        SetupBarrel();
        SetupVideoRewardBarrel();
        SetupOfferwallBarrel();
        OpenRateBox();
        GenerateObjectivesForGlobalContractors(GameContext.GlobalContractorsModel.GetContractors());
        if (HasOlderTavern)
            DrawCaptains();
        CollectPaidSlots();
        UpdateSubscription();
        _dailyQuestReset.SetResetAtDailyQuest();
        TileMapDefinitionTools.LinkDefinitions(GameContext.Definitions);
    }

    public void Dispose()
    {
        _dailyQuestReset.Dispose();
        _subscriptionEnd.Dispose();
        _eventMap.Clear();
    }
}
