/*
 * Fills three numbered cards from a price list, leaving picture and amount to PriceSlots and
 * adding the mark and stock itself.
 */
using Ostrel.Game.Definitions;
using Ostrel.Game.Foundation;
using Ostrel.Game.UI;
using Ostrel.UI;

namespace Ostrel.Game.Windows;

/// <summary>A price of up to three materials on cards, each with a mark that says whether the player has enough.</summary>
public sealed class PriceCards(IView view) : ViewPart(view)
{
    private const int Cards = 3;

    public void Show(IReadOnlyList<PriceData> price)
    {
        for (var number = 1; number <= Cards; number++)
        {
            // Null past the end of the list, so a price of one material hides cards 2 and 3.
            var part = price.ElementAtOrDefault(number - 1);
            Control<IBaseControl>("grpMat")!.Visible = part is not null;
            PriceSlots.SetOneMatUI(part, Control<Image>("imgMat") ?? Control<Image>("imgPrice"), Control<Label>("lblMat") ?? Control<Label>("lblPrice"));
            if (part is null)
                continue;
            var owned = GameContext.MaterialModel.GetAmount(part.DefId);
            Control<Image>("imgMark")!.Picture.ShowIcon(owned < part.Amount ? "warning" : "check");
            var stock = Control<Label>("lblOwned")!;
            stock.Visible = owned < part.Amount;
            // Rounded down for display only: 4.7 owned of 5 fills in 4.
            View.Fill(stock, Utils.FormatNumber(Math.Floor(owned)));

            // Adds the current card's number to the name: "grpMat" becomes "grpMat2" on the second
            // pass.
            T? Control<T>(string id)
                where T : class => View.Find<T>(id + number);
        }
    }
}
