namespace Ostrel.Game.PreGame;

/// <summary>A guest, whom the server knows again by his machine.</summary>
public sealed class DeviceIDLoader(VelmoraAIRLogin login) : VelmoraURLLoader(login, PreGame.LoginPlatform.Device)
{
    public void Login() => SendLogin("guest", DeviceIDToken.GetDeviceId());
}
