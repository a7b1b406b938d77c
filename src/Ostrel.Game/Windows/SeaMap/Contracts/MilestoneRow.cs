namespace Ostrel.Game.Windows;

/// <summary>The chest of one milestone, open once it is claimed. A click tells what may be in it. The list's context is the window's errand.</summary>
public abstract class MilestoneRow : Row<GlobalContractorMilestoneDefinition>
{
    [Component] private Image imgChest = null!;
    [Component] private Button btnChest = null!;

    protected GlobalContractorErrand Errand => (GlobalContractorErrand)Context!;

    protected bool IsConfirmed => Index < Errand.Place.MilestoneConfirmedLevel;

    /// <summary>The one that the points go to now.</summary>
    protected bool IsCurrent => Index == Errand.Place.MilestoneConfirmedLevel;

    protected override void Begin(GlobalContractorMilestoneDefinition milestone) =>
        MapButton(btnChest, () => GlobalContractorChest.Open(Errand.Place, Index));

    protected override void Draw(GlobalContractorMilestoneDefinition milestone)
    {
        View.CurrentState = IsConfirmed ? "CONFIRMED" : "default";
        imgChest.Picture.ShowChest(milestone.Chest, isOpen: IsConfirmed);
    }
}
