namespace Ostrel.Game.PreGame;

/// <summary>The way to the player's account: signing in, linking, a forgotten password. Its parts live as long as the program.</summary>
public static class VelmoraAIR
{
    private static VelmoraAIRLogin? _login;
    private static VelmoraAccountConnect? _connect;
    private static VelmoraAIRReset? _reset;

    public static VelmoraAIRLogin Login => _login ??= new VelmoraAIRLogin();

    public static VelmoraAIRStorage Storage => VelmoraAIRStorage.ForAddress("velmora_air.txt");

    public static VelmoraAccountConnect Connect => _connect ??= new VelmoraAccountConnect(Login);

    public static VelmoraAIRReset Reset => _reset ??= new VelmoraAIRReset(Login);

    /// <summary>As at the start of the program.</summary>
    internal static void Forget()
    {
        _login = null;
        _connect = null;
        _reset = null;
        VelmoraAIRStorage.Reset();
    }
}
