/*
 * Bind hands the shader the current offset, the two fixed scales and the map's image, so a new
 * Offset or DisplacementMap takes effect only at the next Bind.
 */
namespace Ostrel.Game.Scenes;

/// <summary>Ripples a picture after another one.</summary>
public sealed class DisplacementFilter(double scaleX = 0.1, double scaleY = 0.1) : GFilter("Devari2D/DisplacementShader")
{
    /// <summary>Moves the ripples on.</summary>
    public double Offset { get; set; }

    public GTexture? DisplacementMap { get; set; }

    public override void Bind()
    {
        Material.SetFloat("_Offset", Offset);
        Material.SetFloat("_ScaleX", scaleX);
        Material.SetFloat("_ScaleY", scaleY);
        Material.SetTexture(DisplacementMap?.NativeImage);
    }
}
