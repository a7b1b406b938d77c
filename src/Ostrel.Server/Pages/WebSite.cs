/*
 * Builds the HTML pages for the news and the two articles out of translated texts and the season's
 * event definitions. Get picks the page by the parts of a path without a leading slash:
 * "index.news" uses the stored Language, while an article takes its language from the path, by way
 * of LanguageFor. Article and News encode their texts through Text and hand finished markup to
 * Page, which wraps it in the shared layout.
 */
using System.Globalization;
using System.Net;
using System.Text;
using Ostrel.Game.Definitions;

namespace Ostrel.Server;

/// <summary>The pages that the game opens in a browser: the news, the terms of use, and what becomes of the player's data.</summary>
internal sealed class WebSite(ContentFiles content, ServerClock clock, TimeZoneInfo zone)
{
    /// <summary>Each of the two stands behind a language in lower case: "de/terms".</summary>
    public const string Terms = "terms", Privacy = "privacy";

    /// <summary>
    /// Article asks for the codes ending in _1 to _4, such as PAGE_TERMS_1, so a further paragraph
    /// needs a higher number here as well as its text.
    /// </summary>
    private const int Paragraphs = 4;

    /// <summary>
    /// Volatile, so that a request on one thread sees the language that another thread has set.
    /// Date compares it with "EN" exactly, so case matters.
    /// </summary>
    private volatile string _language = "EN";

    /// <summary>Of the last login. The address of the news names none.</summary>
    public string Language { get => _language; set => _language = value; }

    /// <summary>Null when there is no such page.</summary>
    public ServerAnswer? Get(string path) => path.Split('/') switch
    {
        ["index.news"] => News(Language),
        [var language, Terms] => Article("PAGE_TERMS", content.LanguageFor(language.ToUpperInvariant())),
        [var language, Privacy] => Article("PAGE_PRIVACY", content.LanguageFor(language.ToUpperInvariant())),
        _ => null,
    };

    /// <summary>
    /// Title and body go in as they are, so callers must encode them first. In this raw string only
    /// double braces insert a value; the single ones belong to the CSS.
    /// </summary>
    private static ServerAnswer Page(string title, string body) => new(200, "text/html; charset=utf-8", Encoding.UTF8.GetBytes(
        $$"""
        <!DOCTYPE html>
        <html><head><meta charset="utf-8"><meta name="viewport" content="width=device-width"><meta name="referrer" content="no-referrer">
        <title>Ostrel · {{title}}</title><style>
        body { margin: 0; padding: 48px 16px; font: 18px/1.5 sans-serif; color: #4a3020; background: #1f5c94 }
        main { max-width: 660px; margin: auto; padding: 0 36px 24px; border: 4px solid #1d3557; border-radius: 24px; background: #fdf0d2 }
        h1 { margin: -28px auto 24px; padding: 8px 40px; max-width: 420px; text-align: center; color: #fff; background: #e8553f; border: 4px solid #1d3557; border-radius: 14px }
        section { margin: 12px 0; padding: 12px 20px; border: 2px solid #e3c48f; border-radius: 14px; background: #fffaec }
        h2 { margin: 0; font-size: 22px }
        section p { margin: 0; color: #7a5636 }
        b { float: right; padding: 2px 12px; border-radius: 14px; font-size: 15px; color: #fff; background: #1f6ca8 }
        .NEWS_NOW { border-color: #58b030; background: #eaf8cf } .NEWS_NOW b { background: #3f8f1f }
        .NEWS_OVER { opacity: .6 } .NEWS_OVER b { background: #7a5636 }
        </style></head>
        <body><main><h1>{{title}}</h1>{{body}}</main></body></html>
        """));

    private string Text(string code, string language) => WebUtility.HtmlEncode(content.GetText(code, language));

    private ServerAnswer Article(string code, string language) => Page(
        Text(code, language), string.Concat(Enumerable.Range(1, Paragraphs).Select(number => $"<p>{Text($"{code}_{number}", language)}</p>")));

    private ServerAnswer News(string language)
    {
        var now = clock.Now;
        // False sorts before true, so events that are over come last, and each group runs by
        // start. At 100, events of 50–90, 80–120 and 110–150 appear as 80–120, 110–150, 50–90.
        var events = content.RulesOf(SeasonCalendar.StartOf(now)).GetAll<EventDefinition>(ObjectType.Event)
            .OrderBy(festival => festival.EndTime <= now).ThenBy(static festival => festival.StartTime);
        // A lookup gives an empty sequence for an unknown key, so an event without a pass simply
        // gets no such paragraph.
        var passes = content.RulesOf(SeasonCalendar.StartOf(now)).GetAll<BattlepassDefinition>(ObjectType.Battlepass).ToLookup(static pass => pass.EventId);
        return Page(Text("NEWS_TITLE", language), $"<p>{Text("NEWS_SEASON", language)}</p>{string.Concat(events.Select(Entry))}");

        string Entry(EventDefinition festival)
        {
            // The start belongs to the event and the end does not: one of 80–120 is NEWS_NOW at 80
            // and NEWS_OVER at 120. The result serves both as text code and as CSS class, so
            // renaming one means renaming the style too.
            var stage = festival.EndTime <= now ? "NEWS_OVER" : festival.StartTime <= now ? "NEWS_NOW" : "NEWS_SOON";
            var level = Text("NEWS_LEVEL", language).Replace("%s", festival.PlayerLevel.ToString(), StringComparison.Ordinal);
            return $"""<section class="{stage}"><b>{Text(stage, language)}</b><h2>{Text(festival.NameLoc ?? "", language)}</h2>"""
                + $"<p>{Date(festival.StartTime)} – {Date(festival.EndTime)} · {level}</p>{string.Concat(passes[festival.DefId].Select(About))}</section>";
        }

        string About(BattlepassDefinition pass) => $"<p>{Text(pass.Description ?? "", language)} {Text("NEWS_TICKETS", language)}</p>";

        // Event times are compared with clock.Now as they stand, but shown with the clock's lead
        // taken off: with a lead of 3600 an event is shown one hour earlier. The invariant culture
        // has only English month names, so other languages get the month as a number.
        string Date(int time) => TimeZoneInfo.ConvertTime(DateTimeOffset.FromUnixTimeSeconds(time - clock.Lead), zone)
            .ToString(language == "EN" ? "d MMM, HH:mm" : "dd.MM. HH:mm", CultureInfo.InvariantCulture);
    }
}
