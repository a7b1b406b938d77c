namespace Ostrel.Tests;

/// <content>What the player has.</content>
public sealed partial class GamePlayer
{
    public int Level => GameContext.PlayerModel.Level;

    /// <summary>Experience inside the level.</summary>
    public double Xp => GameContext.PlayerModel.Xp;

    public double Amount(int material) => GameContext.MaterialModel.GetAmount(material);

    private static Dictionary<int, double> Stock() =>
        UI is null ? [] : GameContext.MaterialModel.GetAllPlayerMaterials().ToDictionary(static row => row.Key, static row => row.Value.Amount);

    private static string? FindPayment(Dictionary<int, double> before) => Stock()
        .Where(row => row.Value < before.GetValueOrDefault(row.Key))
        .Select(row => $"{before[row.Key] - row.Value} of material {row.Key}")
        .FirstOrDefault();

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
