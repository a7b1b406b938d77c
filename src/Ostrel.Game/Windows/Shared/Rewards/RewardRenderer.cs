namespace Ostrel.Game.Windows;

/// <summary>The card of most lists of rewards. The list's context names a state of its look.</summary>
public sealed class RewardRenderer : RewardRow
{
    public override void SetContext(object? context)
    {
        base.SetContext(context);
        if (context is not null)
            View.CurrentState = UIText.Of(context);
    }

    protected override bool HasPicture(ObjectType? type) => type != ObjectType.PrestigePoint;

    protected override void ShowFigures(ShipDefinition ship) => new ShipStats(View).Show(ship);
}
