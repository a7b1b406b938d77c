namespace Devari2D;

/// <summary>Four numbers, mostly a colour with its alpha.</summary>
public readonly record struct GFloat4(double X, double Y, double Z, double W);
