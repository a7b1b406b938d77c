/*
 * Follows the upgrade states of one BuildingModel and draws a site picture over the building or in
 * its place. Model events lead to SwitchToState, which fetches the site's picture or fades it out,
 * while the two signals announce when the building's own picture is to go or return. The end of an
 * upgrade comes in two steps: the model's return to Idle changes nothing here, and the site stays
 * until FadeToNormal is called.
 */
namespace Ostrel.Game.Scenes;

/// <summary>The building site, which takes a building's place from the start of an upgrade until it is confirmed.</summary>
public sealed class BuildingConstructionView : BuildingPictureView
{
    private readonly SceneAsset _atlas = new();
    private string? _atlasName;

    public BuildingConstructionView(BuildingModel model)
        : base(model)
    {
        Listeners.Add(model, BuildingModelStateEvent.StateChanged, OnModelStateChanged);
        Listeners.Add(model, BuildingModelEvent.TextureChanged, OnModelTextureChanged);
        if (model.HasUpgrade)
            SwitchToState(ConstructionState.Construction);
    }

    public UISignal0 SignalFadeOutOriginalTexture { get; } = new();

    public UISignal0 SignalFadeInOriginalTexture { get; } = new();

    public ConstructionState State { get; private set; }

    /// <summary>False while the site covers the building.</summary>
    public bool RenderBuildingTexture => Texture is null || State != ConstructionState.Construction;

    public override void Render(GContext context)
    {
        if (State != ConstructionState.Normal)
            Draw(context);
    }

    /// <summary>The building has its new picture.</summary>
    public void FadeToNormal()
    {
        // Does nothing while the model still has an upgrade or a fade is under way.
        if (State == ConstructionState.Construction && !Model.HasUpgrade)
            SwitchToState(ConstructionState.FadeToNormal);
    }

    public override void Dispose()
    {
        base.Dispose();
        _atlas.Release();
    }

    private void OnModelStateChanged(BuildingModelStateEvent changed)
    {
        switch (changed.PrevState, changed.NewState)
        {
            // Must stand before the last case, which would drop the site at once, before the
            // building has its new picture.
            case (BuildingModel.UpgradeFinished, BuildingModel.Idle):
                break;
            case (_, BuildingModel.Upgrading):
                SwitchToState(ConstructionState.FadeToConstruction);
                break;
            case (BuildingModel.Upgrading, BuildingModel.UpgradeFinished):
                SwitchToState(ConstructionState.Construction);
                break;
            // Other changes, such as Upgrading straight to Idle, remove the site without fading
            // it.
            case var _ when State != ConstructionState.Normal:
                SwitchToState(ConstructionState.Normal);
                break;
        }
    }

    private void OnModelTextureChanged(BuildingModelEvent changed)
    {
        if (State is ConstructionState.Construction or ConstructionState.FadeToConstruction)
            GetTexture();
    }

    private void SwitchToState(ConstructionState state)
    {
        // Set before GetTexture, because SetTexture reads it to decide whether a fade begins.
        State = state;
        // A fade of the state before must not end in this one.
        StopFading(state == ConstructionState.FadeToConstruction ? 0 : 1);
        if (state is ConstructionState.Construction or ConstructionState.FadeToConstruction)
        {
            GetTexture();
            return;
        }
        SignalFadeInOriginalTexture.Dispatch();
        if (state == ConstructionState.FadeToNormal)
            FadeTo(0).OnComplete(() => State = ConstructionState.Normal);
    }

    private void GetTexture()
    {
        if (Model.ConstructionTexture is not { } name)
        {
            Texture = null;
            return;
        }
        // The picture of another site is dropped at once, so the building is drawn until the new
        // one is there; under the same name it stays.
        if (name != _atlasName)
            (_atlasName, Texture) = (name, null);
        _atlas.Hold(GameContext.AssetStorage.GetBuildingSiteAtlas(name), SetTexture);
    }

    private void SetTexture()
    {
        TakePicture(_atlasName);
        // The fade waits for the picture: without one the state stays FadeToConstruction and the
        // building is not told to fade out.
        if (Texture is null)
            return;
        SetAnchor(Model.ConstructionPivotX, Model.ConstructionPivotY);
        if (State != ConstructionState.FadeToConstruction)
            return;
        SignalFadeOutOriginalTexture.Dispatch();
        FadeTo(1).OnComplete(() => State = ConstructionState.Construction);
    }
}
