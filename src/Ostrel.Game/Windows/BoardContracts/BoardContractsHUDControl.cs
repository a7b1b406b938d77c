/*
 * Keeps the notice board's button and its two badges in step with the feature switch, the
 * contracts and the notifications. Start maps four sources to one Update, which works everything
 * out afresh, and calls it once itself so that the display is right before the first event.
 */
namespace Ostrel.Game.Windows;

/// <summary>The notice board's button of the main display. It is there while something is pinned up.</summary>
public sealed class BoardContractsHUDControl : HudTrait
{
    private readonly BoardContractsModel _contracts = GameContext.BoardContracts;

    [Component] private Button btnBoardContracts = null!;
    [Component] private IBaseControl grpInfoBoardContracts = null!, grpAlertBoardContracts = null!;

    public Button BtnBoardContracts => btnBoardContracts;

    /// <summary>
    /// The switch alone is not enough: a board without data stays hidden too.
    /// </summary>
    public bool IsVisible => GameContext.Features.IsEnabled(Feature.BoardContracts) && _contracts.ContainsData;

    public override void Start()
    {
        base.Start();
        MapButton(btnBoardContracts, static () => new OpenBoardContractsCommand().Execute());
        MapListener(GameContext.BoardContractsNotification, BoardContractsNotificationModelEvent.Changed, OnChanged);
        MapListener(GameContext.Features, FeatureModelEvent.Changed, OnChanged);
        MapListener(_contracts, BoardContractsModelEvent.Changed, OnChanged);
        MapListener(GameContext.NotificationModel, NotificationModelEvent.Update, OnChanged);
        Update();
    }

    private void OnChanged(ContextEvent change) => Update();

    private void Update()
    {
        var badges = GameContext.BoardContractsNotification;
        View.SetSwitch("BOARD_CONTRACTS", IsVisible);
        // An alert outranks an info: with both raised only the alert badge shows, and a hidden
        // button shows neither.
        grpInfoBoardContracts.Visible = IsVisible && badges.HasInfoNotification && !badges.HasAlertNotification;
        grpAlertBoardContracts.Visible = IsVisible && badges.HasAlertNotification;
    }
}
