namespace Ostrel.Game.Windows;

/// <summary>How much of a goal is delivered or under way, and paler what the chosen ship would add.</summary>
public sealed class DeliveryBar(IView view) : ViewPart(view)
{
    [Component] private ProgressBar pbDelivered = null!, pbShipDeliver = null!;

    public void Show(Objective objective, Load load)
    {
        pbDelivered.Value = Share(objective.Covered);
        pbShipDeliver.Value = load.Total < 1 ? 0 : Share(objective.Covered + load.Total);

        double Share(double amount) => objective.Goal < 1 ? 0 : amount / objective.Goal * pbDelivered.Max;
    }
}
