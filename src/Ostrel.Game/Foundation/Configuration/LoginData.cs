namespace Ostrel.Game.Foundation;

/// <summary>The whole answer to the login, as the server gave it.</summary>
public sealed class LoginData(JsonView data)
{
    public JsonView Data { get; } = data;
}
