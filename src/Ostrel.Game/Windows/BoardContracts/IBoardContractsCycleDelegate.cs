namespace Ostrel.Game.Windows;

/// <summary>The board's window, as its bar of renown sees it.</summary>
public interface IBoardContractsCycleDelegate
{
    UISignal0 Changed { get; }

    void OpenStorage();

    /// <summary>Leads to the ruin of the storehouse.</summary>
    void OpenShop();

    /// <summary>Looks into the chest, or stops looking.</summary>
    void OpenChestContent();
}
