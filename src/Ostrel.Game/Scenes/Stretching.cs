namespace Ostrel.Game.Scenes;

internal static class Stretching
{
    /// <summary>Draws a picture over a whole rectangle, whatever its own size.</summary>
    public static void Stretch(
        this GContext context, GTexture? texture, double x, double y, double width, double height, double red = 1, double green = 1, double blue = 1)
    {
        if (texture is not null)
            context.Draw(texture, x + width / 2, y + height / 2, width / texture.Width, height / texture.Height, 0, red, green, blue);
    }
}
