namespace Devari2D;

/// <summary>
/// What an element shows. Elements never share a skin: each gets a clone that shares the content and has its own settings.
/// The origin lives as long as one of its clones.
/// </summary>
public abstract class GUISkin(string id) : IGPrototypable
{
    private int _clones;
    private bool _disposed;

    public string Id { get; } = id;

    /// <summary>The skin that this one was cloned from, or null.</summary>
    public GUISkin? Origin { get; private set; }

    /// <summary>Multiplied with the colour of the element.</summary>
    public double Red { get; set; } = 1;

    public double Green { get; set; } = 1;

    public double Blue { get; set; } = 1;

    public double Alpha { get; set; } = 1;

    /// <summary>An element is never smaller than this.</summary>
    public virtual double GetMinWidth() => 0;

    public virtual double GetMinHeight() => 0;

    /// <summary>Draws over the element's rectangle in units, in the element's colour.</summary>
    public abstract void Render(
        double left, double top, double right, double bottom, double red, double green, double blue, double alpha);

    public GUISkin Clone()
    {
        var clone = (GUISkin)MemberwiseClone();
        clone.Origin = Origin ?? this;
        clone._clones = 0;
        clone._disposed = false;
        clone.Origin._clones++;
        clone.OnCloned();
        return clone;
    }

    /// <summary>The last clone takes the origin with it.</summary>
    public void Dispose()
    {
        if (_disposed)
            return;
        _disposed = true;
        if (Origin is null)
            OnDispose();
        else if (--Origin._clones == 0)
            Origin.Dispose();
    }

    /// <summary>Called when an element shows another skin instead: the origin stays, to be shown again.</summary>
    internal void Detach()
    {
        if (_disposed || Origin is null)
            return;
        _disposed = true;
        Origin._clones--;
    }

    /// <summary>Called on a new clone, to replace what it must not share.</summary>
    protected virtual void OnCloned()
    {
    }

    /// <summary>Called once on the origin, when nobody shows it any more.</summary>
    protected virtual void OnDispose()
    {
    }
}
