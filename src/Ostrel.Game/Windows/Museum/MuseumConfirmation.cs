namespace Ostrel.Game.Windows;

/// <summary>A ship never comes back from the museum, so the player is asked.</summary>
public sealed class MuseumConfirmation : Window<Action>
{
    [Component] private Button btnNo = null!, btnConfirm = null!;

    public MuseumConfirmation() => AddTrait(KeyboardTrait.CloseStatic());

    protected override void Begin(Action confirm)
    {
        MapButton(btnNo, () => Answer(null));
        MapButton(btnConfirm, () => Answer(confirm));
    }

    private void Answer(Action? consequence)
    {
        PlayFx(FxKey.UiClose);
        consequence?.Invoke();
        Close();
    }
}
