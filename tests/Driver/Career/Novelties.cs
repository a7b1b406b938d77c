namespace Ostrel.Tests;

/// <summary>The places, ships, buildings, chapters and captains that are open to the player now.</summary>
internal static class Novelties
{
    /// <returns>With each the level that opens it; none for what comes with the calendar.</returns>
    public static IEnumerable<(string Name, int? Level)> Of(GamePlayer player)
    {
        var (level, town) = (player.Level, GameContext.BuildablesModel);
        foreach (var place in player.OpenPlaces().Where(static place => place is not SocialContractorModel))
            yield return (place.Name!, place.EventId == 0 ? place.ReqPlayerLevel : null);
        foreach (var ship in DTOUtil.GetShipDTO().Where(static ship => !ship.PlayerLevelNeed))
            yield return (ship.Definition.Name!, ship.Definition.EventId == 0 ? ship.PlayerLevel : null);
        foreach (var building in town.Buildings.Where(building => !building.IsRuin || town.GetRenovableCount(building.DefId) > 0))
            yield return (building.Definition.Name!, level);
        if (GameContext.Quests.GetQuestByType(QuestModel.Story) is { } chapter)
            yield return ($"chapter {chapter.StageNumber}", level);
        foreach (var captain in GameContext.Definitions.GetAll<CaptainNewDefinition>(ObjectType.CaptainNew).Where(captain => town.TavernBuilt && captain.UnlockLevel <= level))
            yield return (captain.Name!, captain.UnlockLevel);
    }
}
