using Ostrel.Game.Definitions;
using Ostrel.Game.Foundation;
using Ostrel.UI;

namespace Ostrel.Game.Windows;

/// <summary>A reward of any kind on a card: its picture and amount, a captain with his bonus, a ship with its figures.</summary>
public abstract class RewardRow : Row<IReward>
{
    [Component] private Image imgItem = null!;
    [Component] private IHaveText? lblAmount;

    protected override void Draw(IReward reward)
    {
        lblAmount?.Text = Utils.FormatNumber(AmountOf(reward));
        imgItem.Picture.ShowReward(HasPicture(reward.ObjectType) ? reward.ObjectType : null, reward.DefId);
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

    protected virtual double AmountOf(IReward reward) => reward.Amount;

    protected virtual bool HasPicture(ObjectType? type) => true;

    protected virtual void ShowBonus(CaptainDefinition captain) => new CaptainBonusView(View).Show(captain);

    protected virtual void ShowFigures(ShipDefinition ship)
    {
    }
}
