namespace Ostrel.Game.Windows;

/// <summary>The states in which layouts show whether a captain helps.</summary>
public static class CaptainUseStates
{
    extension(CaptainUse use)
    {
        public string State => use switch
        {
            CaptainUse.Cargo => "CAPTAIN",
            CaptainUse.Crew => "CAPTAIN_CREW",
            _ => "NO_CAPTAIN",
        };

        /// <summary>For a layout that shows the captain's portrait, also when he is of no use.</summary>
        public string StateWithPortrait => use switch
        {
            CaptainUse.Xp => "CAPTAIN_XP",
            CaptainUse.NotUsable => "CAPTAIN_NOT_USABLE",
            _ => use.State,
        };
    }
}
