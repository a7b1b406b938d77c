namespace Ostrel.Game.Windows;

/// <summary>How a model in a window is turned, in degrees, and how large it is. A control shares it with all clones of its skin.</summary>
public sealed class GUI3DSceneData
{
    public double RotX { get; set; }

    public double RotY { get; set; }

    public double RotZ { get; set; }

    public double Scale { get; set; } = 1;
}
