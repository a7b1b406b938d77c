namespace Ostrel.Game.Commands;

/// <summary>What the player may do with a captain who has levels and ranks: the same for the cards, the windows and the guide.</summary>
public static class CaptainActions
{
    /// <summary>The material that pays for levels.</summary>
    public static int XpMaterial => Settings?.CaptainXpDefId ?? 0;

    /// <summary>The material that pays for recruiting.</summary>
    public static int TokenMaterial => Settings?.RecruitTokenDefId ?? 0;

    private static SettingsDefinition? Settings => SettingsDefinition.RetrieveDefaultDefinition(GameContext.Definitions);

    public static bool IsUnlocked(CaptainNewModel captain) => GameContext.PlayerModel.Level >= captain.UnlockLevel;

    public static bool CanHire(CaptainNewModel captain) => captain.IsHireable && IsUnlocked(captain);

    public static bool CanLevelUp(CaptainNewModel captain) =>
        captain is { IsHired: true, HasNextLevel: true } && captain.XpCost <= GameContext.MaterialModel.GetAmount(XpMaterial);

    public static bool CanTierUp(CaptainNewModel captain) =>
        captain is { IsHired: true, HasNextLevel: false, HasNextTier: true } && captain.Shards >= captain.ShardGoal;

    /// <summary>The ship has been sent, and is not unloaded yet.</summary>
    public static bool IsOnVoyage(CaptainNewModel captain) =>
        captain.ShipId > 0 && GameContext.VesselsModel.GetShipCargoByObjectIdFromShip(captain.ShipId) is not null;

    public static bool CanBoard(CaptainNewModel captain, ShipModel ship) =>
        captain.IsHired && !IsOnVoyage(captain) && ship is { IsActive: true, Cargo: null };
}
