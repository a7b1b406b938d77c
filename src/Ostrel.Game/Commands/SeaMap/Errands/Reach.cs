namespace Ostrel.Game.Commands;

/// <summary>Who may sail where.</summary>
public static class Reach
{
    /// <summary>The player's level is too low for the place, or the ship that he has chosen too small.</summary>
    public static bool IsUnreachable(MapLocationModel place) => IsUnreachable(place, GameContext.VesselsModel.GetSendShipData()?.Ship);

    public static bool IsUnreachable(MapLocationModel place, ShipModel? ship) =>
        GameContext.PlayerModel.Level < place.ReqPlayerLevel
        || (ship is not null && place is not (OutpostModel or SocialContractorModel { Done: true }) && !place.CanBeServedBy(ship));
}
