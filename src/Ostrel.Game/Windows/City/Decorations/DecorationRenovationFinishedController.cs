using Ostrel.Game.Commands;
using Ostrel.Game.Foundation;
using Ostrel.Game.Scenes;
using Ostrel.Game.Services;
using Ostrel.UI;

namespace Ostrel.Game.Windows;

/// <summary>Over a slot whose renovation waits for a tap, on the bubble or on the slot.</summary>
public sealed class DecorationRenovationFinishedController : DecorationBubble
{
    [Component] private Button btnApply = null!;

    public Button BtnApply => btnApply;

    public string? GetKeyForGuide() => SlotKey;

    public void GuideTrigger()
    {
        PlayFx(FxKey.BuildingUpgradeClicked);
        new DecorationConfirmRenovationCommand(Data.Key).Execute();
        Close();
    }

    protected override void Begin(DecorationViewData slot)
    {
        MapButton(btnApply, GuideTrigger);
        MapSignal(GameContext.SharedDispatcher.InteractableClicked, OnInteractableClicked);
    }

    private void OnInteractableClicked(object tapped)
    {
        if (tapped is DecorationPosition position && position.Key == Data.Key)
            GuideTrigger();
    }
}
