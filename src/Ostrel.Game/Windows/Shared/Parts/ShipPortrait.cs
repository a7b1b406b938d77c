namespace Ostrel.Game.Windows;

/// <summary>A ship as a turning model, or as a picture. The model ends with the view.</summary>
public sealed class ShipPortrait(IView view) : ViewPart(view)
{
    [Component] private Image imgShip = null!;
    [Component] private Group? grpShip;

    public string PictureState { get; init; } = "SHIP_AS_PIC";

    /// <summary>As a model where the layout has room for one and the player has the feature.</summary>
    public void Show(ShipDefinition ship) => Show(ship, GameContext.Features.IsEnabled(Feature.Others3DModel));

    public void Show(ShipDefinition ship, bool asModel)
    {
        if (grpShip?.GetChildAt(0) is Devari3DSceneUIControl shown)
            grpShip.RemoveChild(shown)!.Dispose();
        if (grpShip is null || !asModel)
        {
            View.CurrentState = PictureState;
            imgShip.Picture.ShowShip(ship);
            return;
        }
        View.CurrentState = "SHIP_AS_MODEL";
        var model = new Devari3DSceneUIControl(GameContext.UIFactory);
        model.Init(ship.Texture ?? "", grpShip, ship.MaxBounds);
        grpShip.AddChild(model);
    }
}
