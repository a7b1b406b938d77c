/*
 * Gives fixed figures that expected numbers in the definition tests are built on, so a changed
 * default breaks them; a test that needs another value sets it on its own copy.
 */
namespace Ostrel.Game.Tests.Definitions;

/// <summary>What records ask of the player.</summary>
internal sealed record Player : IPlayerFigures
{
    public int Pid { get; init; } = 4711;

    public int Level { get; init; } = 10;

    public int MedianCapacity { get; init; } = 60;

    public int MedianCrew { get; init; } = 12;

    public int Timestamp { get; init; } = 1000;

    public int CaptainRotationLevel { get; init; } = 10;

    public IReadOnlyList<int> ActiveEvents { get; init; } = [];

    public IReadOnlyCollection<int> HiredCaptains { get; init; } = [];
}
