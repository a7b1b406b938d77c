/*
 * Shows one building from its model, with the tint for placing it and the construction view drawn
 * over it. Model events reload the picture or change the tint, while signals of the construction
 * view fade this picture out and in. A reload goes through GetTexture and ends in SetTexture or
 * OnMissing, and both tell the construction view to fade back to normal. Position and size are
 * read from the model at each call, so nothing here has to follow a move.
 */
namespace Ostrel.Game.Scenes;

/// <summary>A building: red or green while it is being placed, behind its building site while it is raised.</summary>
public sealed class BuildingView : BuildingPictureView
{
    private const int Forbidden = 0xFF0000;
    private const int Allowed = 0x12940C;
    private const double TintMultiplier = 0.5;

    /// <summary>
    /// Holds the atlas of the picture on screen, while _wantedAtlas holds the one being loaded;
    /// SetTexture swaps their roles.
    /// </summary>
    private SceneAsset _shownAtlas = new();
    private SceneAsset _wantedAtlas = new();
    /// <summary>
    /// The name last asked for, which OnStateChanged compares with the model's to notice a change.
    /// </summary>
    private string? _atlasName;
    private TintFilter? _collisionFilter;

    public BuildingView(BuildingModel model)
        : base(model)
    {
        Listeners.Add(model, BuildingModelStateEvent.StateChanged, OnStateChanged);
        Listeners.Add(model, BuildingModelEvent.SelectionChanged, UpdateFilter);
        Listeners.Add(model, BuildingModelEvent.CollisionChanged, UpdateFilter);
        Listeners.Add(model, BuildingModelEvent.TextureChanged, _ => GetTexture());
        ConstructionView = new BuildingConstructionView(model);
        ConstructionView.SignalFadeOutOriginalTexture.Add(() => FadeTo(0));
        ConstructionView.SignalFadeInOriginalTexture.Add(() => FadeTo(1));
        // Comes last because SetTexture and OnMissing both use ConstructionView.
        GetTexture();
    }

    public BuildingConstructionView ConstructionView { get; }

    public override IInteractable Interactable => Model;

    public override bool IsSelected => Model.IsSelected;

    public override bool IsColliding => Model.CollisionType == BuildingModel.Colliding;

    public override bool IsOnGrid => Model.IsOnGrid;

    public override int Left => Model.Left;

    public override int Right => Model.Right;

    public override int Top => Model.Top;

    public override int Bottom => Model.Bottom;

    public override double IsoX => Model.IsoX;

    public override double IsoY => Model.IsoY;

    public override double IsoWidth => Model.IsoWidth;

    public override double IsoHeight => Model.IsoHeight;

    public override int PivotX => Model.PivotX;

    public override int PivotY => Model.PivotY;

    public override int TileX => Model.TileX;

    public override int TileY => Model.TileY;

    public override int TileWidth => Model.TileWidth;

    public override int TileHeight => Model.TileHeight;

    public override int ObjectId => Model.ObjectId;

    public override ObjectType TypeId => ObjectType.Building;

    public override int DefId => Model.DefId;

    public override void Render(GContext context)
    {
        if (ConstructionView.RenderBuildingTexture)
            Draw(context);
        ConstructionView.Render(context);
    }

    /// <summary>Without a picture it takes taps wherever one would be.</summary>
    public override bool IsCollision(double u, double v)
    {
        // During an upgrade the site's picture decides what is solid, not that of the building.
        // Both u and v are fractions of the box, from 0 to 1.
        BaseTileView shown = Model.HasUpgrade ? ConstructionView : this;
        return shown.Texture is null || shown.IsPixelCollision(u, v);
    }

    public override void Dispose()
    {
        // Ends the listeners first, so that no model event can start another load after the
        // atlases are released.
        base.Dispose();
        _shownAtlas.Release();
        _wantedAtlas.Release();
        ConstructionView.Dispose();
    }

    private void OnStateChanged(BuildingModelStateEvent changed)
    {
        // The end of an upgrade reloads even under an unchanged name, because only a finished load
        // calls FadeToNormal here.
        if (changed is { PrevState: BuildingModel.UpgradeFinished, NewState: BuildingModel.Idle } || Model.Texture != _atlasName)
            GetTexture();
    }

    private void GetTexture()
    {
        _atlasName = Model.Texture;
        // The old picture is drawn until the new one is there.
        _wantedAtlas.Release();
        _wantedAtlas.Hold(GameContext.AssetStorage.GetBuildingAtlas(_atlasName ?? ""), SetTexture, OnMissing);
    }

    private void SetTexture()
    {
        TakePicture(_atlasName);
        (_shownAtlas, _wantedAtlas) = (_wantedAtlas, _shownAtlas);
        // After the swap this is the old atlas: with A shown and B wanted, B is now shown and A is
        // let go. Releasing it earlier would take away a picture still in use.
        _wantedAtlas.Release();
        // SetAnchor reads the size of the texture and would throw without one.
        if (Texture is not null)
            SetAnchor(PivotX, PivotY);
        ConstructionView.FadeToNormal();
    }

    private void OnMissing()
    {
        // With no texture, IsCollision accepts the whole box, so the building can still be tapped.
        Texture = null;
        ConstructionView.FadeToNormal();
    }

    private void UpdateFilter(BuildingModelEvent changed)
    {
        // The filter is made on first need and then reused. The construction view shares the same
        // object, so the tint set below reaches both pictures.
        Filter = Model.CollisionType == BuildingModel.NoneCollision ? null : _collisionFilter ??= new TintFilter();
        ConstructionView.Filter = Filter;
        _collisionFilter?.SetTint(IsColliding ? Forbidden : Allowed, TintMultiplier);
    }
}
