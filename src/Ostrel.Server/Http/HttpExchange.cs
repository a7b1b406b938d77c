using Microsoft.AspNetCore.Hosting.Server;
using Microsoft.AspNetCore.Http;
using Microsoft.AspNetCore.Http.Features;

namespace Ostrel.Server;

/// <summary>One request and its answer. A body is read only for who has shown by the head that he may ask.</summary>
internal sealed class HttpExchange(Func<ServerRequest, ServerAnswer?> refusal, Func<ServerRequest, ServerAnswer> answer, Action<string> log)
    : IHttpApplication<HttpContext>
{
    private const int MaxBodyBytes = 1024 * 1024;

    /// <summary>How long the head of a request may take, and again its body.</summary>
    public static readonly TimeSpan Patience = TimeSpan.FromSeconds(10);

    public HttpContext CreateContext(IFeatureCollection contextFeatures) => new DefaultHttpContext(contextFeatures);

    public async Task ProcessRequestAsync(HttpContext context)
    {
        var (head, response) = (context.Request, context.Response);
        // The path as it was sent: nothing is decoded, no dots are resolved.
        var path = context.Features.GetRequiredFeature<IHttpRequestFeature>().RawTarget.Split('?')[0];
        var request = new ServerRequest(head.Method, path, head.Headers);
        var refused = refusal(request) ?? await ReadBodyAsync(head, request).ConfigureAwait(false);
        if (refused is not null)
            response.Headers.Connection = "close";
        var given = refused ?? Answer(request);
        response.StatusCode = given.Status;
        response.ContentType = given.ContentType;
        response.ContentLength = given.Body.Length;
        await response.Body.WriteAsync(given.Body).ConfigureAwait(false);
    }

    public void DisposeContext(HttpContext context, Exception? exception)
    {
    }

    /// <summary>Null when the request has its body.</summary>
    private static async Task<ServerAnswer?> ReadBodyAsync(HttpRequest head, ServerRequest request)
    {
        if (head.Headers.TransferEncoding.Count > 0)
            return ServerAnswer.Refused(StatusCodes.Status411LengthRequired);
        if (head.ContentLength > MaxBodyBytes)
            return ServerAnswer.Refused(StatusCodes.Status413PayloadTooLarge);
        var body = new byte[head.ContentLength ?? 0];
        using var patience = new CancellationTokenSource(Patience);
        try
        {
            await head.Body.ReadExactlyAsync(body, patience.Token).ConfigureAwait(false);
        }
        catch (OperationCanceledException)
        {
            return ServerAnswer.Refused(StatusCodes.Status408RequestTimeout);
        }
        request.Body = body;
        return null;
    }

    private ServerAnswer Answer(ServerRequest request)
    {
        try
        {
            return answer(request);
        }
        catch (Exception error)
        {
            log($"{request.Method} failed: {error}");
            return ServerAnswer.Refused(StatusCodes.Status500InternalServerError);
        }
    }
}
