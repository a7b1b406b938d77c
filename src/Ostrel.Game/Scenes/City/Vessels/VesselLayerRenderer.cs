/*
 * Keeps the views of the water layer in step with the game's models and answers which of them a
 * tap has hit. Init subscribes to the models' events and then adds what is already there; from
 * then on the handlers add and remove views together with their particles. The views sit in one
 * list per kind, and the drawing walks these same lists through _kinds. Cargo and treasure whose
 * lifespan is over are cleared by a ticker, apart from the drawing. Dispose undoes the
 * subscriptions, the ticker and the views.
 */
namespace Ostrel.Game.Scenes;

/// <summary>Everything on the water of the harbour: a view for each ship, boat, catch, crate, barrel and the treasure.</summary>
public sealed partial class VesselLayerRenderer : CityLayerRenderer
{
    private readonly List<BoatView> _boatViews = [];
    private readonly List<BoatCargoView> _boatCargoViews = [];
    private readonly List<ShipView> _shipViews = [];
    /// <summary>
    /// Holds the same views as _shipViews, keyed by model; both must change together, or a ship
    /// could be added twice or miss its particles.
    /// </summary>
    private readonly Dictionary<ShipModel, ShipView> _shipViewsMap = [];
    private readonly List<CargoView> _shipCargoViews = [];
    private readonly List<BarrelView> _barrelViews = [];

    /// <summary>One at most.</summary>
    private readonly List<LostTreasureView> _lostTreasureViews = [];
    private readonly ListenerList _listeners = new();

    public VesselLayerRenderer(string type)
        : base(type)
    {
        // These are the lists themselves, not copies, so a view added later is drawn without
        // further steps. Their order decides what is drawn first.
        _kinds = [_boatViews, _boatCargoViews, _shipViews, _shipCargoViews, _barrelViews, _lostTreasureViews];
        Particles = new ParticleSystemsManager(_cameraMatrix3D);
    }

    /// <summary>Wakes, smoke of funnels, rings and splashes.</summary>
    public ParticleSystemsManager Particles { get; }

    /// <summary>In the order of their drawing.</summary>
    public IEnumerable<WaterView> Views => _kinds.SelectMany(static views => views);

    public override void Init(JsonView entry)
    {
        // Paired with RemoveTicker in Dispose.
        GameContext.SynchronizedTime.AddTicker(Update);
        var (vessels, offers, barrels) = (GameContext.VesselsModel, GameContext.OffersModel, GameContext.Barrels);
        _listeners.Add(vessels, VesselsModelEvent.BoatAdded, e => AddBoats(e.Boats));
        _listeners.Add(vessels, VesselsModelEvent.BoatCargoAdded, e => AddBoatCargo(e.BoatCargo));
        _listeners.Add(vessels, VesselsModelEvent.BoatCargoClaimed, e => RemoveBoatCargo(e.BoatCargo));
        _listeners.Add(vessels, VesselsModelEvent.ShipAdded, e => AddShips(e.Ships));
        _listeners.Add(vessels, VesselsModelEvent.ShipRemoved, e => RemoveShip(e.Ships));
        _listeners.Add(vessels, VesselsModelEvent.ShipCargoAdded, e => AddShipCargo(e.ShipCargo));
        // Smoke and wake depend on the state, so they are looked at again with each change.
        _listeners.Add(vessels, VesselsModelEvent.ShipStateChanged, e => HandleParticlesForShips(e.Ships));
        _listeners.Add(offers, OffersModelEvent.ShipAdded, e => AddShips(e.Ships));
        _listeners.Add(offers, OffersModelEvent.ShipRemoved, e => RemoveShip(e.Ships));
        _listeners.Add(offers, OffersModelEvent.ShipStateChanged, e => HandleParticlesForShips(e.Ships));
        _listeners.Add(offers, OffersModelEvent.ItemsOfferCargoAdded, e => AddShipCargo(e.Cargo));
        _listeners.Add(barrels, BarrelsModelEvent.BarrelsSpawned, e => AddBarrels(e.Barrels));
        _listeners.Add(barrels, BarrelsModelEvent.BarrelsRemoved, e => RemoveBarrels(e.Barrels));
        _listeners.Add(GameContext.LostTreasures, LostTreasuresModelEvent.Added, e => AddLostTreasure(e.Treasure));

        // The events above tell of later arrivals; what the models hold already has to be added by
        // hand. Ships are checked against the map, but boats, barrels and cargo are not, so a
        // second Init would give them second views.
        AddBoats(vessels.GetBoats());
        AddBoatCargo(vessels.GetBoatCargo());
        AddShips(vessels.Ships);
        AddShipCargo(vessels.GetShipCargo());
        AddShips(offers.Ships);
        // A visitor may have docked before there was a city to see it in.
        AddShipCargo(offers.Ships.Select(ship => offers.GetCargoByObjectId(ship.ObjectId)).OfType<CargoModel>().Distinct());
        AddBarrels(barrels.GetBarrels());
        AddLostTreasure(GameContext.LostTreasures.GetTreasure());
    }

