namespace Ostrel.Game.Windows;

/// <summary>A menu that steps aside while its building is dragged.</summary>
public interface IBuildingMenuMobile
{
    BuildingModel? Building { get; }

    /// <summary>Comes back, wherever the building stands now.</summary>
    void Show();

    void Hide();
}
