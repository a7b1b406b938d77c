namespace Ostrel.Game.Windows;

/// <summary>A reward of any kind on a card: its picture and amount, a captain with his bonus, a ship with its figures.</summary>
public abstract class RewardRow : PlainRewardRow
{
    protected override void Draw(IReward reward)
    {
        base.Draw(reward);
        var isFigure = reward.ObjectType == ObjectType.Captain || reward.ObjectType == ObjectType.Ship;
        switch (isFigure ? GameContext.Definitions.GetDefinition(reward.ObjectType!, reward.DefId) : null)
        {
            case CaptainDefinition captain:
                View.CurrentState = "CAPTAIN";
                ShowBonus(captain);
                break;
            case ShipDefinition ship:
                View.CurrentState = "SHIP";
                ShowFigures(ship);
                break;
            default:
                View.ChangeStateToDefault();
                break;
        }
    }

    protected virtual void ShowBonus(CaptainDefinition captain) => new CaptainBonusView(View).Show(captain);

    protected virtual void ShowFigures(ShipDefinition ship)
    {
    }
}
