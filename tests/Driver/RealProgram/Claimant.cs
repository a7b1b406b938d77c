using System.Diagnostics;
using Devari2D;
using Ostrel.Game.Foundation;

namespace Ostrel.Tests;

/// <summary>
/// Takes one reward after the other in the real program until none is left, and says in every frame what the city owns: a line
/// with the time and the goods.
/// </summary>
internal static class Claimant
{
    public const string Says = "owns ";

    /// <summary>The server answers every few seconds, and each answer may bring more.</summary>
    private const int LooksAtTheEnd = 3;

    public static void Play(GamePlayer player)
    {
        // Before the game's recorder and after it, so that nothing is saved that was not told.
        Engine.Instance.OnUpdate.Add(Tell);
        player.WaitFor(() => player.Sees("btnPlay"));
        GameContext.SharedDispatcher.AppInitFinished.Add(static () =>
        {
            Tell(0);
            GameContext.NativeStage.OnUpdate.Add(Tell);
        });
        player.PressPlay();
        // Rewards grow with the level, so he takes none before it has risen.
        player.WaitFor(() => player.Level > Kills.Level);

        var prizes = new Prizes(player);
        for (var idle = 0; idle < LooksAtTheEnd;)
        {
            var hadWindow = player.Views.Any(static shown => shown.Layer.IsModal);
            player.CloseWindows();
            idle = prizes.Take() > 0 || hadWindow ? 0 : idle + 1;
            Tell(0);
            player.Rest();
            if (idle > 0)
                player.WaitForServer();
        }
    }

    private static void Tell(double delta)
    {
        if (GamePlayer.UI is null)
            return;
        var (player, materials) = (GameContext.PlayerModel, GameContext.MaterialModel.GetAllPlayerMaterials().Values);
        var goods = materials.Where(static good => good.Amount != 0).OrderBy(static good => good.Id).Select(static good => $"{good.Id}:{good.Amount}");
        var ships = GameContext.VesselsModel.Ships.Select(static ship => ship.Definition.DefId).Order();
        Console.WriteLine($"{Says}{Stopwatch.GetTimestamp()} player {player.Pid}, level {player.Level}, xp {player.Xp}, goods {string.Join(' ', goods)}, ships {string.Join(' ', ships)}");
    }
}
