namespace Ostrel.Game.Windows;

/// <summary>The sign under a visiting ship that says how long it stays.</summary>
public sealed class OfferCountdown : Window<ShipModel>
{
    private const int Yellow = 0xF7D400;

    [Component] private Label lblText = null!, lblTime = null!;
    [Component] private UIGroup grpSign = null!;
    [Component] private Group grpTime = null!;

    public OfferCountdown() => AddTrait(new ToggleVisibilityOnUI(UIView.ShipsOffer));

    /// <summary>All that is to be seen of it, which may stand beside its place.</summary>
    public UIGroup Sign => grpSign;

    /// <summary>Its widest line.</summary>
    public Group Time => grpTime;

    /// <summary>0 for a ship that offers nothing, or whose offer is unknown.</summary>
    public static int GetEndTime(ShipModel ship)
    {
        return ship.SourceType switch
        {
            SourceType.ItemsOffer => ship.OfferCreated + Find<ItemsOfferDefinition>(ObjectType.ItemsOffer)?.Duration,
            SourceType.MerchantOffer => ship.OfferCreated + Find<MerchantOfferDefinition>(ObjectType.MerchantOffer)?.OfferTime,
            SourceType.VintageOffer => Find<VintageOfferDefinition>(ObjectType.VintageOffer)?.EndTime,
            _ => null,
        } ?? 0;

        T? Find<T>(ObjectType type)
            where T : Definition => GameContext.Definitions.GetDefinition<T>(type, ship.OfferId);
    }

    protected override void Begin(ShipModel ship)
    {
        lblText.Text = "SPVO003".Localized();
        lblText.TextColor = Yellow;
        CountdownOf(lblTime).Start(GetEndTime(ship), style: CountdownStyle.Clock);
        MapSignal(grpSign.Interaction.OnTriggered, () => GameContext.Control.City?.HandleUp(ship));
        MapListener(ship, ShipModelEvent.StateChanged, Redraw);
    }

    protected override void Draw(ShipModel ship)
    {
        if (ship.State != ShipState.AtDocks)
            Close();
    }
}
