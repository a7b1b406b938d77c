/*
 * Lets the player pick how many units of one material to discard, then runs the command and
 * closes. The step buttons and the slider all go through SetRemoveAmount, which limits the number
 * and writes it back to labels and slider, so they stay in agreement.
 */
namespace Ostrel.Game.Windows;

/// <summary>Throws some of a material away to make room.</summary>
public sealed class RemoveFromStorage : Window<MaterialVO>
{
    [Component] private Label lblName = null!, lblDesc = null!, lblAmount = null!, lblRemoveAmount = null!;
    [Component] private Image imgMaterial = null!;
    [Component] private Button btnPrev = null!, btnNext = null!, btnRemove = null!;
    [Component] private Slider sldrRemove = null!;

    private double _removeAmount;

    public RemoveFromStorage()
    {
        AddTrait(KeyboardTrait.CloseStatic());
        AddTrait(new PagingButtons());
    }

    /// <summary>
    /// Whole units only: an amount of 7.8 counts as 7.
    /// </summary>
    private double Owned => Math.Floor(Data.Amount);

    protected override void Begin(MaterialVO material)
    {
        PlayFx(FxKey.UiOpen);
        lblName.Text = material.NameLoc.Localized();
        lblDesc.Text = material.DescLoc.Localized();
        imgMaterial.Picture.ShowMaterial(material.Id);
        View.CurrentState = material.Disposable ? "default" : "NOT_DISPOSABLE";
        // Leaves before any button is mapped, so a material that cannot be discarded has no
        // working controls here.
        if (!material.Disposable)
            return;
        (sldrRemove.Min, sldrRemove.Max) = (1, Owned);
        // The slider's range is set just before, so that this first value falls inside it; the
        // call also fills both labels.
        SetRemoveAmount(1);
        MapStep(btnPrev, () => SetRemoveAmount(_removeAmount - 1));
        MapStep(btnNext, () => SetRemoveAmount(_removeAmount + 1));
        MapSignal(sldrRemove.OnValueChanged, () => SetRemoveAmount(sldrRemove.Value));
        MapButton(btnRemove, OnBtnRemoveTriggered);
    }

    private void SetRemoveAmount(double value)
    {
        // Rounds down, then caps, then lifts to 1. With 7 owned, 9.4 becomes 7, 3.9 becomes 3 and
        // 0 becomes 1. Applying it to its own result changes nothing, so writing the slider's
        // value back settles at once.
        _removeAmount = Math.Max(1, Math.Min(Math.Floor(value), Owned));
        lblRemoveAmount.Text = Utils.FormatNumber(_removeAmount);
        // Shows what would remain: removing 3 of 7 leaves 4.
        lblAmount.Text = Utils.FormatNumber(Owned - _removeAmount);
        sldrRemove.Value = _removeAmount;
    }

    private void OnBtnRemoveTriggered()
    {
        PlayFx(FxKey.UiClicked);
        new RemoveMaterialCommand(Data.Id, _removeAmount).Execute();
        Close();
    }
}
