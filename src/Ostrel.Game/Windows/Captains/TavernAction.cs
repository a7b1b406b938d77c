namespace Ostrel.Game.Windows;

/// <summary>What a captain's card, or his window, asks of the tavern. The names are also the states that offer it.</summary>
public sealed record TavernAction(string Name, CaptainNewModel Captain)
{
    public const string InUse = "IN_USE";
    public const string Switch = "SWITCH";
    public const string NeedShards = "NEED_SHARDS";
    public const string NeedXp = "NEED_XP";
    public const string Assign = "ASSIGN";
    public const string Manage = "MANAGE";
    public const string Unassign = "UNASSIGN";
    public const string Hire = "HIRE";

    /// <summary>For a tavern that was opened for no ship.</summary>
    public static string WithoutShip(CaptainNewModel captain) => captain.ShipId < 1 ? Assign : CaptainActions.IsOnVoyage(captain) ? InUse : Manage;
}
