using System.Diagnostics;

namespace Ostrel.Tests;

/// <summary>A line for each frame of the real program: the time, and all that the city owns and has under way.</summary>
internal sealed record Ledger(long Time, string Owned, string Gems)
{
    public const string AtSea = " at sea", AtWork = " at work", Rising = " rising";

    private const string Says = "owns|";

    /// <summary>Enters the city, and writes a line in every frame from then on.</summary>
    public static void PressPlayAndKeep(GamePlayer player)
    {
        // Before the game's recorder and after it, so that nothing is saved that was not told.
        Engine.Instance.OnUpdate.Add(Write);
        player.WaitFor(() => player.Sees("btnPlay"));
        GameContext.SharedDispatcher.AppInitFinished.Add(static () =>
        {
            Write();
            GameContext.NativeStage.OnUpdate.Add(Write);
        });
        player.PressPlay();
    }

    /// <summary>It names nothing that changes by time alone, such as whether a ship is back.</summary>
    public static void Write(double delta = 0)
    {
        if (GamePlayer.UI is null)
            return;
        var (player, stock) = (GameContext.PlayerModel, GameContext.MaterialModel);
        var goods = stock.GetAllPlayerMaterials().Values.Where(static good => good.Amount != 0 && good.Id != Material.Gem)
            .OrderBy(static good => good.Id).Select(static good => $"{good.Id}:{good.Amount}");
        var ships = GameContext.VesselsModel.Ships.Select(static ship => $"{ship.DefId}:{ship.UpgradeLevel}{(ship.Cargo is null ? "" : AtSea)}").Order();
        var buildings = GameContext.BuildablesModel.GetBuildings().Select(Entry).Order();
        Console.WriteLine($"{Says}{Stopwatch.GetTimestamp()}|player {player.Pid}, level {player.Level}, xp {player.Xp}, goods {string.Join(' ', goods)}, "
            + $"ships {string.Join(' ', ships)}, buildings {string.Join(' ', buildings)}|{stock.GetAmount(Material.Gem)}");
    }

    /// <summary>Null for any other line.</summary>
    public static Ledger? Read(string line) =>
        line.StartsWith(Says, StringComparison.Ordinal) && line.Split('|') is [_, var time, var owned, var gems] ? new Ledger(long.Parse(time), owned, gems) : null;

    public override string ToString() => $"{Owned}, gems {Gems}";

    private static string Entry(BuildingModel building) =>
        $"{building.DefId}:{building.Level}{(building.HasUpgrade ? Rising : "")}{(building.HasProduction ? AtWork : "")}";
}
