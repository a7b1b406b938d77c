/*
 * Turns a login, by device, token, e-mail address or new registration, into a player id, and
 * answers it with fresh keys and everything the game needs to start. The store holds which device,
 * token, address and session lead to which player, while the players object creates cities and
 * remembers language and season for each session. A login ends in Welcome once its player is
 * known. Connecting an address to a running city can instead report a conflict between two cities;
 * the keys handed out with that report are what the later choice must send back.
 */
using System.Data.Common;
using System.Security.Cryptography;
using System.Text.Json.Nodes;

namespace Ostrel.Server;

/// <summary>The requests before the game: who is playing, and which keys lead to his city.</summary>
internal sealed class AccountRequests(PlayerStore store, Players players, ContentFiles content, WebSite site, string address, ServerOptions options)
{
    /// <summary>
    /// A database error anywhere in the login, also while a city is created or keys are stored,
    /// becomes an ordinary error answer with a text for the player. Other exceptions pass through
    /// to the caller.
    /// </summary>
    public ServerAnswer Login(ServerRequest request)
    {
        try
        {
            return Enter(request);
        }
        catch (DbException error)
        {
            options.Log($"The login could not be saved: {error.Message}");
            return Error(ServerError.LoginFailed, "ACCOUNT_NO_ROOM", request);
        }
    }

    /// <summary>Gives the city that is being played a further key. Only e-mail addresses are kept here.</summary>
    public ServerAnswer Connect(ServerRequest request)
    {
        var type = request.Field("connect_type");
        if (type is not ("connect-with-registration" or "connect-with-email"))
            return ServerAnswer.Json("""{"status":"unable_to_resolve"}""");
        // With the empty prefix the plain fields session_id, pid and login_token are compared.
        // This comes before the address is looked at, so a request without a valid session learns
        // nothing about which addresses are taken.
        if (Verified(request, "") is not { } playerId)
            return ServerAnswer.Error(ServerError.InvalidSession, "The session and the login token do not fit the player.");

        var mail = Address(request.Field("identity"));
        var password = request.Field("credentials");
        var known = store.FindEmail(mail);
        if (type == "connect-with-registration")
        {
            if (mail.Length == 0 || password.Length == 0)
                return Error(ServerError.PlayerNotFound, "ACCOUNT_EMPTY", request);
            if (known is not null)
                return Error(ServerError.PlayerNotFound, "ACCOUNT_TAKEN", request);
            // Assigning the new account to known lets both types share the steps below: its player
            // is the current one, so the answer stays "ok".
            known = EmailAccount.Create(mail, playerId, password);
            store.SaveEmail(known);
        }
        else if (known is null || !known.Accepts(password))
        {
            // An unknown address and a wrong password get the same text.
            return Error(ServerError.PlayerNotFound, "ACCOUNT_WRONG", request);
        }

        var answer = new JsonObject { ["status"] = "ok", ["actual_player"] = Summary(playerId) };
        // The address may belong to another city. If city 7 is being played and the address opens
        // city 9, the status is "conflict" and both are described. No key moves until Choose is
        // called.
        if (known.PlayerId != playerId)
        {
            answer["status"] = "conflict";
            answer["connected_player"] = Summary(known.PlayerId);
        }
        return ServerAnswer.Json(answer);
    }

    /// <summary>After a conflict: the chosen city gets every key of both. The other one stays stored, without a key.</summary>
    public ServerAnswer Choose(ServerRequest request)
    {
        // The prefixes pick the two sets of fields, such as actual_pid and connected_pid. Both
        // players must be proved, since the keys of one are about to be given to the other.
        if (Verified(request, "actual_") is not { } actual || Verified(request, "connected_") is not { } connected)
            return ServerAnswer.Error(ServerError.InvalidSession, "The sessions and login tokens do not fit the players.");
        // Only "1" keeps the city being played; any other value chooses the connected one. With 7
        // played and 9 connected, "1" moves the keys of 9 to 7.
        var (chosen, other) = request.Field("actual_selected") == "1" ? (actual, connected) : (connected, actual);
        store.MoveKeys(other, chosen);
        return ServerAnswer.Ok;
    }

