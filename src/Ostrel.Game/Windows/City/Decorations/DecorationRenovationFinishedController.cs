/*
 * A tap on the button or on the slot itself plays a sound, confirms the renovation and closes the
 * bubble, all through GuideTrigger.
 */
namespace Ostrel.Game.Windows;

/// <summary>Over a slot whose renovation waits for a tap.</summary>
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

    protected override void Begin(DecorationViewData slot) => MapButtonAndSlot(btnApply, GuideTrigger);
}
