using Ostrel.Game.Definitions;
using Ostrel.Game.Foundation;
using Ostrel.Game.Models;
using Ostrel.Game.Services;
using Ostrel.Game.UI;
using Ostrel.UI;

namespace Ostrel.Game.Windows;

/// <summary>How much there is of a material that the player wants, how much is coming, and the way to more of it.</summary>
public sealed class BoardContractsRequirementsInfoController : Window<int>
{
    [Component] private Label lblName = null!, lblOwnAmount = null!, lblInProdAmount = null!, lblEnRoute = null!, lblMoreHere = null!, lblGoTo = null!, lblOther = null!;
    [Component] private Image imgRequirement = null!;
    [Component] private Button btnGoTo = null!, btnOther = null!;

    public BoardContractsRequirementsInfoController() => AddTrait(KeyboardTrait.CloseStatic());

    protected override void Begin(int material)
    {
        var city = GameContext.BuildablesModel;
        var enRoute = GameContext.VesselsModel.CountCommoditiesOnTheWay(material);
        var inProduction = city.CommoditesCountInProduction(material) + city.CommoditesCountInProductionQueues(material);
        View.CurrentState = (enRoute > 0, inProduction > 0) switch
        {
            (true, false) => "EN_ROUTE",
            (false, true) => "IN_PRODUCTION",
            _ => "default",
        };
        imgRequirement.Picture.ShowMaterial(material);
        lblName.Text = Material.NameLoc(material).Localized();
        lblOwnAmount.Text = Utils.FormatNumber(Math.Floor(GameContext.MaterialModel.GetAmount(material)));
        lblEnRoute.Text = Utils.FormatNumber(enRoute);
        lblInProdAmount.Text = Utils.FormatNumber(inProduction);
        var sources = MaterialSource.Of(material);
        var (best, other) = (sources.ElementAtOrDefault(0), sources.ElementAtOrDefault(1));
        View.SetSwitch("OTHER", other is not null);
        lblMoreHere.Visible = best is not null;
        lblMoreHere.Text = (best is { IsOnlyOnTheWay: true } ? "BOARD_WAY_HERE" : "BOARD_MORE_HERE").Localized();
        if (best is not null)
            lblGoTo.Text = best.NameLoc.Localized();
        lblOther.Text = other?.NameLoc.Localized();
        MapButton(btnGoTo, () => GoTo(best));
        MapButton(btnOther, () => GoTo(other));
    }

    private void GoTo(MaterialSource? source)
    {
        PlayFx(FxKey.UiClicked);
        Close();
        source?.Visit();
    }
}
