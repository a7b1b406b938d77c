namespace Ostrel.Game.Scenes;

/// <summary>The small clouds on one large one. They stand where the bank ends, and give it the rim that clouds have.</summary>
internal sealed class CloudRim
{
    /// <summary>Of the area round the middle of the square in which they may stand. Neighbours lie over each other, so each needs few.</summary>
    private const double Width = 660, Height = 330;

    private const int Columns = 11, Rows = 8;

    /// <summary>The share of a step by which each cloud leaves its place, so that they stand in no rows.</summary>
    private const double Disorder = 0.7;

    private const double SmallestScale = 0.6, LargestScale = 1.1;

    /// <summary>The large cloud is so dense where one stands. What is thinner is its shadow on the water.</summary>
    private const double DenseEnough = 0.42;

    /// <summary>So near the place where one can look through the bank.</summary>
    private const double StepOutX = 36, StepOutY = 24;

    /// <summary>For some the step is so many times as long: they stand farther in, and the rim ends nowhere.</summary>
    private const double LongestStep = 4;

    /// <summary>Milliseconds in which one comes or goes.</summary>
    private const double FadingTime = 700;

    private readonly SmallCloud[] _clouds;

    /// <summary>None is there, as on most clouds.</summary>
    private bool _isBare = true;

    public CloudRim(FogModel square, Random random)
    {
        _clouds = new SmallCloud[Columns * Rows];
        for (var place = 0; place < _clouds.Length; place++)
        {
            var (row, column) = Math.DivRem(place, Columns);
            var x = column + row % 2 * 0.5 + Disorder * (random.NextDouble() - 0.5);
            var y = row + 0.5 + Disorder * (random.NextDouble() - 0.5);
            _clouds[place] = new SmallCloud(
                square.IsoX + Width * (x / Columns - 0.5),
                square.IsoY + Height * (y / Rows - 0.5),
                SmallestScale + (LargestScale - SmallestScale) * random.NextDouble(),
                Math.Pow(LongestStep, random.NextDouble()),
                random.Next(2) == 0,
                random.Next(int.MaxValue));
        }
    }

    /// <param name="opacityAt">That of the large cloud, from 0 to 1.</param>
    /// <param name="atOnce">Otherwise they come and go before the player's eyes.</param>
    public void Follow(CloudBank bank, Func<double, double, double> opacityAt, bool atOnce)
    {
        foreach (ref var cloud in _clouds.AsSpan())
        {
            var (x, y, stepX, stepY) = (cloud.X, cloud.Y, cloud.Step * StepOutX, cloud.Step * StepOutY);
            var isInside = bank.IsSolidAt(x, y + stepY) && bank.IsSolidAt(x, y - stepY) && bank.IsSolidAt(x + stepX, y) && bank.IsSolidAt(x - stepX, y);
            cloud.IsShown = !isInside && opacityAt(x, y) > DenseEnough;
            if (atOnce)
                cloud.Alpha = cloud.IsShown ? 1 : 0;
            _isBare &= !cloud.IsShown;
        }
    }

    public void Render(in MapScreenRenderData frame, GTexture[] pictures, double red, double green, double blue, double alpha)
    {
        if (_isBare)
            return;
        _isBare = true;
        var step = frame.DeltaTime / FadingTime;
        foreach (ref var cloud in _clouds.AsSpan())
        {
            cloud.Alpha = Math.Clamp(cloud.Alpha + (cloud.IsShown ? step : -step), 0, 1);
            if (cloud.Alpha > 0)
            {
                _isBare = false;
                var picture = pictures[cloud.Picture % pictures.Length];
                frame.Context.Draw(
                    picture, cloud.X, cloud.Y, cloud.IsFlipped ? -cloud.Scale : cloud.Scale, cloud.Scale, red: red, green: green, blue: blue, alpha: alpha * cloud.Alpha);
            }
        }
    }

    private record struct SmallCloud(double X, double Y, double Scale, double Step, bool IsFlipped, int Picture)
    {
        public bool IsShown { get; set; }

        public double Alpha { get; set; }
    }
}
