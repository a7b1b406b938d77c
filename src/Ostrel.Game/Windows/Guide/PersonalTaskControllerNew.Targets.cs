namespace Ostrel.Game.Windows;

/// <content>What lessons point at and ask about. All of it is looked up anew each time, and null while it is not there.</content>
public abstract partial class PersonalTaskControllerNew
{
    private const int SawmillId = 3;
    private const int TavernId = 6;

    /// <summary>They hand the hidden display on to each other, so the player has no buttons of his own to click.</summary>
    public static bool IsBetweenFirstLessons => MainHUDControl.Current is { View.Root.Visible: false };

    protected static UIService UI => GameContext.UI;

    protected static bool IsInCity => GameContext.CityScreen!.IsRendered;

    protected static bool IsOnMap => GameContext.MapScreen!.IsRendered;

    protected static bool IsBuilding => GameContext.Control.City is { IsBuilding: true };

    /// <summary>The player looks at his city or at the sea, with no list open and no ship that waits for its place.</summary>
    protected static bool PlayerIsFree => (IsInCity || IsOnMap) && !IsBuilding && !UI.IsSomethingCoveringScreen()
        && !UI.IsAnythingOpen && GameContext.VesselsModel.GetSendShipData() is null;

    /// <summary>The player looks at his city and has nothing in hand.</summary>
    protected static bool CityIsFree => IsInCity && !IsBuilding && !UI.IsSomethingCoveringScreen();

    protected static BuildingModel? Sawmill => GameContext.BuildablesModel.Buildings.FirstOrDefault(static building => building.DefId == SawmillId);

    protected static BuildingModel? Tavern => GameContext.BuildablesModel.Buildings.FirstOrDefault(static building => building.DefId == TavernId);

    protected static BuildingModel? BigWorkshop => GameContext.BuildablesModel.GetBuildingByType(BuildingType.BigWorkshop);

    protected static BuildingMenuMobile? BuildingMenu => UI.ControllerForBuildingMenu() as BuildingMenuMobile;

    protected static T? Shown<T>(UIView view)
        where T : BaseViewController => UI.ControllerFor(view) as T;

    /// <summary>The window is open, and no other lies over it.</summary>
    protected static bool IsInFront(UIView view) => UI.ControllerFor(view) is { } window && !UI.IsUnderModal(window.Id);

    protected static Button? ButtonOf(UIView view, string id) => UI.ControllerFor(view)?.View.Find<Button>(id);

    /// <summary>Adds what the player lacks for a price that the lesson has him pay. He may have spent it since an earlier one.</summary>
    protected static void Lend(IReadOnlyList<PriceData> price)
    {
        if (GameContext.MaterialModel.CanAfford(price))
            return;
        var treat = new TreatCommand(price, whole: false);
        treat.Execute();
        PersonalGuideNew.TellOfGift(treat.Given);
    }

    /// <summary>One of the buttons that close a window, whose others do as well.</summary>
    protected Task TakeLeave(UIView view, string buttonId, string orientation = Left) =>
        Press(() => ButtonOf(view, buttonId), orientation, others: () => [ButtonOf(view, "btnClose"), ButtonOf(view, "btnOk")], what: $"{buttonId} of {view}");

    protected async Task GoHome(Action? before = null)
    {
        if (IsOnMap)
            await Press(static () => ButtonOf(UIView.MainHud, "btnHome"), Right, before, others: static () => [GameContext.MapModel.GetLocation(1, ObjectType.Hometown)]);
    }

    /// <summary>Three steps: the ruin, the button of its window, the bubble when the work is done. The first two pass, with what he says there, if it has begun.</summary>
    protected async Task Renovate(BuildingModel ruin)
    {
        TweenCameraToBuilding(ruin, 1);
        if (ruin.IsRenovating)
        {
            SkipSteps(2);
        }
        else
        {
            Lend(DTOUtil.GetRenovationDTO(ruin).MaterialPrice);
            await Step(new GuideTarget(ruin));
            await TapInCity(ruin);
            await Step();
            await Press(UIView.BuildingRenovation, "btnRenovate", Right, back: () => TapInCity(ruin));
        }
        await Step();
        await WaitUntil(() => !ruin.IsUpgrading);
        await Press(() => (UI.GetControllerForTarget(UIView.BuildingUpgradeFinished, ruin) as BuildingUpgradeFinished)?.BtnApply);
    }
}
