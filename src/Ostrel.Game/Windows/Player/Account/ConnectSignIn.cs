using Ostrel.Game.PreGame;

namespace Ostrel.Game.Windows;

/// <summary>The panel of e-mail accounts inside the game: it gives the address to the city that is being played.</summary>
internal sealed class ConnectSignIn(Action<VelmoraConnectResult> onSuccess, Action onBack) : LoginSignIn(null)
{
    protected override void Leave() => onBack();

    protected override void OnBtnPlay()
    {
        Lock();
        Connect(register: false);
    }

    protected override void Register() => Connect(register: true);

    private void Connect(bool register)
    {
        GameContext.AppService.WatchOff();
        AccountLinking.Expect(OnLoginSuccess, OnError);
        VelmoraAIR.Connect.Portal(Email, Password, register);
    }

    private void OnLoginSuccess(VelmoraConnectResult result)
    {
        GameContext.AppService.WatchOn();
        Unlock();
        onSuccess(result);
    }
}
