/*
 * Draws a place in the museum's first list and turns its buttons into requests. Museum fills the
 * list with exhibits and with two shared markers, AddShip and UpgradeMuseumSlot, which Draw tells
 * apart by comparison. Clicks go through Ask to the list's control signal, and so to OnRequest in
 * Museum.
 */
namespace Ostrel.Game.Windows;

/// <summary>One place of the museum: with its ship, empty, or still to be built.</summary>
public sealed class MuseumRenderer : Row<MuseumVO>
{
    [Component] private Button btnAdd = null!, btnAddSlots = null!, btnDetails = null!;
    [Component] private Label lblAddSlots = null!;

    protected override void Begin(MuseumVO item)
    {
        MapButton(btnAdd, AskForShips);
        // The page says why there are none.
        MapRefusal(btnAdd, AskForShips);
        // The item goes along because Museum finds the page to open by looking for this same
        // exhibit among its items.
        MapButton(btnDetails, () => Ask(new MuseumRequest(MuseumWindowSignal.Details, item)));
        MapButton(btnAddSlots, () => Ask(new MuseumRequest(MuseumWindowSignal.UpgradeMuseum, item)));
    }

    protected override void Draw(MuseumVO item)
    {
        View.CurrentState = item == MuseumVO.AddShip ? "ADD_SHIP" : item == MuseumVO.UpgradeMuseumSlot ? "MORE_SLOTS" : "default";
        if (item == MuseumVO.UpgradeMuseumSlot
            && DTOUtil.GetUpgradeBuildingDTO(GameContext.BuildablesModel.GetBuildingByType(BuildingType.Museum)!) is UpgradeMuseumDTO upgrade)
        {
            // Shows the places gained, not the new total: going from 6 slots to 8 gives 2.
            View.Fill(lblAddSlots, upgrade.NewSlots - upgrade.CurrentSlots);
        }

        btnAdd.Enabled = ShipActions.GetMuseumCandidates().Any();
        var marks = new ShopMarks(View);
        marks.ShowId($"{item.InstId} ({item.DefId})");
        marks.ShowNew(item.ShipModel?.Definition);
        // Places without a ship end here, as there are no stats or stars to show.
        if (item.ShipModel is not { } ship)
            return;
        new ShipCardStats(View).Show(ship.Definition);
        new Stars(View, gap: 1).ShowShip(ship.Definition, item.Level);
    }

    private void AskForShips() => Ask(new MuseumRequest(MuseumWindowSignal.AddToMuseum));

    private void Ask(MuseumRequest request)
    {
        PlayFx(FxKey.UiClicked);
        Tell(request);
    }
}
