using Ostrel.Game.Scenes;

namespace Ostrel.Game.Windows;

/// <summary>One decoration slot as its bubbles and windows get it.</summary>
public sealed record DecorationViewData(DecorationPosition Position, DecorationSlotData Data)
{
    public string Key => Position.Key;

    public DecorationState State => DecorationSlotDataStateCalculator.CalculateState(Data, GameContext.SynchronizedTime.Timestamp);

    /// <summary>The picture of one of its skins, in the present look of the city.</summary>
    public string? TextureOf(int skinId) => Data.GetSkinTextureByDefId(skinId, DecorationCommandUtils.GetCurrentCitySuffix());
}
