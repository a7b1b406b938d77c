namespace Ostrel.Game.Windows;

/// <summary>The board's window, as the pilot sees it. A type stands for the first contract that has it.</summary>
public interface IBoardContractsGuideDelegate
{
    bool HasActiveCycle { get; }

    Group DetailRenderer { get; }

    Group PrestigeRenderer { get; }

    Button BtnSend { get; }

    Group GrpPrestigeProgress { get; }

    /// <summary>The notes for which the store has everything.</summary>
    IEnumerable<IBaseControl?> CompletedSlots { get; }

    void SelectSlotByType(BoardContractType type);

    void SendSlotByType(BoardContractType type);

    bool IsCompletedContractByType(BoardContractType type);

    IBaseControl? GetSlotRenderer(BoardContractType type);
}
