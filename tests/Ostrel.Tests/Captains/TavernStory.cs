/*
 * Holds the ids that tavern stories share and their way in: OpenTavern presses through from the
 * city, and CardOf and SlotOf then search the part it returned.
 */
namespace Ostrel.Tests;

/// <summary>What the stories of the tavern with levels and ranks have in common.</summary>
public abstract class TavernStory : SendingStory
{
    internal const int Pippa = 40;
    protected const int Benno = 41, Osman = 42, Agatha = 45, Imani = 47, Thorne = 48, Tilda = 52, Wren = 60;
    protected const int Yarn = 40, Tokens = 41;
    protected const int Lemonade = 1, Round = 2, Feast = 3, LongStory = 4, Guest = 5, LemonadeDay = 6, ForVideo = 7, FromStore = 8;

    protected static CaptainNewModel Captain(int defId) => GameContext.CaptainsNewModel.GetCaptain(defId)!;

    protected static ScreenPart OpenTavern(GamePlayer player, bool recruitment = false)
    {
        player.WaitForServer();
        player.Press("btnCaptains");
        var tavern = player.In(UIView.TavernNew);
        if (recruitment)
            tavern.Press("btnGacha");
        return tavern;
    }

    protected static ScreenPart CardOf(ScreenPart tavern, int captain) => tavern.Row<CaptainNewModel>("lstCaptains", one => one.DefId == captain);

    /// <summary>
    /// Looks in the same list as CardOf, but its rows are now of type CaptainGachaSlot, and the
    /// number is the slot's definition id, not a captain's.
    /// </summary>
    protected static ScreenPart SlotOf(ScreenPart tavern, int slot) => tavern.Row<CaptainGachaSlot>("lstCaptains", one => one.Def.DefId == slot);
}
