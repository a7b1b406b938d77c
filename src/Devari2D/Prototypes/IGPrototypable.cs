namespace Devari2D;

/// <summary>An object that can be described as a <see cref="GPrototype"/> and set from one.</summary>
public interface IGPrototypable;
