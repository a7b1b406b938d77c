using Ostrel.Game.Models;
using Ostrel.Game.Services;
using Ostrel.Game.UI;
using Ostrel.UI;

namespace Ostrel.Game.Windows;

public sealed record MuseumConfirmationData(ShipModel Ship, Action Confirm);

/// <summary>A ship never comes back from the museum, so the player is asked.</summary>
public sealed class MuseumConfirmation : Window<MuseumConfirmationData>
{
    [Component] private Button btnNo = null!, btnConfirm = null!;

    public MuseumConfirmation() => AddTrait(KeyboardTrait.CloseStatic());

    protected override void Begin(MuseumConfirmationData question)
    {
        MapButton(btnNo, () => Answer(null));
        MapButton(btnConfirm, () => Answer(question.Confirm));
    }

    private void Answer(Action? consequence)
    {
        PlayFx(FxKey.UiClose);
        consequence?.Invoke();
        Close();
    }
}
