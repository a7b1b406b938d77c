/*
 * Walks the player from the tavern building to its window and through hiring the first captain.
 * Run fixes the order and is sealed; a subclass adds its steps in Recruit, between opening the
 * window and the first card's button.
 */
namespace Ostrel.Game.Windows;

/// <summary>The first captain is hired in the tavern, and offered a ship.</summary>
public class AdmiralsIntroductionHireGuide(PersonalTaskNew task) : CaptainLesson(task)
{
    /// <summary>
    /// Empty while the window or its list is missing, so lookups such as Card give null instead of
    /// throwing.
    /// </summary>
    protected static IReadOnlyList<ListRenderer> TavernList => TavernWindow?.View.Find<ListControl>("lstCaptains")?.RendererPool ?? [];

    protected override bool IsLearnt => TutorialCaptain is { Tier: > 0 };

    protected bool IsTavernReady => RequiredTaskIsDone && CityIsFree && Tavern is { Level: > 0 };

    public override bool IsStartable() => IsTavernReady && TutorialCaptain is { } captain && CaptainActions.CanHire(captain);

    protected static NestedView? Card(int index) => TavernList.FirstOrDefault(row => row.Index == index)?.View as NestedView;

    protected sealed override async Task Run()
    {
        var tavern = await Need(() => Tavern);
        Shortcut = static () => TavernButton;
        await StepAt(tavern);
        await TapBuilding(tavern);
        await Step();
        await Press(() => BuildingMenu?.BtnAction);
        // The shortcut to the tavern's button has served its purpose once the building's action is
        // pressed.
        Shortcut = null;
        Dim();

        await Recruit();

        await StepAndPress(static () => Card(0)?.Find<Button>("btnAction"));
        Highlight(Card(0));
        // The same button is pressed a second time, and the card is looked up anew for it.
        await StepAndPress(static () => Card(0)?.Find<Button>("btnAction"));
        await Step();
    }

    /// <summary>The steps that bring the captain's shards; the player of the short lesson has them.</summary>
    protected virtual Task Recruit() => Task.CompletedTask;
}
