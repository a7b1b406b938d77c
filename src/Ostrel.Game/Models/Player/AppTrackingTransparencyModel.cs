namespace Ostrel.Game.Models;

/// <summary>Whether the player is still to be asked if advertisers may track him.</summary>
public sealed class AppTrackingTransparencyModel
{
    public bool ShouldRequest { get; private set; }

    public void Initialize(JsonView login)
    {
        if (login.Has("app_transparency"))
            ShouldRequest = (int)login.Number("app_transparency") == 1;
    }

    /// <summary>He is asked once in a session at most.</summary>
    public void DisableShouldRequest() => ShouldRequest = false;
}