    public ServerAnswer Forgotten(ServerRequest request) => Error(ServerError.LoginFailed, "ACCOUNT_NO_MAIL", request);

    /// <summary>
    /// Saving and looking up both go through here, so outer spaces and capitals make no difference.
    /// Lowering is invariant, so the result does not depend on the culture of the machine.
    /// </summary>
    private static string Address(string mail) => mail.Trim().ToLowerInvariant();

    /// <summary>
    /// Hex doubles the length: 16 bytes give 32 characters.
    /// </summary>
    private static string NewSecret(int bytes) => Convert.ToHexStringLower(RandomNumberGenerator.GetBytes(bytes));

    /// <summary>The login page shows the text as it comes, so it is in the game's language.</summary>
    private ServerAnswer Error(ServerError code, string text, ServerRequest request) =>
        ServerAnswer.Error(code, content.GetText(text, request.Field("game_lang")));

    private ServerAnswer Enter(ServerRequest request)
    {
        var identity = request.Field("identity");
        switch (request.Field("login_type"))
        {
            // An unknown device gets a new city and is bound to it, so its next guest login finds
            // the same one. An empty identity fails the condition and falls through to the default
            // refusal.
            case "guest" when identity.Length > 0:
                return Welcome(request, store.FindByDevice(identity) ?? CreatePlayer(identity));
            case "login_token":
                return store.FindByToken(identity) is { } known
                    ? Welcome(request, known)
                    : Error(ServerError.LoginRefused, "ACCOUNT_EXPIRED", request);
            case "email":
                return store.FindEmail(Address(identity)) is { } account && account.Accepts(request.Field("credentials"))
                    ? WelcomeByAddress(request, account.PlayerId)
                    : Error(ServerError.PlayerNotFound, "ACCOUNT_WRONG", request);
            case "registration":
                return Register(request, identity);
            default:
                return Error(ServerError.LoginFailed, "ACCOUNT_NOT_HERE", request);
        }
    }

    /// <summary>A new address opens the city that this device already plays, unless that one has an address of its own.</summary>
    private ServerAnswer Register(ServerRequest request, string identity)
    {
        var mail = Address(identity);
        var password = request.Field("credentials");
        if (mail.Length == 0 || password.Length == 0)
            return Error(ServerError.PlayerNotFound, "ACCOUNT_EMPTY", request);
        if (store.FindEmail(mail) is not null)
            return Error(ServerError.PlayerNotFound, "ACCOUNT_TAKEN", request);
        var deviceId = request.Field("device_id");
        // Three cases: an unknown device gets a new city and is bound to it; a device whose city
        // has an address gets another new city, not yet bound; a city without an address is kept
        // and receives this one.
        var playerId = store.FindByDevice(deviceId) switch
        {
            null => CreatePlayer(deviceId),
            { } known when store.HasEmail(known) => players.Create(),
            { } known => known,
        };
        // Must come before the welcome, which asks whether the device's city has an address.
        store.SaveEmail(EmailAccount.Create(mail, playerId, password));
        return WelcomeByAddress(request, playerId);
    }

    /// <summary>
    /// Not every system can keep a login token, so "Play" leads to the city that was played last. A city without an address has
    /// no other key and keeps this one.
    /// </summary>
    private ServerAnswer WelcomeByAddress(ServerRequest request, int playerId)
    {
        var deviceId = request.Field("device_id");
        // If the device leads to city 7, which has no address, a login by address to city 9 plays
        // 9 but leaves the device with 7. If 7 has an address, the device moves to 9.
        if (store.FindByDevice(deviceId) is not { } known || store.HasEmail(known))
            store.BindDevice(deviceId, playerId);
        return Welcome(request, playerId);
    }

