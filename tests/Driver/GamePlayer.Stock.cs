using Ostrel.Game.Foundation;
using Ostrel.Game.Models;

namespace Ostrel.Tests;

/// <content>What the player has.</content>
public sealed partial class GamePlayer
{
    public int Level => GameContext.PlayerModel.Level;

    /// <summary>Experience inside the level.</summary>
    public double Xp => GameContext.PlayerModel.Xp;

    public double Amount(int material) => GameContext.MaterialModel.GetAmount(material);

    private void CheckStock()
    {
        if (UI is null)
            return;
        // Through the interface each frame would allocate, and benchmarks count the bytes of frames.
        foreach (var (id, material) in (Dictionary<int, MaterialVO>)GameContext.MaterialModel.GetAllPlayerMaterials())
        {
            if (!(material.Amount >= 0))
                throw Failure($"The stock of material {id} is {material.Amount}.");
        }
    }
}
