namespace Ostrel.Game.Scenes;

/// <summary>The cloud over one square of the fog.</summary>
public sealed class FogView
{
    private const int ThickAlpha = 124;

    private const int Columns = CloudPicture.Columns, Rows = CloudPicture.Rows;

    /// <summary>Milliseconds after which most of it has gone.</summary>
    private const double ThinningTime = 300;

    /// <summary>Every second cloud is mirrored, so that a few pictures make a sky. It is the same sky at every start.</summary>
    private readonly bool _isFlipped;

    private readonly CloudRim _rim;

    private CloudPicture? _picture;
    private GTexture[] _smallClouds = [];
    private double _red = 1, _green = 1, _blue = 1;

    private SeaClearing[] _clearings = [];

    /// <summary>At the corners of the picture's grid.</summary>
    private float[] _densities = [];

    /// <summary>What they are becoming.</summary>
    private float[] _goal = [];

    /// <summary>The goal without what lies under other clouds. Without a graphics card, drawing that would take longest.</summary>
    private readonly float[] _seen = new float[CloudPicture.Corners];

    public FogView(FogModel model)
    {
        // Seeds that lie near each other begin alike.
        var random = new Random(model.OrderId * 7919 * 7919);
        (Model, _rim, _isFlipped) = (model, new CloudRim(model, random), random.Next(2) == 0);
    }

    public FogModel Model { get; }

    public double Alpha { get; set; } = 1;

    /// <summary>What lies under it can be seen, or soon will.</summary>
    public bool IsFading { get; set; }

    internal double Left => Model.IsoX - Model.Width * 0.5;

    internal double Right => Model.IsoX + Model.Width * 0.5;

    internal double Top => Model.IsoY - Model.Height * 0.5;

    internal double Bottom => Model.IsoY + Model.Height * 0.5;

    /// <param name="smallClouds">For the rim of the bank.</param>
    /// <param name="colour">Tints the clouds; white leaves them as they are.</param>
    internal void SetPictures(CloudPicture? picture, GTexture[] smallClouds, int colour)
    {
        _smallClouds = smallClouds;
        if (_picture != picture)
        {
            (_picture, _clearings) = (picture, []);
            _densities = _goal = picture?.Densities ?? [];
        }
        (Model.Width, Model.Height) = ((int)(picture?.Texture.Width ?? 0), (int)(picture?.Texture.Height ?? 0));
        (_red, _green, _blue) = (ColorUtils.Red(colour), ColorUtils.Green(colour), ColorUtils.Blue(colour));
    }

    /// <summary>Lets the sea be seen in these clearings.</summary>
    /// <param name="atOnce">Otherwise it thins before the player's eyes.</param>
    internal void OpenAround(IReadOnlyList<SeaClearing> clearings, bool atOnce)
    {
        var near = clearings.Where(clearing => clearing.Touches(Left, Top, Right, Bottom)).ToArray();
        if (_picture is null || near.AsSpan().SequenceEqual(_clearings))
            return;
        _clearings = near;
        if (_densities == _goal)
            _densities = [.. _goal];
        _goal = [.. _picture.Densities];
        for (var corner = 0; corner < _goal.Length; corner++)
        {
            var (row, column) = Math.DivRem(corner, Columns + 1);
            var u = (double)column / Columns;
            var (x, y) = (Left + Model.Width * (_isFlipped ? 1 - u : u), Top + Model.Height * (double)row / Rows);
            foreach (var clearing in near)
                _goal[corner] = Math.Min(_goal[corner], clearing.DensityAt(x, y));
        }
        if (atOnce)
            _densities = _goal;
    }

    /// <summary>Makes it a part of the bank: hidden where others lie above it, and with a rim where the bank ends.</summary>
    /// <param name="atOnce">Otherwise the rim grows before the player's eyes.</param>
    internal void Join(CloudBank bank, bool atOnce)
    {
        _rim.Follow(bank, OpacityAt, atOnce);
        Array.Clear(_seen);
        for (var cell = 0; cell < CloudPicture.Cells; cell++)
        {
            var (row, column) = Math.DivRem(cell, Columns);
            if (bank.Hides(this, Left + (column + 0.5) * CloudPicture.CellSize, Top + (row + 0.5) * CloudPicture.CellSize))
                continue;
            foreach (var corner in CloudPicture.CornersOf(CellOf(column, row)))
                _seen[corner] = _goal[corner];
        }
    }

