/*
 * Draws the player's row from the challenge itself and turns a click on either join button into a
 * ChallengeOptInMessageData for the window that hosts the row.
 */
namespace Ostrel.Game.Windows;

/// <summary>The player's own row: his result so far, or the button with which he joins.</summary>
public sealed class ChallengeGroupCurrentPlayerRenderer : ChallengeGroupRenderer<ChallengeData>
{
    [Component] private IHaveInteraction? btnFreeOptIn, btnPayedOptIn;

    protected override void Begin(ChallengeData challenge)
    {
        base.Begin(challenge);
        MapButton(btnFreeOptIn, OnOptIn);
        MapButton(btnPayedOptIn, OnOptIn);
        // Whether joining is possible depends on the time, which can run out without any event
        // from the model.
        MapTrigger(DrawOptIn, 1, repeat: true);
    }

    protected override void Draw(ChallengeData challenge)
    {
        var own = challenge.Player;
        ShowPlayer(own);
        DrawOptIn();
        if (challenge.Joined)
            ShowResult(ChallengeTexts.Result(own.Rank, own.TopPercents), challenge.Points, challenge.GetEveryoneMilestoneByPlayerData(own), isOwn: true);
    }

    private void DrawOptIn()
    {
        var state = Item.Joined ? "OPT_IN_OFF" : Item.JoinAvailable(GameContext.SynchronizedTime.Timestamp) ? "FREE_OPT_IN_ON" : "OPT_IN_DISABLED";
        // The trigger comes here again and again; the state is set only when it differs.
        if (!View.IsCurrentState(state))
            View.CurrentState = state;
    }

    private void OnOptIn() => Tell(new ChallengeOptInMessageData(Item.IncrementedId, Item.EndTime));
}
