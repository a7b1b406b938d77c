namespace Ostrel.Game.Foundation;

public interface ISimpleStateManager
{
    /// <summary>Takes the way of that name out of the present state.</summary>
    void SwitchState(string action);
}
