/*
 * Both buttons lead to the same handler, which tries to join the challenge named by the data and
 * then closes. Meanwhile a countdown runs to the end time.
 */
namespace Ostrel.Game.Windows;

/// <summary>Asks whether the player wants to join a group challenge.</summary>
public sealed class ChallengeOptInMessageController : Window<ChallengeOptInMessageData>
{
    [Component] private IHaveInteraction btnOk = null!, btnPay = null!;
    [Component] private IHaveText lblCollectIn = null!;

    public ChallengeOptInMessageController() => AddTrait(KeyboardTrait.CloseStatic("btnCancel"));

    protected override void Begin(ChallengeOptInMessageData data)
    {
        MapButton(btnOk, OnOk);
        MapButton(btnPay, OnOk);
        CountdownOf(lblCollectIn).Start(data.EndTime);
    }

    private void OnOk()
    {
        // The outcome of TryExecute is not waited on: the window closes either way.
        new ChallengeOptInCommand(Data.ChallengeIncrementId).TryExecute();
        Close();
    }
}

public sealed record ChallengeOptInMessageData(int ChallengeIncrementId, int EndTime);
