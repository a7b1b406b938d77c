namespace Ostrel.Game.Commands;

/// <summary>Reports what the player answered when he was asked how he likes the game.</summary>
public sealed class RateBoxTrackingCommand(string type) : BaseCommand
{
    public const string HavingFunRemindLater = "having_fun_remind_later";
    public const string HavingFunRatedAtShop = "having_fun_rated_at_shop";
    public const string NotHavingFunManual = "not_having_fun_manual";
    public const string NotHavingFunSupport = "not_having_fun_support";
    public const string NotHavingFunClosed = "not_having_fun_closed";
    public const string Closed = "closed";

    protected override void Run() => Tasks.AddTask(new RateBoxTrackingTask { Type = type });
}