    /// <summary>Whether nothing can be seen through this cell while the cloud does not fade, counted from the left and the top of the cloud on the sea.</summary>
    internal bool IsSolid(int column, int row)
    {
        var cell = CellOf(column, row);
        if (_picture?.IsSolid(cell) != true)
            return false;
        if (_clearings.Length == 0 && _densities == _goal)
            return true;
        foreach (var corner in CloudPicture.CornersOf(cell))
        {
            if (_goal[corner] < 1 || _densities[corner] < 1)
                return false;
        }
        return true;
    }

    /// <summary>From 0 to 1, as it will be when it has thinned.</summary>
    private double OpacityAt(double isoX, double isoY) => AlphaAt(isoX, isoY) is > 0 and var alpha ? alpha / 255.0 * DensityAt(_goal, isoX, isoY) : 0;

    /// <summary>Whether it would lie there if no isle were near.</summary>
    public bool Covers(double isoX, double isoY) => AlphaAt(isoX, isoY) > ThickAlpha;

    /// <summary>Where the cloud is thick: the water that one sees beside it is not under it.</summary>
    public bool Contains(double isoX, double isoY) => Covers(isoX, isoY) && AlphaAt(isoX, isoY) * DensityAt(_densities, isoX, isoY) > ThickAlpha;

    public void Render(in MapScreenRenderData frame)
    {
        if (!Model.Visible || !frame.Sees(Left, Top, Right, Bottom))
            return;
        Thin(frame.DeltaTime);
        frame.Context.DrawVeil(_picture?.Texture, Model.IsoX, Model.IsoY, _densities == _goal ? _seen : _densities, Columns, _isFlipped ? -1 : 1, _red, _green, _blue, Alpha);
    }

    /// <summary>Above the clouds of all squares.</summary>
    public void RenderRim(in MapScreenRenderData frame)
    {
        if (Model.Visible && _smallClouds.Length > 0 && frame.Sees(Left, Top, Right, Bottom))
            _rim.Render(frame, _smallClouds, _red, _green, _blue, Alpha);
    }

    /// <summary>From 0 to 1 across the texture and down.</summary>
    private (double U, double V) PlaceInTexture(double isoX, double isoY)
    {
        var u = (isoX - Left) / Model.Width;
        return (_isFlipped ? 1 - u : u, (isoY - Top) / Model.Height);
    }

    private int CellOf(int column, int row) => row * Columns + (_isFlipped ? Columns - 1 - column : column);

    private int AlphaAt(double isoX, double isoY) =>
        PlaceInTexture(isoX, isoY) is (>= 0 and <= 1, >= 0 and <= 1) and var (u, v) ? _picture?.Texture.GetAlphaAtUV(u, v) ?? 0 : 0;

    private float DensityAt(float[] densities, double isoX, double isoY)
    {
        var (u, v) = PlaceInTexture(isoX, isoY);
        var (x, y) = ((float)Math.Clamp(u, 0, 1) * Columns, (float)Math.Clamp(v, 0, 1) * Rows);
        var (column, row) = (Math.Min((int)x, Columns - 1), Math.Min((int)y, Rows - 1));
        var corner = row * (Columns + 1) + column;
        return float.Lerp(
            float.Lerp(densities[corner], densities[corner + 1], x - column),
            float.Lerp(densities[corner + Columns + 1], densities[corner + Columns + 2], x - column),
            y - row);
    }

    /// <summary>Comes nearer to the goal.</summary>
    private void Thin(double deltaTime)
    {
        if (_densities == _goal)
            return;
        var (share, rest) = ((float)Math.Min(1, deltaTime / ThinningTime), 0f);
        for (var corner = 0; corner < _goal.Length; corner++)
        {
            _densities[corner] += (_goal[corner] - _densities[corner]) * share;
            rest = Math.Max(rest, Math.Abs(_goal[corner] - _densities[corner]));
        }
        if (rest < 0.01)
            _densities = _goal;
    }
}
