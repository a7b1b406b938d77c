using Ostrel.Game.Scenes;

namespace Ostrel.Game.Windows;

/// <content>The ways between the city, the sea and the treasure hunt.</content>
public sealed partial class ModelsController
{
    public void GoToCity()
    {
        GameContext.VesselsModel.SetSendShipData(null);
        if (BaseScreen.CurrentScreen != GameContext.CityScreen)
            ShipDock.LeaveAnchorages();
        SwitchTo(GameContext.CityScreen!);
        MainHUDControl.Current?.GoToCity();
    }

    public void GoToMapNoShip() => GoToMap(null);

    /// <summary>With a ship the map shows the ways that its crew can sail; without one all of them.</summary>
    public void GoToMap(ShipModel? ship)
    {
        if (GameContext.MapScreen is not { } map)
            return;
        // A window of the place that the player comes from would hide the one that he is led to.
        GameContext.Control.Map?.HandleClick(null);
        GameContext.VesselsModel.SetSendShipData(ship, fromCity: true);
        var sailors = ship?.Crew ?? int.MaxValue;
        GameContext.MapModel.ShowPathsForSailorsCount(sailors);
        GameContext.ContractorsModel.ShowPathsForSailorsCount(sailors);
        GameContext.SocialContracts.ShowPathsForSailorsCount(sailors);
        GameContext.OutpostsModel.ShowPathsForSailorsCount(sailors, ship is null ? int.MaxValue : GameContext.PlayerModel.Level);
        GameContext.GlobalContractorsModel.ShowPathsForSailorsCount(sailors);
        SwitchTo(map);
        MainHUDControl.Current?.GoToMap();
    }

    public void GoToTreasureHunt()
    {
        if (GameContext.TreasureHuntScreen is not BaseScreen lagoon)
            return;
        GameContext.VesselsModel.SetSendShipData(null);
        SwitchTo(lagoon);
        MainHUDControl.Current?.GoToTreasureHunt();
    }

    private static void SwitchTo(BaseScreen scene)
    {
        var shown = BaseScreen.CurrentScreen;
        if (shown != scene)
            shown?.Stop();
        // Once there is a lagoon, its ship sounds at every change of scene.
        if (GameContext.TreasureHuntScreen is BaseScreen lagoon && lagoon != scene && lagoon != shown)
            lagoon.Stop();
        scene.Start();
    }
}
