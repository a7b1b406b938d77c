using Ostrel.Game.PreGame;

namespace Ostrel.Game.App;

/// <summary>Asks for the player's consent to the processing of his data, if the server wants that and he has not given it.</summary>
public sealed class GDPRStep() : SequenceStep("gdpr", typeof(OuterUIInitStep), typeof(RemoteConfigLoadStep))
{
    private static readonly Logger Log = Logger.Of<GDPRStep>();

    private GDPRScreen? _window;

    public override void Start()
    {
        Log.Info("Start.");
        var config = GameContext.RemoteConfig;
        if (DataConsent.GdprOk || !config.GdprEnabled)
        {
            Log.Info(DataConsent.GdprOk ? "Found yes: yes" : "Skip GDPR.");
            Success();
            return;
        }
        GameContext.Localization.LoadEmbedded(config.GdprLoca);
        _window = new GDPRScreen(OnConfirm, config.GdprLaterEnabled, config.GdprConfirmationEnabled);
    }

    public override void Cancel() => _window?.Dispose();

    private void OnConfirm(bool yes)
    {
        Log.Info("User confirmed GDPR: {0}", yes);
        DataConsent.Store(yes);
        Success();
    }
}
