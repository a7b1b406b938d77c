namespace Ostrel.Game.Scenes;

/// <summary>A row of pictures in a building's atlas, played at a quarter of the frame rate.</summary>
public sealed class AnimView(BuildingModel model, int x, int y, string key, int frameCount)
{
    private const double PicturesPerFrame = 0.25;

    private int _frame;

    public int X => x;

    public int Y => y;

    /// <summary>The present picture, which is drawn from its top-left corner.</summary>
    public GTexture? Texture
    {
        get
        {
            var texture = GTextureManager.GetTexture($"{model.Texture}_{key}_{_frame}");
            texture?.PivotOnCorner();
            return texture;
        }
    }

    public void Update(int currentFrameId) => _frame = (int)(currentFrameId * PicturesPerFrame % frameCount);
}
