namespace Ostrel.Game.Commands;

/// <summary>Whether the goods of a voyage would find room at home.</summary>
public enum StorageState
{
    Ok,
    Full,
    Missing,
}
