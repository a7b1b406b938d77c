namespace Ostrel.UI;

/// <summary>An object with states of its own: enabled, selected and under the pointer.</summary>
public interface IHaveInternalState
{
    UIStateMachine? InternalState { get; set; }
}
