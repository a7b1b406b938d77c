namespace Ostrel.Tests;

/// <summary>Short ways to ask the game what every part of a career asks.</summary>
internal static class Moves
{
    public static int Now => GameContext.SynchronizedTime.Timestamp;

    /// <summary>The ships in service. The club's ship that lies at the quay only to be looked at is none of them.</summary>
    public static List<ShipModel> Fleet => GameContext.VesselsModel.GetShips(onlyActive: true).FindAll(static ship => !ship.IsSubscription || GameContext.Subscription.IsActive(Now));

    /// <summary>The places on the map that the player's level allows.</summary>
    public static IEnumerable<MapLocationModel> OpenPlaces(this GamePlayer player) =>
        player.Places.Where(static place => !place.IsLocked && place is not HometownModel && !Reach.IsUnreachable(place));

    /// <summary>Always true, so that it can be counted among the things that were tried.</summary>
    public static bool Do(this BaseCommand command)
    {
        command.Execute();
        return true;
    }

    /// <summary>An unfinished task of the story or of the day counts this kind of deed, on that object.</summary>
    public static bool IsAskedFor(string progressType, int objectId) =>
        OpenTasks.Any(task => task.ProgressType == progressType && task.ObjectId == objectId);

    public static IEnumerable<QuestModel> Quests =>
        ((string[])[QuestModel.Story, QuestModel.Daily]).Select(static type => GameContext.Quests.GetQuestByType(type)).OfType<QuestModel>();

    public static IEnumerable<QuestTaskModel> OpenTasks => Quests.SelectMany(static quest => quest.Tasks).Where(static task => task.Progress < task.RequiredProgress);
}
