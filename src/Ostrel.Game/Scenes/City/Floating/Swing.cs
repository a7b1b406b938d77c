namespace Ostrel.Game.Scenes;

/// <summary>One swing of a floating thing: after a pause, to these angles about its three axes. Times are in seconds.</summary>
public readonly record struct Swing(GVector3D To, double Seconds, double Pause = 0);
