/*
 * Holds what the older windows for wrecks and treasures share. Begin builds the costs part, and
 * Draw uses the shortage it reports to set the view state. On sending, the current states are
 * noted in the errand.
 */
namespace Ostrel.Game.Windows;

/// <summary>A wreck or a treasure in the older flow.</summary>
public abstract class BaseSalvageSendShip<TPlace> : BaseSendShip<TPlace, SalvageErrand>
    where TPlace : SalvageModel
{
    private VoyageCosts _costs = null!;

    [Component] private Label lblTitle = null!;

    protected BaseSalvageSendShip()
    {
        Keyboard.CloseButton("btnOk");
        OpensBuySailors = AddTrait(new OpensBuySailors(() => Errand, Answer));
        AddTrait(new PositionToMapLocation());
    }

    protected OpensBuySailors OpensBuySailors { get; }

    protected sealed override SalvageErrand CreateErrand(TPlace place) => new(place, olderFlow: true);

    protected override void Begin(SalvageErrand errand)
    {
        PlayFx(FxKey.ChestDestinationOpen);
        _costs = new VoyageCosts(View);
        lblTitle.Text = Data.NameLoc.Localized();
    }

    protected override void Draw(SalvageErrand errand)
    {
        var shortage = _costs.Show(errand, OpensBuySailors);
        // The stage is checked first, so an errand under way never asks for a ship or sailors. Any
        // shortage at all leads to BUY_SAILORS.
        View.CurrentState = errand.Stage != Stage.Open ? "PROGRESS_ON_THE_WAY"
            : Ship is null ? "MISSING_SHIP"
            : shortage == Shortage.None ? "default"
            : "BUY_SAILORS";
    }

    protected sealed override void OnSending()
    {
        PlayFx(FxKey.UiClicked);
        // Several states are joined by commas, so A and B become "A,B".
        Errand.ViewStates = string.Join(',', View.CurrentStates!);
    }
}
