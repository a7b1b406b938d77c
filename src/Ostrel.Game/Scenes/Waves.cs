namespace Ostrel.Game.Scenes;

/// <summary>The foam on every water of the game: two patterns that drift and fade into one another.</summary>
internal sealed class Waves
{
    private const double DriftStep = 0.15;

    private double _drift;

    public FoamPattern Pattern1 { get; } = new("pattern_1", fadesIn: true);

    public FoamPattern Pattern2 { get; } = new("pattern_2", fadesIn: false);

    /// <summary>False while one of the two has not loaded.</summary>
    public bool FindTextures() => Pattern1.FindTexture() && Pattern2.FindTexture();

    /// <param name="deltaTime">Milliseconds.</param>
    public void Update(double deltaTime)
    {
        _drift += Utils.StepToDeltaTime(deltaTime, DriftStep);
        Pattern1.Update(deltaTime, -_drift, _drift, -1);
        Pattern2.Update(deltaTime, -_drift, _drift, 1);
    }

    /// <summary>Covers a part of the world with both.</summary>
    public void Fill(GContext context, double left, double top, double right, double bottom)
    {
        Pattern1.Fill(context, left, top, right, bottom);
        Pattern2.Fill(context, left, top, right, bottom);
    }
}
