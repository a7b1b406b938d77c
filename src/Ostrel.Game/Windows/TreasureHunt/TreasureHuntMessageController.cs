/*
 * Shows a countdown to the start while the hunt is waiting, and after it a view with or without
 * rewards. Begin chooses by the state in the message, and OnOk claims what is left before it
 * closes. Both ask HasRewards, so the claim is sent just when the rewards were offered.
 */
namespace Ostrel.Game.Windows;

/// <summary>Stands in for the lagoon before the hunt and after it.</summary>
public sealed class TreasureHuntMessageController : Window<TreasureHuntMessageData>
{
    [Component] private Image? imgShip;
    [Component] private IHaveText lblCountdown = null!;
    [Component] private IHaveInteraction btnOk = null!;

    public TreasureHuntMessageController() => AddTrait(KeyboardTrait.CloseStatic());

    private bool HasRewards => Data is { State: TileMapState.Cooldown, Claimables: true };

    protected override void Begin(TreasureHuntMessageData message)
    {
        if (message.State == TileMapState.Waiting)
            CountdownOf(lblCountdown).Start(message.StartTime, style: CountdownStyle.Clock);
        else if (message.State == TileMapState.Cooldown)
            View.CurrentState = "COOLDOWN";
        // HasRewards implies cooldown, so this comes on top of the state set above.
        if (HasRewards)
            View.CurrentState = "REWARDS";
        imgShip?.Picture.Show(Thumbnail.Ship, message.ShipModel);
        MapButton(btnOk, OnOk);
    }

    private void OnOk()
    {
        if (HasRewards)
            new TreasureHuntOpenQuestsRewardsClaimAll(Data.MapDefId).Execute();
        Close();
    }
}
