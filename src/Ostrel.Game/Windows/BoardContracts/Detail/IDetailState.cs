namespace Ostrel.Game.Windows;

/// <summary>Drives the sheet of details while a contract of its kind is chosen.</summary>
public interface IDetailState : BaseViewBehaviour
{
    void Update(BoardContractData contract);
}
