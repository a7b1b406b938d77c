namespace Ostrel.Server;

/// <summary>A request that cannot be read any further; the connection closes after this status.</summary>
internal sealed class HttpRefusedException(int status) : Exception($"HTTP {status}")
{
    public int Status { get; } = status;
}
