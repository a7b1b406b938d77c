/*
 * Keeps one view for each building of the buildables model and draws them between two layers of
 * particles, above the plots. Init subscribes to the model and then takes over what it already
 * holds; from there on its events add, remove and re-sort views and adjust particles. The sorted
 * list is shared by drawing, which runs forwards, and by hit tests, which run backwards. Views
 * read their position from their model, so a move needs no more than a new sort.
 */
namespace Ostrel.Game.Scenes;

/// <summary>The town: plots that are still wild, the grid while one builds, the buildings and their smoke.</summary>
public sealed partial class BuildingLayerRenderer(string type) : CityLayerRenderer(type)
{
    private readonly BuildablesModel _buildablesModel = GameContext.BuildablesModel;
    private readonly List<BuildingView> _buildables = [];
    private readonly ListenerList _listeners = new();

    public ParticleSystemsManager Particles { get; } = new();

    /// <summary>In the order of their drawing.</summary>
    public IReadOnlyList<BuildingView> Views => _buildables;

    public override void Init(JsonView entry)
    {
        _listeners.Add(_buildablesModel, BuildablesModelEvent.BuildingsAdded, e => AddBuildings(e.Buildings));
        _listeners.Add(_buildablesModel, BuildablesModelEvent.BuildingsRemoved, e => RemoveBuildings(e.Buildings));
        _listeners.Add(_buildablesModel, BuildablesModelEvent.BuildingsMoved, _ => _buildables.Sort(SortByY));
        _listeners.Add(_buildablesModel, BuildablesModelEvent.BuildingsUpgraded, OnBuildingsUpgraded);
        _listeners.Add(_buildablesModel, BuildablesModelEvent.BuildingsStateChanged, e => HandleParticles(e.Buildings));
        _listeners.Add(_buildablesModel, BuildablesModelEvent.ProductionQueueCollectedItem, e => HandleParticles(e.Buildings));
        _listeners.Add(_buildablesModel, BuildablesModelEvent.ProductionQueueAddedItem, e => HandleParticles(e.Buildings));
        _listeners.Add(_buildablesModel, BuildablesModelEvent.BuildareasAdded, e => AddBuildareas(e.Buildareas));
        AddBuildings(_buildablesModel.Buildings);
        // Plots must be there before UpdateBuildareas, which looks them up by id and passes over
        // ids it can't find.
        AddBuildareas(_buildablesModel.GetBuildareas());
        UpdateBuildareas(entry);
    }

    public override void SwapTheme(JsonView entry) => UpdateBuildareas(entry);

    public override void Render(in CityFrame frame)
    {
        // Called twice a frame with the same time, once for each layer: this one lies beneath
        // plots and buildings, the other above them.
        Particles.UpdateAndRender(frame.DeltaTime, frame.Context, ParticleSystemsManager.BottomLayer);
        RenderBuildareas(frame);
        foreach (var view in _buildables)
        {
            if (frame.Sees(view.Left, view.Top, view.Right, view.Bottom))
                view.Render(frame.Context);
        }
        Particles.UpdateAndRender(frame.DeltaTime, frame.Context, ParticleSystemsManager.TopLayer);
    }

    /// <summary>The foremost building whose picture is solid at the point.</summary>
    public IInteractable? InteractableAtIsoPos(double isoX, double isoY)
    {
        // Starts with the building drawn last, so the one in front answers first; where its
        // picture is clear, the search goes on to those behind.
        for (var i = _buildables.Count - 1; i >= 0; i--)
        {
            var view = _buildables[i];
            // The point as a fraction of the view's box: with Left 100 and Right 300, an isoX of
            // 150 gives u = 0.25. A box without width or height gives NaN or infinity, which fails
            // the range test below.
            var (u, v) = ((isoX - view.Left) / (view.Right - view.Left), (isoY - view.Top) / (view.Bottom - view.Top));
            if (u is >= 0 and <= 1 && v is >= 0 and <= 1 && view.IsCollision(u, v))
                return view.Interactable;
        }
        return null;
    }

    public override void Dispose()
    {
        Particles.Dispose();
        _gridAtlas.Release();
        _listeners.Dispose();
        _buildables.ForEach(static view => view.Dispose());
        _buildareas.ForEach(static view => view.Dispose());
    }

    /// <summary>A building that is carried over others is seen above them. Neighbours in a row never change places.</summary>
    private static int SortByY(BuildingView a, BuildingView b) =>
        (a.IsColliding, !a.IsOnGrid, a.IsoY, a.IsoX).CompareTo((b.IsColliding, !b.IsOnGrid, b.IsoY, b.IsoX));

    /// <summary>
    /// One show for each event, however many buildings it names; without an effects screen nothing
    /// happens.
    /// </summary>
    private static void OnBuildingsUpgraded(BuildablesModelEvent upgraded) => GameContext.EffectsScreen?.SpawnFireworks();

    private void AddBuildings(IReadOnlyList<BuildingModel> buildings)
    {
        _buildables.AddRange(buildings.Select(static building => new BuildingView(building)));
        _buildables.Sort(SortByY);
        HandleParticles(buildings);
    }

    // By the building itself: ruins and what is not yet paid all have the same id.
    private void RemoveBuildings(IReadOnlyList<BuildingModel> buildings)
    {
        // FindAll returns a list of its own, so views can be taken out of _buildables inside the
        // loop.
        foreach (var view in _buildables.FindAll(view => buildings.Contains(view.Model)))
        {
            Particles.RemoveParticles(view.Model, disposeParticles: true);
            view.Dispose();
            _buildables.Remove(view);
        }
    }

    /// <summary>
    /// Brings particles in line with the present state of each building. It may be called at any
    /// time and repeatedly, since HasParticles keeps a kind from being added twice.
    /// </summary>
    private void HandleParticles(IReadOnlyList<BuildingModel> buildings)
    {
        foreach (var building in buildings)
        {
            foreach (var entry in building.Particles)
            {
                // An entry without a definition gives null here and is skipped like any kind that
                // isn't idle or smoke.
                var kind = GameContext.Definitions.GetDefinition<ParticleDefinition>(ObjectType.Particle, entry.DefId)?.Type;
                if (kind is not (ParticleDefinition.BuildingIdle or ParticleDefinition.BuildingSmoke))
                    continue;
                var isSmoke = kind == ParticleDefinition.BuildingSmoke;
                // Smoke needs a running production, idle particles need an idle building, and an
                // upgrade rules out both. So when production starts in a building without an
                // upgrade, its smoke is added and its idle particles go.
                if (building.HasUpgrade || !(isSmoke ? _buildablesModel.IsProducing(building.ObjectId) : IsIdle(building)))
                    Particles.RemoveParticles(building, disposeParticles: !isSmoke, kind);
                else if (!Particles.HasParticles(building, kind))
                    Particles.AddParticles([entry], building);
            }
        }
    }

    /// <summary>
    /// Where there is a production queue, it alone decides: a building whose state is Idle still
    /// isn't idle while an item is in production. The state counts only without a queue.
    /// </summary>
    private bool IsIdle(BuildingModel building) => _buildablesModel.GetProductionQueue(building.ObjectId) is { } queue
        ? queue.GetInProductionItem() is null
        : building.State == BuildingModel.Idle;
}
