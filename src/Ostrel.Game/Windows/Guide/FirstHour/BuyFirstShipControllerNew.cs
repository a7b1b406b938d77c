namespace Ostrel.Game.Windows;

/// <summary>The player buys his second ship, in either shop.</summary>
public sealed class BuyFirstShipControllerNew(PersonalTaskNew task) : FirstHourLesson(task)
{
    private const int SpeechAboutTheShip = 5;

    protected override GuideHudParts Known => Trade | GuideHudParts.Level;

    protected override bool? GoalReached => Fleet.Count > 1;

    private static List<ShipModel> Fleet => GameContext.VesselsModel.GetShips(onlyActive: true);

    private static ShipShopWindow? Shop => Shown<ShipShopWindow>(ShipShopID.ShopShips);

    private static Button? BuyButton => ButtonOf(UIView.ShopShipDetail2, "btnBuy") ?? Row<ShopShipDetail>((Shop as ShopShips)?.LstShopShipsDetails)?.BtnBuy;

    protected override async Task Teach()
    {
        TweenCameraToBuilding(await Need(() => BigWorkshop), 0);
        await Step();
        await OpenShop();

        await Step();
        var row = await Need(() => Row<ShopShipRenderer>(Shop?.LstShopShips));
        Lend(row.Item.MaterialPrice);
        // The hand points at her picture, but "Buy" stands right below it and is what the player came for.
        Shortcut = () => BuyButton is null ? Row<ShopShipRenderer>(Shop?.LstShopShips)?.BtnBuy : null;
        await OpenDetails();
        await Step();
        await Press(() => BuyButton, Right, back: OpenDetails);
        Shortcut = null;

        await Step();
        if (UI.IsAnyShown(UIView.ShopShipDetail2))
        {
            await Press(UIView.ShopShipDetail2, "btnClose");
            Shop?.BtnClose.Interaction.FakeTriggered();
        }
        else
        {
            await Press(() => Shop?.BtnClose, Right);
        }
        await Step();
    }

    protected override void OnSpeech()
    {
        if (SpeechIdx == SpeechAboutTheShip)
            LookAt(Fleet.MaxBy(static ship => ship.ActivatedTimestamp));
    }

    private async Task OpenShop()
    {
        // The bubble's own button may lead to the depot.
        await Touch(() => Usable(Shown<BigWorkshopInfo>(UIView.BigWorkshopInfo)?.BtnOpen));
        ShipShop.Open();
    }

    /// <summary>The older shop closes with them.</summary>
    private async Task OpenDetails()
    {
        if (Shop is null)
            await OpenShop();
        await Press(() => Row<ShopShipRenderer>(Shop?.LstShopShips)?.BtnDetails, back: OpenShop);
    }

    /// <summary>The row of the second ship for sale; the first is the one that the player has.</summary>
    private static T? Row<T>(ListControl? list)
        where T : BaseListController => list?.RendererPool.FirstOrDefault(static row => row.Index == 1)?.Controller as T;
}
