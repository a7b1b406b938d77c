namespace Ostrel.Tests;

/// <content>What the player has.</content>
public sealed partial class GamePlayer
{
    public int Level => GameContext.PlayerModel.Level;

    /// <summary>Experience inside the level.</summary>
    public double Xp => GameContext.PlayerModel.Xp;

    public double Amount(int material) => GameContext.MaterialModel.GetAmount(material);

    /// <summary>Until the top of the screen says what he has, also beside an open window.</summary>
    public void WaitForCounters()
    {
        var hud = In(UIView.MainHud);
        WaitFor(() => Shows("lblCoin", Amount(Material.Coin)) && Shows("lblGem", Amount(Material.Gem)) && Shows("lblLevel", Level), seconds: 3);

        bool Shows(string label, double amount) =>
            hud.TextOf(label) == (amount > 99999 ? Utils.FormatNumberKMBT(Math.Floor(amount)) : Utils.FormatNumber(Math.Floor(amount)));
    }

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