    private int CreatePlayer(string deviceId)
    {
        var playerId = players.Create();
        store.BindDevice(deviceId, playerId);
        return playerId;
    }

    /// <summary>
    /// Session and token are stored for the same player, the pairing that Verified later demands.
    /// </summary>
    private (string SessionId, string Token) NewKeys(int playerId)
    {
        var (sessionId, token) = (NewSecret(16), NewSecret(32));
        store.AddSession(sessionId, playerId);
        store.BindToken(token, playerId);
        return (sessionId, token);
    }

    private ServerAnswer Welcome(ServerRequest request, int playerId)
    {
        // The keys come first because language and season are both remembered under the session
        // id.
        var (sessionId, token) = NewKeys(playerId);
        var language = site.Language = content.LanguageFor(request.Field("game_lang"));
        players.SetLanguage(sessionId, language);
        // Asking for the season here fixes it for this session. Players.Enter later reads the same
        // value, so the definitions offered to the game and the server's rules agree even if a
        // season ends in between.
        var definitions = content.OfferDefinitions(players.SeasonOf(sessionId));
        return ServerAnswer.Json(new JsonObject
        {
            ["pid"] = playerId,
            ["session_id"] = sessionId,
            ["login_token"] = token,
            ["device_id"] = request.Field("device_id"),
            ["server_url"] = "",
            ["domain"] = "",
            ["portal_url"] = "",
            ["portal_avatar_url"] = "",
            ["http_user_agent"] = "",
            ["debug"] = 0,
            ["tester"] = options.Tester ? 1 : 0,
            // The same address twice: there is no second server to fall back on.
            ["content_url1"] = address + ContentFiles.Folder,
            ["content_url2"] = address + ContentFiles.Folder,
            ["filelist_json_url1"] = address + ContentFiles.ListName,
            ["filelist_json_url2"] = address + ContentFiles.ListName,
            ["loca_filelist_json_url1"] = address + ContentFiles.EmptyListName,
            ["loca_filelist_json_url2"] = address + ContentFiles.EmptyListName,
            ["definition_filelist_json_url1"] = address + definitions,
            ["definition_filelist_json_url2"] = address + definitions,
            ["texture_filelist_json_url"] = address + ContentFiles.EmptyListName,
            ["mobile_ui"] = content.WindowsName,
            ["mobile_ui_crc"] = content.WindowsCrc,
            ["lang"] = language,
            ["logger_v2"] = address + "log",
            ["platform"] = "device",
            ["environment"] = "local",
            ["versions_enabled"] = 0,
            ["get_avatar"] = 0,
            ["show_store_buttons"] = 0,
            ["disable_payments"] = options.Tester ? 0 : 1,
            ["crc_enabled"] = 1,
        });
    }

    /// <summary>The player whom both the session and the login token of these fields belong to.</summary>
    private int? Verified(ServerRequest request, string prefix) =>
        store.FindSession(request.Field(prefix + "session_id")) is { } session
        && request.Field(prefix + "pid") == session.PlayerId.ToString()
        && store.FindByToken(request.Field(prefix + "login_token")) == session.PlayerId
            ? session.PlayerId
            : null;

    /// <summary>
    /// Not a mere reading: each call stores a new session and token for the player. The name and
    /// level come from the newest save, which may not have reached the disk yet.
    /// </summary>
    private JsonObject Summary(int playerId)
    {
        var (sessionId, token) = NewKeys(playerId);
        var document = players.Newest(playerId).Document;
        return new JsonObject
        {
            ["pid"] = playerId,
            ["velmora_id"] = playerId,
            ["session_id"] = sessionId,
            ["login_token"] = token,
            // Nobody is asked for a name here; the settings show the number.
            ["name"] = document.Text("first_name") is { Length: > 0 } name ? name : $"#{playerId}",
            ["level"] = document.Text("level") ?? "1",
        };
    }
}
