namespace Ostrel.Game.PreGame;

/// <summary>By this id the server knows a guest again.</summary>
public static class DeviceIDToken
{
    /// <summary>The id that the server confirmed, else this machine's own.</summary>
    public static string GetDeviceId() => VelmoraAIR.Storage.GetItem(VelmoraAIRLogin.DeviceIdKey) ?? GDevice.UniqueId;
}