    /// <summary>The city is left: on the return no old wake lies on the water, and no ship ends a turn that it began then.</summary>
    public void Stop()
    {
        Particles.CleanupEmitters();
        // Marked as unseen, a vessel takes its heading at once on its next step instead of
        // finishing an old turn.
        foreach (var vessel in Views.OfType<VesselView>())
            vessel.Appear();
    }

    public void AddWaterSplash(int x, int y)
    {
        // The splash view serves as owner of its particles and is not in the lists, so it is
        // neither updated nor drawn with the others.
        var view = new WaterClickView(x, y);
        Particles.AddParticles(view.Particles, view);
    }

    public BarrelModel? BarrelAtIsoPos(GVector3D rayOrigin, GVector3D rayDirection) => FirstHit(_barrelViews, rayOrigin, rayDirection)?.Model;

    public CargoModel? CargoAtIsoPos(GVector3D rayOrigin, GVector3D rayDirection) => FirstHit(_shipCargoViews, rayOrigin, rayDirection)?.Model;

    public LostTreasureModel? LostTreasureIsoPos(GVector3D rayOrigin, GVector3D rayDirection) =>
        FirstHit(_lostTreasureViews, rayOrigin, rayDirection)?.Model;

    public BoatModel? BoatAtIsoPos(GVector3D rayOrigin, GVector3D rayDirection) => FirstHit(_boatViews, rayOrigin, rayDirection)?.Model;

    public BoatCargoModel? BoatCargoAtIsoPos(GVector3D rayOrigin, GVector3D rayDirection) =>
        FirstHit(_boatCargoViews, rayOrigin, rayDirection)?.Model;

    /// <summary>Of several, the one farthest back: the box around the masts of its neighbour covers much of it.</summary>
    public ShipModel? ShipAtIsoPos(GVector3D rayOrigin, GVector3D rayDirection)
    {
        ShipModel? found = null;
        foreach (var view in _shipViews)
        {
            // The cheap comparison comes first and spares the box test for ships nearer the front.
            // If ships at IsoY 300, 250 and 400 all lie under the tap, the one at 250 wins; at
            // equal IsoY the earlier in the list stays.
            if ((found is null || view.IsoY < found.IsoY) && view.IsHit(rayOrigin, rayDirection))
                found = view.Model;
        }
        return found;
    }

    public override void Dispose()
    {
        _waterPlane.Dispose();
        Particles.Dispose();
        GameContext.SynchronizedTime.RemoveTicker(Update);
        // Views reads the lists lazily, so they must not change during this loop; the views are
        // disposed but stay listed.
        foreach (var view in Views)
            view.Dispose();
        _listeners.Dispose();
    }

    /// <summary>
    /// Takes the first hit in list order, which is the order of adding, not the nearest. IsHit
    /// refuses views that are not interactable and places the others before testing, so the answer
    /// does not depend on the last drawing.
    /// </summary>
    private static TView? FirstHit<TView>(List<TView> views, GVector3D rayOrigin, GVector3D rayDirection)
        where TView : WaterView
    {
        foreach (var view in views)
        {
            if (view.IsHit(rayOrigin, rayDirection))
                return view;
        }
        return null;
    }

    /// <summary>
    /// Runs as a ticker and so does not shorten the lists while UpdateViews walks them.
    /// </summary>
    private void Update(double deltaTime)
    {
        Remove(_shipCargoViews, static view => view.EndOfLifespan);
        Remove(_lostTreasureViews, static view => view.EndOfLifespan);
    }

