/*
 * Sends 300 rounds of tasks over a line with random faults and checks that the server's state
 * holds each finished guide once and in order. The game talks to _line, whose answers come from
 * Relay; this picks a fault and passes requests on to _server through Deliver. Logins run while
 * _reliable is true, since a failed SingleRequest throws. At the end the server is started anew on
 * the same folder, and the state is read by a second login.
 */
using System.Net.Sockets;
using System.Text;
using System.Text.Json;
using Ostrel.Server;

namespace Ostrel.Game.Tests;

/// <summary>The channel and the game's own server, with a line between them that fails in every way that lines do.</summary>
public sealed class UnreliableLineTests : ChannelTest
{
    private const int Tasks = 300;

    private readonly string _folder = Directory.CreateTempSubdirectory("ostrel-line-").FullName;
    /// <summary>
    /// The fixed seed gives the same series of faults in each run.
    /// </summary>
    private readonly Random _random = new(1);
    /// <summary>
    /// Requests that reached the server, kept so that DeliveredAgain can replay an old one.
    /// </summary>
    private readonly List<string> _delivered = [];
    private readonly LoopbackServer _line;
    private StandInServer _server;
    private bool _reliable = true;

    /// <summary>
    /// Relay casts a random number below 7 to this type, so a new member needs that limit raised.
    /// </summary>
    private enum Fault
    {
        None,
        Lost,
        AnswerLost,
        AnswerCut,
        AnswerTooLate,
        DeliveredAgain,
        ServerBusy,
    }

    public UnreliableLineTests()
    {
        _server = StartServer();
        _line = new LoopbackServer(number => Relay(_line!.Requests[number - 1]));
        AppConfig.Server = new Uri(_line.Url);
    }

    public override void Dispose()
    {
        _line.Dispose();
        _server.Dispose();
        Directory.Delete(_folder, recursive: true);
        base.Dispose();
    }

    [Fact]
    public void EverythingThePlayerDidArrivesOnceAndInOrder()
    {
        var (player, login) = LogIn();
        Assert.Equal("", login.Object("personal_guide")!.Value.Text("tasks"));
        var stack = GameContext.CommunicationStack;
        // With this many faults the stack can give up the connection; without the reconnect the
        // queue could then stand still.
        stack.AddEventListener(CommunicationStackEvent.LostConnection, _ => stack.TryToReconnect());
        stack.Start();
        _reliable = false;
        for (var task = 1; task <= Tasks; task++)
        {
            stack.AddTask(Guide(task));
            // On in odd rounds and off in even ones, so round 300 has to leave it off; an older
            // batch applied after the last could turn it on again.
            stack.AddTask(new SwitchShipFlowTask { Enabled = task % 2 });
            Settle(_line);
            PassSeconds(1);
        }
        PumpUntil(() =>
        {
            Settle(_line);
            PassSeconds(1);
            return stack.StackEmpty;
        });
        _reliable = true;
        _ = _server.SaveDocument(GameContext.SessionData.SessionId!, stack.CollectionId - 1, "{}"u8);
        // State that was kept in memory alone is lost here, so the second login shows what reached
        // the folder.
        _server.Dispose();
        _server = StartServer();

        var (again, state) = LogIn();
        Assert.Equal(player, again);
        Assert.Equal(string.Join(',', Enumerable.Range(1, Tasks)), state.Object("personal_guide")!.Value.Text("tasks"));
        Assert.Equal(Tasks % 2, state.Object("features")!.Value.Int("new_shipflow"));
    }

    private StandInServer StartServer() =>
        StandInServer.Start(new ServerOptions { DataFolder = _folder, Clock = Clock, SignatureText = "12345678" });

    /// <summary>Logs in as the game does when it starts.</summary>
    private (int PlayerId, JsonView State) LogIn()
    {
        string? session = null;
        using var account = new RepeatLoader(AppConfig.GetMobileLoginURL()) { OnSuccess = text => session = text };
        account.UrlVariables["login_type"] = "guest";
        // The same identity at both logins, so that the second finds the player of the first.
        account.UrlVariables["identity"] = account.UrlVariables["device_id"] = "a-device-of-this-test";
        account.Start();
        PumpUntil(() => session is not null);
        Register(session!);
        AppConfig.Signature = _server.SignatureText;

        string? state = null;
        using var login = new SingleRequest(AppConfig.GetLoginURL(), text => state = text, error => throw error);
        PumpUntil(() => state is not null);
        return (GameContext.SessionData.Pid, new JsonView(JsonElement.Parse(state!)));
    }

    private string? Relay(string request)
    {
        var fault = _reliable ? Fault.None : (Fault)_random.Next(7);
        switch (fault)
        {
            case Fault.Lost:
                return "";
            case Fault.ServerBusy:
                return LoopbackServer.Answer("busy", 503);
            case Fault.DeliveredAgain:
                // The server gets an earlier request again and that answer is dropped, before the
                // current one is passed on. The list is not empty by then, as the first login has
                // gone through it.
                Deliver(_delivered[_random.Next(_delivered.Count)]);
                break;
        }
        // From here on the server has been given the request, so after a lost, cut or late answer
        // the game repeats what may already be done.
        var answer = Deliver(request);
        _delivered.Add(request);
        return fault switch
        {
            Fault.AnswerLost => "",
            Fault.AnswerCut => answer[..^5],
            Fault.AnswerTooLate => null,
            _ => answer,
        };
    }

    private string Deliver(string request)
    {
        var address = new Uri(_server.Address);
        using var connection = new TcpClient(address.Host, address.Port);
        // Puts in the server's own path and host, and asks it to close the connection, as
        // ReadToEnd returns only when the stream ends.
        connection.GetStream().Write(Encoding.UTF8.GetBytes(request
            .Replace("POST /", "POST " + address.AbsolutePath, StringComparison.Ordinal)
            .Replace($"Host: {new Uri(_line.Url).Authority}", $"Host: {address.Authority}\r\nConnection: close", StringComparison.Ordinal)));
        return new StreamReader(connection.GetStream()).ReadToEnd();
    }
}
