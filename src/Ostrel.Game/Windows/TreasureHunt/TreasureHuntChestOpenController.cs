/*
 * Shows one chest, island or dynamite target with the materials it needs. Begin() fills the whole
 * window once from the view data; there is no Draw(), so later changes of stock do not show. The
 * button and the tutorial both end in OnOpen(), which runs one command and closes the window. The
 * other tutorial members let the tutorial read the state and find the controls.
 */
namespace Ostrel.Game.Windows;

/// <summary>A chest of the hunt and what opens it. Its button opens it, or leads to where the missing things are.</summary>
public sealed class TreasureHuntChestOpenController : Window<TreasureHuntChestOpenViewData>
{
    private const string NeutralChest = "chest_1_closed";

    [Component] private IHaveText lblTitle = null!, lblSpeech = null!, lblNoLock = null!;
    [Component] private IHaveText? lblObtainableInfo;
    [Component] private Image imgChest = null!;
    [Component] private Image? imgShip;
    [Component] private ListControl lstItems = null!;
    [Component] private Button btnOpen = null!, btnClose = null!;
    [Component] private Button? btnOk;

    public TreasureHuntChestOpenController() => AddTrait(KeyboardTrait.CloseStatic());

    public bool TutorialIsChestController => HasData && Data.Type == TreasureHuntChestsetType.Chest;

    /// <summary>
    /// HasData comes first, because Data is not set until the opener has handed it over.
    /// </summary>
    public bool TutorialHasAllRequiredItems => HasData && Data.MaterialOk;

    public bool TutorialCanBeOpened => HasData && Data is { DistanceOk: true, MaterialOk: true };

    /// <summary>
    /// Null when nothing is required or no row has been rendered yet.
    /// </summary>
    public Group? TutorialFirstRequirement => Data.Materials.Count > 0 && lstItems.RendererPool is [var first, ..] ? (first.View as IView)?.Find<Group>("grpRoot") : null;

    public Button TutorialCloseButton => btnClose;

    public Button TutorialConfirmButton => btnOpen;

    private bool IsFromQuests => Data.ObtainableFrom == OpenRequirementMaterial.ObtainableFromTilemapQuest;

    public void TutorialConfirm() => OnOpen();

    protected override void Begin(TreasureHuntChestOpenViewData chest)
    {
        var isIsland = chest.Type == TreasureHuntChestsetType.Island;
        PlayFx(isIsland ? FxKey.Seagull1 : FxKey.CrowOwl);
        View.CurrentState = isIsland ? "TREASURE_ISLAND" : chest.Type == TreasureHuntChestsetType.Dynamite ? "DYNAMITE" : "default";
        // Missing materials are named before distance: with both wrong, the player reads only
        // about the materials.
        if (!chest.MaterialOk)
            View.CurrentState = IsFromQuests ? "OBTAINABLE_FROM_QUESTS" : "NOT_ENOUGH_ITEMS";
        else if (!chest.DistanceOk)
            View.CurrentState = "SHIP_TOO_FAR_ON";
        View.CurrentState = RewardCount.ItemsState(chest.Materials.Count) ?? "NO_ITEMS";
        lblTitle.Text = chest.TitleLoc.Localized();
        // Both labels get the same line. An empty list of materials outranks the kind of chest, so
        // an island without a lock says "HUNT_NO_LOCK".
        lblSpeech.Text = lblNoLock.Text = GameContext.Localization.SayAnother(
        [
            chest.Materials.Count == 0 ? "HUNT_NO_LOCK" : isIsland ? "HUNT_ISLAND" : chest.Type == TreasureHuntChestsetType.Dynamite ? "HUNT_BLAST" : "HUNT_CHEST",
        ]);
        lblObtainableInfo?.Text = chest.ObtainableLoca.Localized();
        imgChest.Picture.Show(Thumbnail.UI, chest.Texture ?? NeutralChest);
        imgShip?.Picture.Show(Thumbnail.Ship, chest.ShipModel);
        lstItems.Show<TreasureHuntChestRequiredItemRenderer>(chest.Materials);
        MapButton(btnOpen, OnOpen);
        MapButton(btnOk, Close);
    }

    private void OnOpen()
    {
        // The tutorial can call this without the button. Once the window has closed, nothing may
        // run a second time.
        if (!CanListen)
            return;
        PlayFx(FxKey.ChestTake);
        // The blast sounds only when the dynamite is really used, not when the button leads
        // elsewhere.
        if (TutorialCanBeOpened && Data.Type == TreasureHuntChestsetType.Dynamite)
            PlayFx(FxKey.DistantBlast17);
        // A claim needs both distance and materials. Otherwise the source of the material decides
        // between the quests and the shop.
        BaseCommand next = TutorialCanBeOpened ? new TreasureHuntClaimChest(Data.Position) : IsFromQuests ? new TreasureHuntOpenQuests() : new TreasureHuntOpenShop();
        next.Execute();
        Close();
    }
}
