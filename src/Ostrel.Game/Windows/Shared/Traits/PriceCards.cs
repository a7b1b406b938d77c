namespace Ostrel.Game.Windows;

/// <summary>
/// A price of up to three materials on cards, with what the player has of them. A click on one that he lacks tells him where there is
/// more of it. What costs nothing is called free.
/// </summary>
public sealed class PriceCards : BaseViewController
{
    private const int Cards = 3;

    private IReadOnlyList<PriceData> _price = [];

    public override void Start()
    {
        base.Start();
        for (var index = 0; index < Cards; index++)
        {
            var card = index;
            MapButton(Control<Button>("btnFind", card), () => MaterialSource.Explain(_price[card].DefId));
        }
    }

    public void Show(IReadOnlyList<PriceData> price)
    {
        _price = [.. price.Where(static part => part.Amount > 0)];
        View!.Find<Label>("lblFree")?.Visible = price.Count > 0 && _price.Count == 0;
        for (var card = 0; card < Cards; card++)
        {
            var part = _price.ElementAtOrDefault(card);
            Control<IBaseControl>("grpMat", card)!.Visible = part is not null;
            PriceSlots.SetOneMatUI(
                part, Control<Image>("imgMat", card) ?? Control<Image>("imgPrice", card), Control<Label>("lblMat", card) ?? Control<Label>("lblPrice", card));
            if (part is null)
                continue;
            var owned = GameContext.MaterialModel.GetAmount(part.DefId);
            var isShort = owned < part.Amount;
            Control<Image>("imgMark", card)!.Picture.ShowIcon(isShort ? "signpost" : "check");
            Control<Button>("btnFind", card)!.Visible = isShort;
            View.Fill(Control<Label>("lblOwned", card), Utils.FormatNumber(Math.Floor(owned)));
        }
    }

    private T? Control<T>(string id, int card)
        where T : class => View!.Find<T>(id + (card + 1));
}