    private void Remove<TView>(List<TView> views, Predicate<TView> isGone)
        where TView : WaterView
    {
        // Runs backwards because RemoveAt shifts the later items down: with items 0 to 3, removing
        // 2 moves 3 into its place, and 3 has been checked already.
        for (var i = views.Count - 1; i >= 0; i--)
        {
            if (!isGone(views[i]))
                continue;
            views[i].Dispose();
            // The view is the key of its particles, so they have to be taken away by the same
            // object.
            Particles.RemoveParticles(views[i]);
            views.RemoveAt(i);
        }
    }

    private void AddShips(IReadOnlyList<ShipModel> ships)
    {
        // The filter is evaluated as the loop goes on, so a ship listed twice finds itself in the
        // map the second time and gets one view.
        foreach (var ship in ships.Where(ship => !_shipViewsMap.ContainsKey(ship)))
            _shipViews.Add(_shipViewsMap[ship] = new ShipView(ship));
        // Covers ships that were known before as well; HasParticles keeps theirs from being added
        // twice.
        HandleParticlesForShips(ships);
    }

    private void RemoveShip(IReadOnlyList<ShipModel> ships)
    {
        // Drops the views and their particles; the map is cleared separately below, since Remove
        // knows just the list.
        Remove(_shipViews, view => ships.Contains(view.Model));
        foreach (var ship in ships)
            _shipViewsMap.Remove(ship);
    }

    /// <summary>A ship smokes and leaves a wake between the entrance of the harbour and its berth.</summary>
    private void HandleParticlesForShips(IReadOnlyList<ShipModel> ships)
    {
        foreach (var ship in ships)
        {
            // Skips a ship without a view here, or one whose model has no particles.
            if (!_shipViewsMap.TryGetValue(ship, out var view) || ship.Particles is not { } particles)
                continue;
            // Under way between entrance and berth it gets particles once; in other states they
            // are removed.
            if (ship.State is not (ShipState.ToDocks or ShipState.FromDocks))
                Particles.RemoveParticles(view);
            else if (!Particles.HasParticles(view))
                Particles.AddParticles(particles, view);
        }
    }

    private void AddBoats(IEnumerable<BoatModel> boats)
    {
        foreach (var boat in boats)
        {
            _boatViews.Add(new BoatView(boat));
            // The view added just now owns the particles. Unlike those of ships, they do not
            // depend on a state.
            Particles.AddParticles(boat.Particles, _boatViews[^1]);
        }
    }

    private void AddBarrels(IEnumerable<BarrelModel> barrels)
    {
        foreach (var barrel in barrels)
        {
            _barrelViews.Add(new BarrelView(barrel));
            Particles.AddParticles(barrel.Particles, _barrelViews[^1]);
        }
    }

    private void RemoveBarrels(IReadOnlyList<BarrelModel> barrels) => Remove(_barrelViews, view => barrels.Contains(view.Model));

    private void AddBoatCargo(IEnumerable<BoatCargoModel> cargo) => _boatCargoViews.AddRange(cargo.Select(static fish => new BoatCargoView(fish)));

    /// <summary>
    /// Matched by the id of the boat, so the claimed object need not be the one the view was made
    /// from.
    /// </summary>
    private void RemoveBoatCargo(IReadOnlyList<BoatCargoModel> cargo) =>
        Remove(_boatCargoViews, view => cargo.Any(claimed => claimed.BoatObjectId == view.Model.BoatObjectId));

    private void AddShipCargo(IEnumerable<CargoModel> cargo)
    {
        foreach (var model in cargo)
        {
            // Cargo of other types gets no view.
            if (model is ShipCargoModel crate)
                _shipCargoViews.Add(new ShipCargoView(crate));
            else if (model is ItemsOfferCargoModel chest)
                _shipCargoViews.Add(new ItemsOfferCargoView(chest));
        }
    }

    private void AddLostTreasure(LostTreasureModel? treasure)
    {
        if (treasure is null)
            return;
        // The old view goes first, with its particles, so that the list holds one at most. A null
        // treasure returns above and leaves a present view alone.
        Remove(_lostTreasureViews, static _ => true);
        _lostTreasureViews.Add(new LostTreasureView(treasure));
    }
}
