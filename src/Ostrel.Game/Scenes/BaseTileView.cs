using System.Runtime.CompilerServices;

namespace Ostrel.Game.Scenes;

/// <summary>A picture that a layer draws and asks for hits. Each kind of view answers what its layer asks.</summary>
public abstract class BaseTileView
{
    /// <summary>From this alpha on a pixel counts as part of the picture; soft shadows lie below it.</summary>
    public const int SolidAlpha = 124;

    public double Alpha { get; set; } = 1;

    public GTexture? Texture { get; protected set; }

    public GFilter? Filter { get; set; }

    public virtual double IsoWidth => Texture?.Width ?? 0;

    public virtual double IsoHeight => Texture?.Height ?? 0;

    public virtual bool IsSelected => false;

    public virtual bool IsColliding
    {
        get => false;
        set { }
    }

    public virtual int Left => throw Missing();

    public virtual int Right => throw Missing();

    public virtual int Top => throw Missing();

    public virtual int Bottom => throw Missing();

    public virtual bool IsOnGrid => throw Missing();

    public virtual double IsoX => throw Missing();

    public virtual double IsoY => throw Missing();

    public virtual int TileX => throw Missing();

    public virtual int TileY => throw Missing();

    public virtual int TileWidth => throw Missing();

    public virtual int TileHeight => throw Missing();

    public virtual int ObjectId => throw Missing();

    public virtual ObjectType TypeId => throw Missing();

    public virtual int DefId => throw Missing();

    public virtual int PivotX => 0;

    public virtual int PivotY => 0;

    /// <summary>What a tap on it means.</summary>
    public virtual IInteractable? Interactable => null;

    public virtual void Render(GContext context)
    {
    }

    public virtual void SetPosition(int tileX, int tileY, double isoX, double isoY) => throw Missing();

    public virtual bool IsCollision(double u, double v) => IsPixelCollision(u, v);

    public virtual bool IsPixelCollision(double u, double v) => Texture is { } texture && texture.GetAlphaAtUV(u, v) > SolidAlpha;

    public virtual void Dispose()
    {
    }

    private static InvalidOperationException Missing([CallerMemberName] string member = "") =>
        new($"BaseTileView.{char.ToLowerInvariant(member[0])}{member[1..]}: Must be overridden!!");
}
