namespace Ostrel.Game.App;

/// <summary>
/// A season brings a calendar of its own, and a session keeps the one of its login. In a game that stays open the next season begins
/// with a new login, as soon as the player has nothing open and nothing in hand.
/// </summary>
public sealed class SeasonEnd
{
    private readonly Action _beginNext;
    private readonly Alarm _alarm;

    /// <summary>It ends with the session's clock.</summary>
    public SeasonEnd(Action beginNext)
    {
        (_beginNext, _alarm) = (beginNext, new Alarm(Look));
        if (GameContext.LoginData.Data.Int("season_end") is > 0 and var end)
            _alarm.Set(end);
    }

    /// <summary>In a window that is put away a new session would begin to play its music.</summary>
    private static bool IsPlayerFree => GameContext.AppService.IsActive
        && !GameContext.UI.IsAnythingOpen
        && !GameContext.NativeStage.IsPressed
        && GameContext.VesselsModel.GetSendShipData() is null;

    private void Look()
    {
        if (IsPlayerFree)
            _beginNext();
        else
            _alarm.Set(GameContext.SynchronizedTime.Timestamp + 1);
    }
}
