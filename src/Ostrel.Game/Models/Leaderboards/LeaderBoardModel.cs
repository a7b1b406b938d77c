namespace Ostrel.Game.Models;

/// <summary>The competition among the harbours. Whoever changes it announces that afterwards.</summary>
public sealed class LeaderBoardModel : ContextEventDispatcher, IDisposable
{
    private LeaderBoardDefinition? _currentLeaderBoard;
    private LeaderBoardPlayerData? _currentPlayer;
    private ILeaderBoardWatcher? _watcher;
    private bool _isDone;
    private int _endTime;

    public bool DataAvailable => _currentLeaderBoard is not null;

    public int LeaderBoardId => _currentLeaderBoard?.DefId ?? 0;

    public int EventId => _currentLeaderBoard?.EventId ?? 0;

    public string? TitleLoc => _currentLeaderBoard?.TitleLoc;

    public string? InfoTitleLoc => _currentLeaderBoard?.InfoTitleLoc;

    public string? InfoTextLoc => _currentLeaderBoard?.InfoTextLoc;

    public string? EndLoc => _currentLeaderBoard?.EndLoc;

    public string? GoalTitleLoc => _currentLeaderBoard?.GoalLoca;

    public IReadOnlyList<LeaderBoardRewardDefinition> AllFirstPlaceRewards => _currentLeaderBoard?.FirstPlaceRewards ?? [];

    public string? Image => _currentLeaderBoard?.Image;

    public int StartTime => _currentLeaderBoard?.StartTime ?? 0;

    /// <summary>The server's word counts before the definition's.</summary>
    public int EndTime => _endTime > 0 ? _endTime : _currentLeaderBoard?.EndTime ?? 0;

    public int StartShowTime => _currentLeaderBoard?.StartShowTime ?? 0;

    public int EndShowTime => _currentLeaderBoard?.EndShowTime ?? 0;

    public bool IsEndless => _currentLeaderBoard?.IsEndless ?? false;

    public int PlayerLevelLimit => _currentLeaderBoard?.PlayerLevelLimit ?? 0;

    /// <summary>The standings, the best first.</summary>
    public List<LeaderBoardPlayerData> CurrentPlayers { get; private set; } = [];

    /// <summary>From 0; -1 when the player is not listed.</summary>
    public int CurrentPlayerPosition => _currentPlayer is null ? -1 : CurrentPlayers.IndexOf(_currentPlayer);

    public int CurrentPlayerPoints => _currentPlayer?.Rank ?? 0;

    /// <summary>The page that the window shows, also the next time it opens.</summary>
    public LeaderBoardViewTab CurrentTab { get; set; }

    /// <summary>The player's own entry while his result waits for him.</summary>
    public LeaderBoardPlayerData? GetFirstUnclaimedPlayerData() =>
        _currentPlayer is { ConfirmedAt: <= 0 } own && (_isDone || own.Rewards.Count > 0) ? own : null;

    /// <summary>Only while the result is shown. After that the server leaves the prize on the quay.</summary>
    public bool CanClaim(LeaderBoardPlayerData player) =>
        GetFirstUnclaimedPlayerData() == player
        && _currentLeaderBoard?.IsShown(GameContext.SynchronizedTime.Timestamp, GameContext.EventsModel.IsActive(EventId)) == true;

    /// <param name="index">A place, from 1.</param>
    public string? GetChestImageByPlacement(int index) => _currentLeaderBoard?.GetPlacements(index)
        .Select(static band => GameContext.Definitions.GetDefinition<UIChestDefinition>(ObjectType.UiChest, band.UiChestDefId, logMissingDefinition: false))
        .FirstOrDefault(static chest => chest is not null)?.Texture;

    /// <param name="index">A place, from 1.</param>
    public IReadOnlyList<LeaderBoardRewardDefinition>? GetRewardsByPlacement(int index) => _currentLeaderBoard?.GetPlacements(index).FirstOrDefault()?.Rewards;

    public bool IsInShowTimePeriod(int now, bool activeAfterEndTime) => _currentLeaderBoard?.IsInShowTimePeriod(now, activeAfterEndTime) ?? false;

    /// <summary>The same, where its event keeps it shown as long as that runs.</summary>
    public bool IsInShowTimePeriod(int now) => IsInShowTimePeriod(now, GameContext.EventsModel.IsActive(EventId));

    public void SetIsDone(bool value) => _isDone = value;

    public void SetEndTime(int value) => _endTime = value;

    public void SetCurrentLeaderBoard(LeaderBoardDefinition value)
    {
        if (value != _currentLeaderBoard)
            (_endTime, _isDone) = (0, false);
        _currentLeaderBoard = value;
    }

    public void SetPlayers(List<LeaderBoardPlayerData> value) => (CurrentPlayers, _currentPlayer) = (value, value.Find(static player => player.ItIsMe));

    public LeaderBoardPlayerData? GetPlayer(string? playerId) => CurrentPlayers.Find(player => player.Id == playerId);

    public void SetWatcher(ILeaderBoardWatcher watcher) => (_watcher = watcher).Watch(this);

    public void DispatchChanged() => DispatchEvent(new LeaderBoardModelEvent(LeaderBoardModelEvent.Changed));

    public void Dispose()
    {
        _watcher?.Unwatch();
        _watcher = null;
    }
}

public sealed class LeaderBoardModelEvent(EventType<LeaderBoardModelEvent> type) : ContextEvent(type.Name)
{
    public static readonly EventType<LeaderBoardModelEvent> Changed = new("LeaderBoardModelEvent.CHANGED");
    public static readonly EventType<LeaderBoardModelEvent> Expired = new("LeaderBoardModelEvent.EXPIRED");
}
