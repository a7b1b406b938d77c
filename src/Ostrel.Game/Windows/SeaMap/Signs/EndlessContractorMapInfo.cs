/*
 * Keeps the sign of an endless order in step with the map. Setup shows the portrait once and then
 * listens: a confirmed, refreshed or updated order rechecks the captain and redraws, a hidden
 * place closes the sign. The reward picture is chosen anew at each redraw.
 */
namespace Ostrel.Game.Windows;

/// <summary>Shows who orders without end, and what his present order pays.</summary>
public sealed class EndlessContractorMapInfo : MapLocationInfo<EndlessContractorModel>
{
    [Component] private Image imgContractor = null!, imgMat1 = null!;

    public EndlessContractorMapInfo() => AddTrait(new MouseOverViewState(this));

    protected override bool IsFinished => !Place.IsRefreshing && Place.IsCurrentObjectiveCompleted;

    protected override bool HidesFromSmallShips => View.CurrentState == Plain;

    protected override void Setup()
    {
        imgContractor.Picture.Show(Thumbnail.ContractorHead, Place.Picture);
        OnPlace(UpdateWithCaptain, MapModelEvent.LocationsConfirmed, MapModelEvent.LocationsRefreshed, MapModelEvent.LocationsUpdated);
        OnPlace(Close, MapModelEvent.LocationsHidden);
        UpdateEndTime();
    }

    protected override void UpdatePictures()
    {
        // The first material or sailor reward in the list wins; with neither, the picture is
        // cleared so that the previous order's reward does not linger.
        if (Place.GetRewards().FirstOrDefault(static pay => pay.ObjectType == ObjectType.Material || pay.ObjectType == ObjectType.Sailor) is { } reward)
            imgMat1.Picture.ShowReward(reward);
        else
            imgMat1.Picture.Clear();
    }
}
