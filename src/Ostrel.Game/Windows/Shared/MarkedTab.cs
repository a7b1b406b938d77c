using Ostrel.Game.Foundation;

namespace Ostrel.Game.Windows;

/// <summary>The tab on which a window opens whose button bears a mark.</summary>
public static class MarkedTab
{
    /// <summary>The one that the mark is about, unless the usual one has a mark too. The pilot always gets the usual one, from which he explains the way.</summary>
    public static T Choose<T>(T usual, params IReadOnlyList<(T Tab, bool HasMark)> tabs) => GameContext.PersonalGuideControllerNew?.Active is not null
        ? usual
        : tabs.Where(static tab => tab.HasMark).Select(static tab => tab.Tab).OrderByDescending(tab => Equals(tab, usual)).FirstOrDefault(usual);
}
