/*
 * Looks up the active challenge of the slot when the command runs, and picks the window by the
 * type of that challenge. Tutorial and personal challenges share one window, a group challenge has
 * its own, and the leaderboard is handed to another command.
 */
namespace Ostrel.Game.Commands;

/// <summary>Opens the window of the challenge that a slot shows. A pause has none.</summary>
public sealed class ChallengesOpenSlotCommand(IChallengeSlotData slot) : BaseCommand
{
    private static readonly Logger Log = Logger.Of<ChallengesOpenSlotCommand>();

    protected override void Run()
    {
        var model = GameContext.Challenges;
        // The slot is only a key here: the model decides what it holds at this moment, which may
        // be nothing.
        if (model.GetActiveChallengeInSlot(slot.DefId) is not { } challenge)
        {
            Log.Warn("Challenge slot {0} contains no challenges", slot.DefId);
            return;
        }
        var data = new ChallengesDetailViewData(model, challenge.IncrementedId);
        switch (challenge.Type)
        {
            case ChallengeType.Tutorial or ChallengeType.Personal:
                GameContext.UI.Show(UIView.ChallengePersonalDetail, UILayerType.Window, data);
                break;
            case ChallengeType.Everyone:
                GameContext.UI.Show(UIView.ChallengeGroupDetail, UILayerType.Window, data);
                // The window opens with what the model already has, and the request for newer data
                // follows.
                new ChallengeGetDataCommand([challenge.IncrementedId]).Execute();
                break;
            case ChallengeType.Leaderboard:
                new LeaderBoardOpenCommand(openedFromChallenges: true).Execute();
                break;
        }
    }
}

public sealed record ChallengesDetailViewData(ChallengesModel Model, int ChallengeIncrementedId);
