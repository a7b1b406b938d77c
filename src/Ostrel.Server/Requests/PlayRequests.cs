/*
 * Answers the requests of a running game by checking the session first and doing the work only if
 * nothing refuses it. Login needs just a valid session and enters the player; the other requests
 * also need the play that an earlier Login opened. The checks return null for "go on", which lets
 * the short methods chain their answer with ??.
 */
namespace Ostrel.Server;

/// <summary>The requests of a game that is logged in.</summary>
internal sealed class PlayRequests(PlayerStore store, Players players, ServerClock clock, string signatureText)
{
    /// <summary>The whole state of the player. From here on this session is the one that counts.</summary>
    public ServerAnswer Login(ServerRequest request)
    {
        if (Refuse(request, out var session) is { } refusal)
            return refusal;
        var answer = players.Enter(session).LoginAnswer((int)clock.Now);
        if (store.EmailOf(session.PlayerId) is { } address)
            answer["portal_email"] = address;
        return ServerAnswer.Json(answer);
    }

    public ServerAnswer Update(ServerRequest request) => RefuseUnlessPlaying(request, out _) ?? ServerAnswer.Ok;

    public ServerAnswer FriendList(ServerRequest request) =>
        RefuseUnlessPlaying(request, out var play) ?? ServerAnswer.Json(Neighbours.FriendList(play.World, play.Owned, (int)clock.Now));

    public ServerAnswer Synchronize(ServerRequest request)
    {
        if (RefuseUnlessPlaying(request, out var play) is { } refusal)
            return refusal;
        var data = request.Field("data");
        // The signature covers the raw text, so it is checked before anything is parsed.
        if (!TaskBatch.IsSigned(data, play.Session.Id, signatureText, request.Field("sig")))
            return ServerAnswer.Refused(400);
        using var batch = TaskBatch.Read(data);
        if (batch is null)
            return ServerAnswer.Refused(400);
        // No answer from the players means that the batch did not fit the play; the game gets an
        // error and not an empty answer.
        return players.Answer(play, batch) is { } answer
            ? ServerAnswer.Json(answer)
            : ServerAnswer.Error(ServerError.WrongCollection, "Wrong collection id.");
    }

    /// <summary>
    /// The out value may be used only when the result is null; after a refusal it can be null
    /// itself.
    /// </summary>
    private ServerAnswer? RefuseUnlessPlaying(ServerRequest request, out PlaySession play)
    {
        var refusal = Refuse(request, out var session);
        // A known session without a play has not logged in here, for example after its play was
        // dropped, and gets InvalidSession.
        play = refusal is null ? players.Find(session)! : null!;
        return refusal ?? (play is null ? ServerAnswer.Error(ServerError.InvalidSession, "Not logged in.") : null);
    }

    private ServerAnswer? Refuse(ServerRequest request, out PlayerSession session)
    {
        session = store.FindSession(request.Field("session_id"))!;
        if (session is null)
            return ServerAnswer.Error(ServerError.InvalidSession, "Unknown session.");
        // The number is compared as text, so "07" does not match player 7. The lookup below only
        // chooses which error fits: an existing player gets InvalidSession, anything else
        // PlayerNotFound.
        if (request.Field("pid") != session.PlayerId.ToString())
        {
            return int.TryParse(request.Field("pid"), out var playerId) && store.PlayerExists(playerId)
                ? ServerAnswer.Error(ServerError.InvalidSession, "The session belongs to another player.")
                : ServerAnswer.Error(ServerError.PlayerNotFound, "Unknown player.");
        }
        // Asked last, so that a replaced session is reported only to the player it belongs to.
        return store.IsReplaced(session) ? ServerAnswer.Error(ServerError.ReplacedSession, "A newer session has taken over.") : null;
    }
}
