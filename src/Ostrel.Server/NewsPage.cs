using System.Text;

namespace Ostrel.Server;

/// <summary>The page behind the game's news button. It is shown in a browser, which names its language itself.</summary>
internal static class NewsPage
{
    private static readonly ServerAnswer English =
        Page("All quiet in the harbour. There is no news today.", "Mark as read", "Close");

    private static readonly ServerAnswer German =
        Page("Im Hafen ist alles ruhig. Heute gibt es nichts Neues.", "Als gelesen markieren", "Schließen");

    public static ServerAnswer For(ServerRequest request) =>
        request.Header("Accept-Language")?.StartsWith("de", StringComparison.OrdinalIgnoreCase) == true ? German : English;

    // The game watches where the links lead: one resets its counter, the other closes the window.
    private static ServerAnswer Page(string text, string read, string close) => new(200, "text/html; charset=utf-8", Encoding.UTF8.GetBytes(
        $$"""
        <!DOCTYPE html>
        <html><head><meta charset="utf-8"><title>Ostrel</title><style>
        body { margin: 0; padding: 2em; font: 18px sans-serif; color: #4a2e12; background: #f6e9cf }
        a { color: #1c6a86 }
        </style></head>
        <body><h1>Ostrel</h1><p>{{text}}</p><p><a href="?updateNewsCount=0">{{read}}</a> · <a href="?close">{{close}}</a></p></body></html>
        """));
}
