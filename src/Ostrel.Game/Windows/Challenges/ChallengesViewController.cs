/*
 * Lists the slots that have a challenge and serves their cards as delegate: they get this window
 * as context and ask it for requirements, challenges and notifications. Begin wires the events and
 * draws once; later events of the model and the leaderboard draw again. A late reward takes
 * precedence over the list, so Draw then closes the window and hands over to
 * ChallengesOpenCommand. The scroll position outlives the window in the model, where OnClosing
 * stores it and Begin reads it.
 */
namespace Ostrel.Game.Windows;

/// <summary>A card for every slot that has a challenge, and a page that explains them.</summary>
public sealed class ChallengesViewController : Window<ChallengesViewData>, IChallengesDelegate
{
    /// <summary>
    /// Fixed rows for the info page, each worth 1 point, so they need no running challenge.
    /// </summary>
    private static readonly ChallengeActionData[] Examples =
    [
        new(ProgressTypes.CollectAmountOfMaterialXAnywhere, Material.Fish, 1),
        new(ProgressTypes.CollectPrestigePoints, 0, 1),
        new(ProgressTypes.FinishShipSailAnywhere, 0, 1),
    ];

    [Component] private Button btnInfo = null!, btnBack = null!;
    [Component] private ListControl lstSlots = null!, lstActions = null!;
    [Component] private Image imgBackground = null!;

    public ChallengesViewController() => AddTrait(KeyboardTrait.CloseStatic());

    private ChallengesModel Model => Data.Model;

    /// <summary>For the guide; null while no card shows the first challenge.</summary>
    public Button? GetTutorialChallengeOpenButton() =>
        lstSlots.Rows<ChallengeSlotRenderer>().FirstOrDefault(static card => card.IsTutorialChallenge)?.BtnOpen;

    public void OpenTutorialSlot()
    {
        if (Model.GetSlotByType(ChallengeType.Tutorial) is { } slot)
            OpenSlot(slot);
    }

    public bool MeetsPrerequirements(IChallengeSlotData slot) => slot.MeetsPrerequirements(Model.StartedTutorialChallenge, Model.FinishedTutorialChallenge);

    public bool MeetsLevelRequirement(IChallengeSlotData slot) => slot.MeetsLevelRequirement(GameContext.PlayerModel.Level);

    public void OpenSlot(IChallengeSlotData slot)
    {
        new ChallengesOpenSlotCommand(slot).Execute();
        Close();
    }

    public ChallengeData? GetActiveChallengeInSlot(IChallengeSlotData slot) => Model.GetActiveChallengeInSlot(slot.DefId);

    public bool IsWatchingForEnded(int slotId) => Model.IsWatchingForEnded(slotId);

    public bool HasNotification(int slotDefId) => Model.GetActiveChallengeInSlot(slotDefId)?.HasClaimableTier == true || Model.HasChangedSlot(slotDefId);

    protected override void Begin(ChallengesViewData data)
    {
        // Set before the first Redraw, because the cards ask this delegate for what they show.
        lstSlots.RendererContext = this;
        lstActions.Show<ChallengeActionRenderer>(Examples);
        imgBackground.Picture.Show(Thumbnail.UI, ChallengesUtils.Settings?.GetText(SettingsDefinition.ChallengesInfoWindowImage));
        MapButton(btnInfo, () => View.CurrentState = "INFO");
        MapWayBack(btnBack, View.ChangeStateToDefault);
        MapListener(Model, ChallengesModelEvent.Updated, Redraw);
        MapListener(Model, ChallengesModelEvent.Replaced, static _ => ChallengeGetDataCommand.ForGroups().Execute());
        MapListener(GameContext.LeaderBoard, LeaderBoardModelEvent.Changed, Redraw);
        MapListener(GameContext.LeaderBoard, LeaderBoardModelEvent.Expired, Redraw);
        // The list must be filled before its scroll position can be restored. Draw may have closed
        // the window over a late reward, hence the check of CanListen.
        Redraw();
        if (CanListen)
            lstSlots.ScrollPosition = Model.LastSlotsScrollPosition;
    }

    protected override void Draw(ChallengesViewData data)
    {
        if (Model.HasAnyLateReward)
        {
            Close();
            new ChallengesOpenCommand(initialOpening: false).Execute();
            return;
        }
        // The model fills its list anew every second.
        IChallengeSlotData[] slots = [.. Model.GetActiveSlotsWithChallenges()];
        // The last case takes four slots or more, and also none.
        View.CurrentState = slots.Length switch
        {
            1 => "ONE_WIDTH",
            2 => "TWO_WIDTH",
            3 => "THREE_WIDTH",
            _ => "MAX_WIDTH",
        };
        lstSlots.Show<ChallengeSlotRenderer>(slots);
    }

    protected override void OnClosing()
    {
        // Model reads from Data, so a window closed before it got any has nothing to store.
        if (!HasData)
            return;
        Model.LastSlotsScrollPosition = lstSlots.ScrollPosition;
        Model.ClearChangedSlots();
        // Sent after the marks are cleared, so that listeners which count changed slots see them
        // gone.
        Model.DispatchUpdated();
    }
}
