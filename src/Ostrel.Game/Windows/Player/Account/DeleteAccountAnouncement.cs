/*
 * Counts down to the deletion of the account and offers to keep it. The button sends a
 * KeepAccountTask and waits, and the window closes only when a response confirms that very action.
 */
using System.Text.Json;

namespace Ostrel.Game.Windows;

/// <summary>Counts down to the server time at which the account is deleted. The only way back into the game is to keep it.</summary>
public sealed class DeleteAccountAnouncement : Window<int>
{
    [Component] private Label lblTime = null!;
    [Component] private Button btnKeepAccount = null!;

    protected override void Begin(int deleteWillOccureAt)
    {
        MapButton(btnKeepAccount, OnBtnKeepAccount);
        var countdown = CountdownOf(lblTime);
        countdown.Start(deleteWillOccureAt, OnTimeOver, CountdownStyle.Clock);
        // The time may already have passed when the window opens, in which case it goes straight
        // to OUT_OF_TIME.
        if (countdown.IsOver)
            OnTimeOver();
    }

    private void OnTimeOver() => View.CurrentState = "OUT_OF_TIME";

    private void OnBtnKeepAccount()
    {
        View.CurrentState = "WAITING";
        MapListener(GameContext.CommunicationStack, CommunicationStackEvent.ResponseRecieved, OnResponseRecieved);
        GameContext.CommunicationStack.AddTask(new KeepAccountTask());
    }

    private void OnResponseRecieved(CommunicationStackEvent response)
    {
        // One response can hold the results of several tasks, so the whole array is searched. A
        // missing array, another action or a result other than OK leaves the window waiting.
        if (new JsonView(response.Data).Value("task") is { ValueKind: JsonValueKind.Array } results
            && results.EnumerateArray().Select(static result => new JsonView(result)).Any(IsKept))
        {
            Close();
        }

        static bool IsKept(JsonView result) => result.Text("action") == "keep_account" && result.Text("result") == "OK";
    }
}
