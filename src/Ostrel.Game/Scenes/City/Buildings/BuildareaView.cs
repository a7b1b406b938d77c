namespace Ostrel.Game.Scenes;

/// <summary>The wild ground of a plot, as the theme draws and places it.</summary>
public sealed class BuildareaView(BuildareaModel model) : BaseTileView
{
    private readonly SceneAsset _atlas = new();
    private GRectangle _place;

    public BuildareaModel Model => model;

    /// <summary>Plots are drawn in this order.</summary>
    public int OrderId { get; private set; }

    public override double IsoX => _place.X;

    public override double IsoY => _place.Y;

    public override ObjectType TypeId => ObjectType.BuildArea;

    public override int DefId => model.DefId;

    public void SwapTheme(string textureName, string atlas, GRectangle place, int orderId)
    {
        (_place, OrderId, Texture) = (place, orderId, null);
        _atlas.Release();
        _atlas.Hold(GameContext.AssetStorage.GetAtlas(atlas), () => SetTexture($"{atlas}_{textureName}"));
    }

    public override bool IsPixelCollision(double u, double v) => Texture is { } texture && texture.GetAlphaAtUV(u, v) != 0;

    /// <summary>A plot that is for sale and lacks its picture takes taps wherever that would be.</summary>
    public bool IsHit(double x, double y)
    {
        if (Texture is null)
            return !model.IsBought && _place.Contains(x, y);
        var (u, v) = ((x - IsoX) / IsoWidth, (y - IsoY) / IsoHeight);
        return u is >= 0 and <= 1 && v is >= 0 and <= 1 && IsPixelCollision(u, v);
    }

    public override void Render(GContext context) => context.Draw(Texture, IsoX, IsoY);

    public override void Dispose() => _atlas.Release();

    private void SetTexture(string id)
    {
        Texture = GTextureManager.GetTexture(id);
        Texture?.PivotOnCorner();
    }
}
