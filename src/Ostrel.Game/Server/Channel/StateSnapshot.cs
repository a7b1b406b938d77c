using System.Text;
using System.Text.Json;

namespace Ostrel.Game.Server;

/// <summary>
/// What the player should have once the server has worked off a batch. Compared with what the server then says he has,
/// it shows where the two have drifted apart.
/// </summary>
public sealed class StateSnapshot
{
    /// <summary>Sailors are born by the hour, and the server's hour may end a little later.</summary>
    private const int ToleratedSailors = 3;

    private readonly Dictionary<int, double> _materials = [];
    private readonly Dictionary<int, Captain> _captains = [];

    public int Level { get; set; }

    public double Xp { get; set; }

    public double Sailors { get; set; }

    public void AddMaterial(int materialId, double amount) => _materials[materialId] = GetMaterialAmount(materialId) + amount;

    public double GetMaterialAmount(int materialId) => _materials.GetValueOrDefault(materialId);

    public void AddCaptain(int objectId, int defId, double charges, string type = "") =>
        _captains[objectId] = new Captain(type, defId, charges);

    /// <summary>One line for each value in the server's answer that differs; empty when all agree.</summary>
    /// <param name="playerLevel">The level that the player has after the answer.</param>
    internal string FindDifferences(JsonElement push, int playerLevel)
    {
        var differences = new StringBuilder();
        var server = new JsonView(push);
        if (server.Has(TagName.LevelUp) && Level != playerLevel)
            Add("LEVEL discrepancy,", Level, server.Int(TagName.LevelUp));
        foreach (var (objectId, charges) in server.List(TagName.Captain, "item", c => (c.Int("inst_id"), c.Number("charges"))))
        {
            if (_captains.TryGetValue(objectId, out var captain) && captain.Charges != charges)
                Add($"CAPTAINS discrepancy, captain type {captain.Type} objectId {objectId} defId {captain.DefId}", captain.Charges, charges);
        }
        foreach (var (material, amount) in server.List(TagName.Material, "item", m => (m.Int("def_id"), m.Number("value"))))
        {
            if (GetMaterialAmount(material) != amount)
                Add($"MATERIAL discrepancy, material id {material}", GetMaterialAmount(material), amount);
        }
        if (server.Has(TagName.Sailors) && Sailors - ToleratedSailors > server.Number(TagName.Sailors))
            Add("SAILORS discrepancy,", Sailors, server.Number(TagName.Sailors));
        if (server.Has(TagName.Xp) && Xp != server.Number(TagName.Xp))
            Add("XP discrepancy,", Xp, server.Number(TagName.Xp));
        return differences.ToString();

        void Add(string what, double ours, double theirs) =>
            differences.Append(what).Append(" client ").Append(Utils.NumberText(ours)).Append(" server ").Append(Utils.NumberText(theirs)).Append('\n');
    }

    private sealed record Captain(string Type, int DefId, double Charges);
}
