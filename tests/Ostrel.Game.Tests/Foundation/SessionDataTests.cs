/*
 * Checks how session data read from JSON moves to a second content server, and that its log text
 * leaves out credentials. Both tests build the session with Read and look only at its public
 * properties and ToString.
 */
using System.Text.Json;

namespace Ostrel.Game.Tests;

public sealed class SessionDataTests : GameTest
{
    [Theory]
    [InlineData("""{"content_url1":"a/"}""", false, "a/", "one")]
    [InlineData("""{"content_url1":"a/","content_url2":"a/"}""", false, "a/", "one")]
    [InlineData("""{"content_url1":"a/","content_url2":"b/"}""", true, "b/", "one")]
    [InlineData("""{"content_url1":"a/","content_url2":"b/","filelist_json_url2":"two"}""", true, "b/", "two")]
    public void TheSecondContentServerIsUsedOnceAndOnlyIfThereIsOne(string json, bool possible, string content, string list)
    {
        // Each row holds a single opening brace, so this puts the first file list at the head of
        // the object. Without a second list, "one" stays in use even after the switch.
        var session = Read(json.Replace("{", """{"filelist_json_url1":"one","""));
        Assert.Equal(possible, session.CanSwitchToSecondaryCDN);
        if (possible)
            session.SwitchToSecondaryCDN();
        // The switch can be made once. A missing second address, or one equal to the first, rules
        // it out from the start.
        Assert.Equal((content, list, false), (session.ContentURL, session.FilelistURL, session.CanSwitchToSecondaryCDN));
    }

    [Fact]
    public void TheLogLineKeepsTheKeysToTheAccountToItself()
    {
        var session = Read(
            """{"device_id":"device-0123456789","login_token":"tok-secret","session_id":"ses-secret","pid":7,"mobile_ui_crc":"","logger_v2":"https://log"}""");
        Assert.Equal(("tok-secret", "ses-secret", "device-0123456789", 0),
            (session.LoginToken, session.SessionId, session.DeviceId, session.MobileUIURLCrc));
        // Token and session id both contain "secret", so one search below covers them; "device-"
        // does the same for the device id.
        var line = session.ToString();
        Assert.StartsWith("isDebugfalse; pid7; ", line);
        Assert.Contains("logger (raw) https://log; ", line);
        Assert.DoesNotContain("secret", line);
        Assert.DoesNotContain("device-", line);
    }

    private static SessionData Read(string json) => new(new JsonView(JsonDocument.Parse(json).RootElement));
}
