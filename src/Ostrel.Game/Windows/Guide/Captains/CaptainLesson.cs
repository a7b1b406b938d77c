using System.Runtime.CompilerServices;

namespace Ostrel.Game.Windows;

/// <summary>A lesson about the captains who have levels and ranks.</summary>
public abstract class CaptainLesson(PersonalTaskNew task) : PersonalTaskControllerNew(task)
{
    protected const double Fade = 0.8;

    private const int TutorialCaptainId = 40;

    /// <summary>The soft edge of the hole would leave a bar or a counter in the dark.</summary>
    private const int HoleRim = 120;

    protected static CaptainNewModel? TutorialCaptain => GameContext.CaptainsNewModel.GetCaptain(TutorialCaptainId);

    protected static TavernNew? TavernWindow => Shown<TavernNew>(UIView.TavernNew);

    protected static int CaptainsAboard => GameContext.CaptainsNewModel.GetCaptains().Count(static captain => captain.ShipId > 0);

    /// <summary>The hired captains who are not on a voyage.</summary>
    protected static IEnumerable<CaptainNewModel> CaptainsAtHand => GameContext.CaptainsNewModel.GetCaptains().Where(static captain =>
        captain.IsHired && !CaptainActions.IsOnVoyage(captain));

    protected static Button? TavernButton => ButtonOf(UIView.MainHud, "btnCaptains");

    protected Task GoToTavern() => Press(static () => TavernButton, Right, others: static () => [Tavern]);

    /// <summary>While the pilot speaks in front of a window.</summary>
    protected void Dim() => Guide.SetOverlay(1, Fade, PersonalGuideNew.CustomOverlay1);

    /// <summary>Once he has ended.</summary>
    protected async Task Brighten()
    {
        await Read();
        Guide.SetOverlay(0, Fade, PersonalGuideNew.CustomOverlay1);
    }

    /// <summary>The next step: a button in the window, which the player may press as soon as the pilot speaks of it.</summary>
    protected async Task StepAndPress(Func<Button?> button, [CallerArgumentExpression(nameof(button))] string what = "")
    {
        Shortcut = button;
        await Step();
        await Brighten();
        await Press(button, what: what);
        Shortcut = null;
    }

    protected void Highlight(IBaseControl? thing, double alpha = 1)
    {
        if (thing is not null)
            Guide.SetOldOverlay(alpha, Fade, new GuideTarget(thing, (int)thing.Width + HoleRim, (int)thing.Height + HoleRim));
    }

    protected void ShowInBubble(string imageId, int materialId) => Guide.NvSpeech.Find<Image>(imageId)?.Picture.ShowMaterial(materialId);

    /// <summary>The next step, while the player sees the card of which the pilot speaks.</summary>
    protected async Task StepAt(CaptainNewModel captain)
    {
        await ShowCard(captain);
        await Step();
    }

    /// <summary>A button on the captain's card in the tavern.</summary>
    /// <param name="suits">The player may choose another captain for whom this holds.</param>
    protected async Task Press(CaptainNewModel captain, string buttonId, Func<CaptainNewModel, bool>? suits = null)
    {
        await ShowCard(captain);
        await Press(() => ButtonFor(captain), others: () => suits is null ? [] : CaptainsAtHand.Where(suits).Select(ButtonFor));

        Button? ButtonFor(CaptainNewModel one) => TavernWindow?.GetRenderer(one)?.View.Find<Button>(buttonId);
    }

    private async Task ShowCard(CaptainNewModel captain)
    {
        (await Need(() => TavernWindow)).ScrollToCaptain(captain);
        Guide.Chosen = captain;
    }
}
