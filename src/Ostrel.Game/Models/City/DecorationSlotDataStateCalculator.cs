namespace Ostrel.Game.Models;

/// <summary>A slot's state is not stored: it follows from the clock, the player's level and the other slots.</summary>
public static class DecorationSlotDataStateCalculator
{
    public static DecorationState CalculateState(DecorationSlotData slotData, int now) => slotData switch
    {
        { Enabled: false } => DecorationState.Disabled,
        { Renovated: true } => DecorationState.Renovated,
        _ when now - slotData.RenovationStartTime <= slotData.RenovationDuration => DecorationState.Renovating,
        { RenovationStartTime: >= 1 } => DecorationState.RenovatingFinished,
        _ when !GetHasRenovatedSlot(slotData.RequiredDecoDefId) => DecorationState.Disabled,
        _ when GameContext.PlayerModel.Level < slotData.PlayerLevel => DecorationState.RuinNonRenovable,
        _ => DecorationState.RuinRenovable,
    };

    /// <summary>0 names no slot, and so asks for nothing.</summary>
    public static bool GetHasRenovatedSlot(int defId) => defId == 0 || GameContext.Decorations.GetSlotByDefId(defId) is { Renovated: true };
}
