namespace Ostrel.Game.Windows;

/// <summary>Drives the bar of renown during one phase of a cycle.</summary>
public interface ICycleState : BaseViewBehaviour
{
    void Update(BoardContractCycleData? cycle);
}
