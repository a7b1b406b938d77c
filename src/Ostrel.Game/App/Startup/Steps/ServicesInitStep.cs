/*
 * Builds the services that need the login answer or the definitions and puts them into
 * GameContext, all within Start. The login data is read without a check for null, so LoginInitStep
 * must have stored it before this step starts. OfferPushToken then decides from the same answer
 * whether to ask for a push token.
 */
using System.Text.Json;
using Ostrel.Game.PreGame;

namespace Ostrel.Game.App;

public sealed class ServicesInitStep() : SequenceStep("services", typeof(DefinitionsInitStep), typeof(LoginInitStep))
{
    public override void Start()
    {
        var login = Context.GetValue<LoginData>(SequenceContext.LoginData)!.Data;
        var definitions = GameContext.Definitions;
        GameContext.SetValue(new CommunicationStack(login.Int("sync_interval")));
        GameContext.SetValue(new Heartbeat(SettingsDefinition.RetrieveDefaultDefinition(definitions)));
        GameContext.SetValue(new GridSettings(definitions));
        GameContext.SetValue(new LightSettings(definitions));
        GameContext.SetValue(new SoundService(GameContext.GameSettings));
        GameContext.SetValue(new ContentSettings(definitions, GameContext.SynchronizedTime));
        GameContext.SetValue(new MobileFacebookService());
        GameContext.AppsFlyerService.SendQueue();
        OfferPushToken(login.Value(TagName.GetPushNotificationToken));
        Success();
    }

    /// <summary>
    /// A missing value or a number other than 1 does nothing.
    /// </summary>
    internal static void OfferPushToken(JsonElement? asked)
    {
        if (asked is { } answer && JsonView.ToInt(answer) == 1)
            GameContext.AppService.RequestPushNotificationToken(DeviceIDToken.GetDeviceId());
    }
}
