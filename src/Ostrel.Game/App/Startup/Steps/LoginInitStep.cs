/*
 * Sends the login request and turns its answer into the data that later steps build on. The parsed
 * answer goes into the sequence's context, where ModelsInitStep and AssetsLoadStep fetch it, and
 * into GameContext. Session id, clock and settings are set before the step succeeds, so whatever
 * waits for it finds them. An unreadable answer or a refusal fails the step with a ServerError.
 */
using System.Text.Json;

namespace Ostrel.Game.App;

/// <summary>Asks the game server for all that the player has.</summary>
public sealed class LoginInitStep() : SequenceStep("login", typeof(SessionInitStep))
{
    private const int Malformed = 1;

    private SingleRequest? _loginRequest;
    /// <summary>
    /// Kept so that Cancel can dispose of it. Both its callbacks are empty, so its outcome can't
    /// change that of the step; in a debug session it stays null.
    /// </summary>
    private SingleRequest? _updateRequest;

    public override void Start() =>
        _loginRequest = new SingleRequest(AppConfig.GetLoginURL(), Guard<string>(OnLoginSuccess), Fail);

    public override void Cancel()
    {
        _loginRequest?.Dispose();
        _updateRequest?.Dispose();
    }

    private void OnLoginSuccess(string responseData)
    {
        if (Parse(responseData, out var problem) is not { } login)
        {
            Fail(new ServerError("Malformed login data " + problem, Malformed));
            return;
        }
        Context.SetValue(SequenceContext.LoginData, new LoginData(login));
        GameContext.SetValue(new LoginData(login));
        // A refusal is a well-formed answer too, so it passes Parse and is told apart only here,
        // with the server's own error code.
        if (login.Text("result") == "ERROR")
        {
            Fail(new ServerError("Login failed: " + login.Text("desc"), login.Int("error_code")));
            return;
        }
        GameContext.SessionData.SessionId = login.Text("session_id");
        GameContext.SynchronizedTime.UpdateTimestamp(login.Int("time"));
        GameContext.SetValue(new GameSettingsModel(login.Object("settings") ?? default));
        // Nobody waits for this one.
        if (!GameContext.SessionData.IsDebug)
            _updateRequest = new SingleRequest(AppConfig.GetUpdateURL(), static _ => { }, static _ => { });
        Success();
    }

    private static JsonView? Parse(string text, out string? problem)
    {
        try
        {
            var answer = JsonSerializer.Deserialize<JsonElement>(text);
            // Set ahead of the check for JSON such as "[1]", which parses but is no object. The
            // caller reads it only when the result is null.
            problem = "no object";
            return answer.ValueKind == JsonValueKind.Object ? new JsonView(answer) : null;
        }
        catch (JsonException error)
        {
            problem = error.Message;
            return null;
        }
    }
}
