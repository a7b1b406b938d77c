/*
 * Asks the player to confirm one option of a crossroad and then carries it out. The choice brings
 * its own callback, through which the window that opened this one learns of the decision.
 */
namespace Ostrel.Game.Windows;

/// <param name="OnConfirmed">Runs after the choice is made.</param>
public sealed record CrossroadChoice(CrossroadModel Crossroad, int OptionIdx, Action OnConfirmed);

/// <summary>Asks once more: the other way stays shut for good.</summary>
public sealed class CrossroadConfirmation : Window<CrossroadChoice>
{
    [Component] private Image imgContractor = null!;
    [Component] private Label? lblName;
    [Component] private Button btnConfirm = null!;

    public CrossroadConfirmation()
    {
        AddTrait(KeyboardTrait.CloseStatic());
        // The place is asked for through a lambda that gives null while the window has no data,
        // since Data cannot be read then.
        AddTrait(new LeavesWithPlace(this, () => HasData ? Data.Crossroad : null));
    }

    protected override void Begin(CrossroadChoice choice)
    {
        var contractor = GameContext.Definitions.GetDefinition<ContractorDefinition>(ObjectType.Contractor, choice.Crossroad.Options[choice.OptionIdx].DestDefId);
        View.CurrentState = choice.OptionIdx == CrossroadDefinition.FirstOption ? "OPTION_ONE" : "OPTION_TWO";
        View.Fill(lblName, (contractor?.NameLoc).Localized());
        imgContractor.Picture.Show(Thumbnail.ContractorHead, contractor?.Picture);
        MapButton(btnConfirm, OnBtnConfirmed);
    }

    private void OnBtnConfirmed()
    {
        // The command runs first, so the callback finds the choice already made; this window
        // closes last.
        new ChooseCrossroadOptionCommand(Data.Crossroad, Data.OptionIdx).Execute();
        Data.OnConfirmed();
        Close();
    }
}
