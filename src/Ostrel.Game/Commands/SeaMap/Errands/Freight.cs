namespace Ostrel.Game.Commands;

/// <summary>What a voyage is about, in one picture and one number.</summary>
/// <param name="Type">Null when there is nothing to show.</param>
/// <param name="Homeward">The ship fetches it; otherwise it takes it from the player.</param>
public readonly record struct Freight(ObjectType? Type, int MaterialId, Load Load, bool Homeward = false);
