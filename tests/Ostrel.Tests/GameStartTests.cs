using Devari2D;
using Ostrel.Game.Foundation;
using Ostrel.Game.PreGame;
using Ostrel.Game.Scenes;
using Ostrel.Game.Tests;
using Ostrel.Server;

namespace Ostrel.Tests;

[Collection(nameof(GameStartTests))]
public sealed class GameStartTests : IDisposable
{
    private readonly string _folder = Directory.CreateTempSubdirectory("ostrel-start").FullName;

    public void Dispose() => Directory.Delete(_folder, recursive: true);

    [Fact]
    public void AGuestPlaysAndIsTheSamePlayerTheNextTime()
    {
        var players = new List<int>();
        for (var day = 1; day <= 2; day++)
        {
            using var server = StartServer();
            using var player = new HeadlessPlayer(_folder, server.Address, server.SignatureText);
            player.Press("btnPlay");
            player.WaitFor(() => BaseScreen.CurrentScreen is not null);
            players.Add(GameContext.SessionData.Pid);
            player.Game.Finish();
        }
        Assert.NotEqual(0, players[0]);
        Assert.Equal(players[0], players[1]);
    }

    [Fact]
    public void StartingAnewLeavesNothingBehind()
    {
        using var server = StartServer();
        using var player = new HeadlessPlayer(_folder, server.Address, server.SignatureText);
        var left = new List<(int Textures, int Ids, int Pages)>();
        for (var start = 0; start < 4; start++)
        {
            player.Press("btnPlay");
            player.WaitFor(() => BaseScreen.CurrentScreen is not null);
            player.Game.Logout(swappingAccounts: start % 2 == 0);
            player.WaitFor(() => HeadlessPlayer.Sees("btnPlay"));
            Assert.Null(BaseScreen.CurrentScreen);
            left.Add((player.Graphics.LiveTextures, GTextureManager.Ids.Count, OuterUI.Pages.Count));
        }
        Assert.All(left, state => Assert.Equal(left[0], state));
        player.Game.Dispose();
        Assert.False(Engine.Instance.Context.OnResize.HasListeners, "An interface is still alive.");
    }

    [Theory]
    [InlineData("""{"result":"ERROR","error_code":1006,"desc":"You are banned."}""", "You are banned.")]
    [InlineData("<!DOCTYPE html><html>Pay for this network</html>", "Check internet connection.2032")]
    [InlineData("[]", "Server response is malformed")]
    public void ARefusedLoginSaysWhyAndLetsThePlayerTryAgain(string answer, string message)
    {
        using var server = new LoopbackServer(_ => LoopbackServer.Answer(answer));
        using var player = new HeadlessPlayer(_folder, server.Url);

        for (var attempt = 1; attempt <= 2; attempt++)
        {
            player.Press("btnPlay");
            player.WaitFor(() => HeadlessPlayer.Sees("btnErrorClose"));
            Assert.Equal(message, HeadlessPlayer.TextOf("lblErrorText"));
            player.Press("btnErrorClose");
        }
    }

    private StandInServer StartServer() => StandInServer.Start(new ServerOptions
    {
        DataFolder = Path.Combine(_folder, "server"),
        ContentFolder = Path.Combine(AppContext.BaseDirectory, "content-server"),
    });
}

[CollectionDefinition(nameof(GameStartTests), DisableParallelization = true)]
public sealed class GameStartTestsCollection;
