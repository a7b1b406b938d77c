namespace Ostrel.Game.Scenes;

/// <summary>The place of a decoration slot, and what a tap on it finds.</summary>
public sealed record DecorationPosition(string Key, GRectangle Bounds) : IInteractable
{
    public ObjectType ObjectType => ObjectType.DecorationSlot;
}
