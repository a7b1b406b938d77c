namespace Ostrel.Game.Windows;

/// <summary>A word on the storehouse, when it is first opened.</summary>
public sealed class WarehouseOpenedControllerNew(PersonalTaskNew task) : PersonalTaskControllerNew(task)
{
    public override bool IsStartable() => IsInCity && !IsBuilding && IsInFront(UIView.Storage);

    protected override Task Run() => Step();
}
