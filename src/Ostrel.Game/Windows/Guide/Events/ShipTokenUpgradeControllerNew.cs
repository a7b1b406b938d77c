/*
 * Waits for a token ship of an active event, then shows the player her upgrade menu and, where
 * possible, an outpost of the same event on the map. OnShipAdded stores the ship, which makes
 * IsStartable true once the city is free. Run, OnSpeech and GetTokenOutpost all rely on that
 * stored ship.
 */
namespace Ostrel.Game.Windows;

/// <summary>The ship of an event has arrived: how it is upgraded, and where its tokens are found.</summary>
public sealed class ShipTokenUpgradeControllerNew : PersonalTaskControllerNew
{
    private ShipModel? _tokenUpgradeShip;

    public ShipTokenUpgradeControllerNew(PersonalTaskNew task)
        : base(task) => Listen(GameContext.VesselsModel, VesselsModelEvent.ShipAdded, OnShipAdded);

    public override bool IsStartable() => _tokenUpgradeShip is not null && CityIsFree;

    protected override async Task Run()
    {
        await Step();
        // The group counts only while it is visible; a hidden one is treated like a missing one.
        await Touch(() => MainHUDControl.Current?.View.Find<Group>("grpPersonalGuide") is { Visible: true } button ? button : null, Right);
        // The player touches the group, so the click of the button itself is raised from code.
        MainHUDControl.Current!.Trait<ShipTokenUpgradeControl>()!.BtnShipTokenUpgrade.Interaction.FakeTriggered();
        await Step();
        await TakeLeave(UIView.ShipTokenUpgradeMenu, "btnClose", Right);

        // With no suitable outpost the lesson ends here, and the map steps are left out.
        if (GetTokenOutpost() is not { } outpost)
            return;
        await Step();
        await Press(UIView.MainHud, "btnMap", Right);
        await Step();
        await LookAt(outpost, 0.8);
        await TapOnMap(outpost, Right);
    }

    protected override void OnSpeech()
    {
        var (ship, bubble) = (_tokenUpgradeShip!, Guide.NvSpeech);
        if (SpeechIdx == 1)
        {
            // A label that is missing from the bubble is passed over, and its text is then not
            // even worked out.
            bubble.Find<Label>("lblCapacity")?.Text = Utils.FormatNumber(ship.GetCapacity());
            bubble.Find<Label>("lblTax")?.Text = Utils.FormatNumber(ship.GetSailors());
            bubble.Find<Label>("lblSlot")?.Text = UIText.Of(ship.SlotUsage);
            bubble.Find<Image>("imgShip")?.Picture.ShowShip(ship.Definition);
        }
        else if (SpeechIdx == 2)
        {
            ShowToken("imgCapacityToken", ShipLevelDefinition.CapacityKind);
            ShowToken("imgSailorsToken", ShipLevelDefinition.SailorsKind);
        }

        void ShowToken(string id, string kind)
        {
            // The first material of the price supplies the picture; a missing or empty price
            // leaves the image as it was.
            if (ship.GetPrice(1, kind)?.MaterialPrice is [var token, ..])
                bubble.Find<Image>(id)?.Picture.ShowMaterial(token.DefId);
        }
    }

    /// <summary>The way to the tokens begins there. Null where the player has gone it already, or may not yet.</summary>
    private OutpostModel? GetTokenOutpost() => GameContext.OutpostsModel.GetOutposts().FirstOrDefault(outpost =>
        outpost is { Done: false, IsHidden: false } && outpost.EventId == _tokenUpgradeShip!.Definition.EventId
        && outpost.ReqPlayerLevel <= GameContext.PlayerModel.Level);

    private void OnShipAdded(VesselsModelEvent added)
    {
        // The first ship in the list is tested, and a ship stored earlier is kept when another
        // arrives.
        if (added.Ships is [{ Definition.TokenUpgrade: true } ship, ..] && GameContext.EventsModel.IsActive(ship.Definition.EventId))
            _tokenUpgradeShip ??= ship;
    }
}
