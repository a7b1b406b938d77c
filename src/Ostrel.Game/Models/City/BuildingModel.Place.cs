namespace Ostrel.Game.Models;

/// <summary>Where the building stands and how it looks.</summary>
public sealed partial class BuildingModel
{
    /// <summary>It is not being placed.</summary>
    public const int NoneCollision = 0;

    public const int Colliding = 1;
    public const int NotColliding = 2;

    /// <summary>Kept, because a drag announces the position in every frame.</summary>
    private readonly BuildingModelEvent _positionChanged = new(BuildingModelEvent.PositionChanged);

    private BuildingVisualDefinition? _visual;
    private BuildingConstructionVisualDefinition? _site;

    /// <summary>The corner of the footprint with the highest column and row.</summary>
    public int TileX { get; private set; }

    /// <inheritdoc cref="TileX"/>
    public int TileY { get; private set; }

    /// <summary>Where it was last put down for good. This is saved, not the tile that a drag is passing over.</summary>
    public (int X, int Y) SettledTile { get; private set; }

    public double IsoX { get; private set; }

    public double IsoY { get; private set; }

    public int Left { get; private set; }

    public int Right { get; private set; }

    public int Top { get; private set; }

    public int Bottom { get; private set; }

    public int VisualNumero { get; private set; }

    /// <summary>How far it has come in its row of pictures.</summary>
    public int VisualStep => VisualNumero % BuildingDefinition.VisualsPerRow;

    public bool IsSelected
    {
        get;
        set
        {
            if (field == value)
                return;
            field = value;
            DispatchEvent(new BuildingModelEvent(BuildingModelEvent.SelectionChanged));
        }
    }

    public int CollisionType
    {
        get;
        set
        {
            field = value;
            DispatchEvent(new BuildingModelEvent(BuildingModelEvent.CollisionChanged));
        }
    }

    public int TileWidth => Definition.TileWidth;

    public int TileHeight => Definition.TileHeight;

    public bool IsOnGrid => Definition.IsOnGrid;

    public string? Texture => _visual?.Texture;

    public int PivotX => _visual?.PivotX ?? 0;

    public int PivotY => _visual?.PivotY ?? 0;

    public int IsoWidth => _visual?.IsoWidth ?? 0;

    public int IsoHeight => _visual?.IsoHeight ?? 0;

    public IReadOnlyList<ParticleData> Particles => _visual?.Particles ?? [];

    /// <summary>The visible part of its picture.</summary>
    public BuildingBounds VisualBounds => _visual?.Bounds ?? default;

    public string? ConstructionTexture => _site?.Texture;

    public int ConstructionPivotX => _site?.PivotX ?? 0;

    public int ConstructionPivotY => _site?.PivotY ?? 0;

    public double HorizontalCenter => (Right - Left) * 0.5 + Left;

    public double VerticalCenter => (Bottom - Top) * 0.5 + Top;

    /// <summary>Around the picture that stands there: until an upgrade is confirmed, that of its site.</summary>
    public GRectangle Bounds => new(Left, Top, Right - Left, Bottom - Top);

    public void SetPosition(int tileX, int tileY, double isoX, double isoY, bool dispatchChange = false)
    {
        (TileX, TileY, IsoX, IsoY) = (tileX, tileY, isoX, isoY);
        UpdateBounds();
        if (dispatchChange)
            DispatchEvent(_positionChanged);
    }

    /// <summary>A building off the grid stands where its picture says.</summary>
    public void SetPositionFromLevel(bool dispatchChange = false) =>
        SetPosition(0, 0, _visual?.IsoX ?? 0, _visual?.IsoY ?? 0, dispatchChange);

    /// <summary>Makes the present tile the <see cref="SettledTile"/>.</summary>
    public void Settle() => SettledTile = (TileX, TileY);

    public void UpdateBounds()
    {
        var (pivotX, pivotY, edges) = HasUpgrade && _site is { } site
            ? (site.PivotX, site.PivotY, site.Bounds)
            : (PivotX, PivotY, VisualBounds);
        Left = (int)Math.Floor(IsoX - pivotX + edges.Left);
        Right = (int)Math.Floor(IsoX - pivotX + edges.Right);
        Top = (int)Math.Floor(IsoY - pivotY + edges.Top);
        Bottom = (int)Math.Floor(IsoY - pivotY + edges.Bottom);
    }

    /// <summary>The picture moves one step at most towards the number that a level asks for.</summary>
    public BuildingVisualDefinition? GetNextVisualDefinition(int visualNumero) =>
        Definition.GetVisual(visualNumero > VisualStep ? VisualNumero + 1 : VisualNumero, _visualType);
}
