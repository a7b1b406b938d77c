namespace Ostrel.Game.Platform;

/// <summary>What can happen to the window that says how many gems are missing.</summary>
public static class TrackingServiceAction
{
    public const string None = "none";
    public const string Opened = "opened";
    public const string Closed = "closed";
    public const string Shop = "shop";
}
