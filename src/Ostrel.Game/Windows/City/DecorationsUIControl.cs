using Ostrel.Game.Definitions;
using Ostrel.Game.Scenes;

namespace Ostrel.Game.Windows;

/// <summary>The city's side of the decoration slots.</summary>
public sealed class DecorationsUIControl(CityScreen parent) : IDisposable
{
    public CityScreen Parent { get; } = parent;

    /// <summary>The looks of a slot are being chosen.</summary>
    public bool IsDecorating { get; private set; }

    public void Start() => IsDecorating = false;

    public void Stop() => IsDecorating = false;

    /// <summary>A tap beside the slots.</summary>
    public void HandleNone(double x, double y) => Stop();

    public void HandleUp(IInteractable interactable) => Stop();

    public void Dispose() => Stop();
}
