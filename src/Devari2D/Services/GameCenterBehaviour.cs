/*
 * Splits each game centre request into a start and a later answer. Authenticate and
 * GenerateIdentity store the caller's callback, then start the platform's work; the platform side
 * ends it by calling the matching success or error method with its text. Each kind of request has
 * one slot, which holds the latest callback.
 */
using System.Text;
using System.Text.Json.Nodes;

namespace Devari2D;

/// <summary>A game centre that really answers. The platform's side derives from it and hands in the texts that it gets.</summary>
public abstract class GameCenterBehaviour : GameCenter
{
    private static readonly string[] IdentityKeys = ["team_player_id", "url", "signature", "salt", "timestamp", "player_id"];
    private static readonly string[] OldIdentityKeys = ["player_id", "url", "signature", "salt", "timestamp"];

    private Action<bool, string, int>? _authCallback;
    private Action<bool, string, int>? _identityCallback;

    public sealed override void Authenticate(bool silent, Action<bool, string, int>? onComplete)
    {
        _authCallback = onComplete;
        BeginAuthenticate(silent);
    }

    public sealed override void GenerateIdentity(Action<bool, string, int>? onComplete)
    {
        _identityCallback = onComplete;
        BeginGenerateIdentity();
    }

    public void OnAuthenticateSuccess(string text) => Answer(ref _authCallback, true, text, 0);

    public void OnAuthenticateError(string text) => Fail(ref _authCallback, GKError.Parse(text));

    public void OnGenerateIdentitySuccess(string text) => Answer(ref _identityCallback, true, GenerateHash(IdentityKeys, text), 0);

    public void OnGenerateOldIdentitySuccess(string text) => Answer(ref _identityCallback, true, GenerateHash(OldIdentityKeys, text), 0);

    public void OnGenerateIdentityError(string text) => Fail(ref _identityCallback, GKError.Parse(text));

    protected abstract void BeginAuthenticate(bool silent);

    protected abstract void BeginGenerateIdentity();

    /// <summary>The identity as the login server wants it: its parts by name, as JSON, in Base64.</summary>
    private static string GenerateHash(string[] keys, string parts)
    {
        // Keys and parts are paired by position, and Zip stops at the shorter list, so the key
        // order must match the platform's text. With OldIdentityKeys, "7;u" gives
        // {"player_id":"7","url":"u"}.
        var identity = new JsonObject(keys.Zip(parts.Split(';'), static (key, part) => KeyValuePair.Create<string, JsonNode?>(key, part)));
        return Convert.ToBase64String(Encoding.UTF8.GetBytes(identity.ToJsonString()));
    }

    private static void Fail(ref Action<bool, string, int>? callback, GKError error) => Answer(ref callback, false, error.Error, error.Code);

    private static void Answer(ref Action<bool, string, int>? callback, bool success, string text, int code)
    {
        var waiting = callback;
        // Emptied before the call, so that a callback may start a new request without losing its
        // slot, and a repeated answer calls nobody.
        callback = null;
        waiting?.Invoke(success, text, code);
    }

    private readonly record struct GKError(int Code, string Error)
    {
        /// <summary>
        /// Splits at the first semicolon only: "2;a;b" gives code 2 and message "a;b". Text without
        /// a leading number throws before the stored callback is touched.
        /// </summary>
        public static GKError Parse(string text) => text.Split(';', 2) is [var code, var message] && int.TryParse(code, out var number)
            ? new GKError(number, message)
            : throw new FormatException("Can't create GKError!");
    }
}
