using Ostrel.Game.Scenes;
using Ostrel.Game.Windows;

namespace Ostrel.Tests;

/// <content>The sea map and its places.</content>
public sealed partial class GamePlayer
{
    /// <summary>The places that have their sign on the map.</summary>
    public IEnumerable<MapLocationModel> Places => Isles.Where(LocationKind.IsPresent);

    /// <summary>Also those where nobody wants anything any more.</summary>
    public IEnumerable<MapLocationModel> Isles => GameContext.MapModel.GetLocations()
        .Concat(GameContext.ContractorsModel.GetContractors())
        .Concat(GameContext.GlobalContractorsModel.GetContractors())
        .Concat(GameContext.SocialContracts.GetContractors())
        .Concat(GameContext.OutpostsModel.GetOutposts())
        .Concat(GameContext.OutpostsModel.GetShiptreasures())
        .Where(LocationKind.IsDrawn);

    /// <summary>By the button of the main display, unless the map is shown already.</summary>
    public void GoToMap()
    {
        if (BaseScreen.CurrentScreen is not MapScreen)
            Press("btnMap");
    }

    /// <summary>As the menu of a ship in the harbour does: the map opens with that ship chosen.</summary>
    public void GoToMap(ShipModel ship)
    {
        Note($"look for a place for the {ship.Definition.Name}");
        GameContext.ModelsController.GoToMap(ship);
        Rest();
    }

    /// <summary>The place of that kind and definition; without a definition the first of its kind.</summary>
    public MapLocationModel PlaceOf(ObjectType kind, int defId = 0) =>
        Places.FirstOrDefault(place => place.ObjectType == kind && (defId == 0 || place.DefId == defId))
        ?? throw Failure($"There is no {kind} {defId} on the map, only {string.Join(", ", Places.Select(static place => $"{place.ObjectType} {place.DefId}"))}.");

    /// <inheritdoc cref="PlaceOf"/>
    public Spot PlaceOnMap(ObjectType kind, int defId = 0) => PlaceOnMap(PlaceOf(kind, defId));

    /// <summary>The island, a little below its middle, where no sign hangs.</summary>
    public Spot PlaceOnMap(MapLocationModel place) => InScene($"the {place.ObjectType} {place.Name}", () => new GPoint(place.IsoX, place.IsoY + place.IsoHeight / 4.0));

    public ViewOnScreen Sign(MapLocationModel place) => In(LocationKind.Of(place.ObjectType)!.Panel, place);

    /// <param name="near">So near that the signs show their words.</param>
    public void LookAt(MapLocationModel place, bool near = false)
    {
        var map = GameContext.MapScreen!;
        map.SetCameraToPosition(place.IsoX, place.IsoY, near ? map.MaxScale : 0);
        Frame();
    }

    /// <summary>Claims a place to which the story brings all that it asks for, without a ship.</summary>
    public void Finish(MapLocationModel place)
    {
        Deliver(place);
        ClaimPlaceCommand claim = place switch
        {
            ContractorModel contractor => new ConfirmContractCommand(contractor),
            OutpostModel outpost => new OutpostConfirmCommand(outpost),
            SocialContractorModel neighbour => new ConfirmSocialContractCommand(neighbour),
            EndlessContractorModel envoy => new ConfirmEndlessContractCommand(envoy, envoy.CurrentObjectiveId),
            _ => throw Failure($"A {place.ObjectType} cannot be finished this way."),
        };
        claim.Execute();
    }

    /// <summary>Brings a place all that it asks for, without a ship.</summary>
    public void Deliver(MapLocationModel place)
    {
        Note($"deliver to the {place.ObjectType} {place.Name}");
        foreach (var slot in (place as EndlessContractorModel)?.GetCurrentObjective()?.GetRequirements() ?? [])
            slot.AddProgress(slot.GoalProgress, slot.GoalProgress);
        place.UpdateProgress(place switch
        {
            ContractorModel contractor => contractor.GoalProgress,
            OutpostModel outpost => outpost.GoalProgress,
            SocialContractorModel neighbour => neighbour.GoalProgress,
            UpgradeableModel source => (int)source.GoalProgress,
            GlobalContractorModel many => many.ObjectiveGoalProgress,
            _ => 0,
        });
    }

    /// <summary>What a tap in the middle of the place would hit.</summary>
    public IInteractable? Under(MapLocationModel place) => Under(place.IsoX, place.IsoY);

    public IInteractable? Under(double x, double y)
    {
        var point = InScene("the sea", x, y).Place;
        return GameContext.MapScreen!.GetInteractable(point.X, point.Y);
    }

    /// <summary>Goes to the map, with that ship if one is named, and taps on the place.</summary>
    public MapLocationModel Visit(ObjectType kind, int defId = 0, ShipModel? ship = null)
    {
        if (ship is null)
            GoToMap();
        else
            GoToMap(ship);
        var place = PlaceOf(kind, defId);
        TapOn(PlaceOnMap(place));
        return place;
    }
}
