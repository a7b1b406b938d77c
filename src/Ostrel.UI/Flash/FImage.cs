namespace Ostrel.UI;

/// <summary>Fills the container of a picture; what was in it before leaves. A bitmap has no colour or alpha, so these are only kept.</summary>
public abstract class FImage
{
    protected FImage(DisplayContainer container) => container.RemoveChildren();

    public virtual UITexture? Texture { get; set; }

    public virtual double Width { get; set; }

    public virtual double Height { get; set; }

    public int Color { get; set; } = 0xFFFFFF;

    public double Alpha { get; set; } = 1;
}
