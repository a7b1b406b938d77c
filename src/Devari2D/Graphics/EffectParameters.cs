namespace Devari2D;

/// <summary>Where the parameters of an effect lie among those of the frame, and its second picture.</summary>
public readonly record struct EffectParameters(int First, int Count, ITexture? Second);
