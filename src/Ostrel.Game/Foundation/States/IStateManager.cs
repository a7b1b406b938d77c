namespace Ostrel.Game.Foundation;

public interface IStateManager
{
    IState? TopState { get; }

    void RegisterState(IState state);

    void PushState(string name);

    void PopState();

    /// <summary>Puts another state in the place of the top one.</summary>
    void SwitchState(string name);

    void Tick();
}
