using Devari2D;
using Ostrel.Game.Models;
using Ostrel.UI;

namespace Ostrel.Game.Scenes;

/// <summary>The cloud over one square of the fog.</summary>
public sealed class FogView(FogModel model)
{
    private const int ThickAlpha = 124;

    /// <summary>Of the grid in which a cloud near an isle is thinned: so fine that no corners show.</summary>
    private const int Columns = 24, Rows = 15;

    /// <summary>Milliseconds after which most of it has gone.</summary>
    private const double ThinningTime = 300;

    /// <summary>Every second cloud is mirrored, so that a few pictures make a sky.</summary>
    private readonly bool _isFlipped = Random.Shared.NextDouble() < 0.5;

    private GTexture? _texture;
    private double _red = 1, _green = 1, _blue = 1;

    private SeaClearing[] _clearings = [];

    /// <summary>At the corners of the grid, null for a cloud that is whole.</summary>
    private float[]? _densities;

    /// <summary>What they are becoming.</summary>
    private float[]? _goal;

    public FogModel Model { get; } = model;

    public double Alpha { get; set; } = 1;

    private double Left => Model.IsoX - Model.Width * 0.5;

    private double Right => Model.IsoX + Model.Width * 0.5;

    private double Top => Model.IsoY - Model.Height * 0.5;

    private double Bottom => Model.IsoY + Model.Height * 0.5;

    /// <param name="colour">Tints the cloud; white leaves it as it is.</param>
    public void SetTexture(GTexture? texture, int colour)
    {
        (_texture, Model.Width, Model.Height) = (texture, (int)(texture?.Width ?? 0), (int)(texture?.Height ?? 0));
        (_red, _green, _blue) = (ColorUtils.Red(colour), ColorUtils.Green(colour), ColorUtils.Blue(colour));
    }

    /// <summary>Lets the sea be seen in these clearings.</summary>
    /// <param name="atOnce">Otherwise it thins before the player's eyes.</param>
    internal void OpenAround(IReadOnlyList<SeaClearing> clearings, bool atOnce)
    {
        var near = clearings.Where(clearing => clearing.Touches(Left, Top, Right, Bottom)).ToArray();
        if (near.AsSpan().SequenceEqual(_clearings))
            return;
        _clearings = near;
        _goal = new float[(Columns + 1) * (Rows + 1)];
        Array.Fill(_goal, 1);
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
        else if (_densities is null)
            Array.Fill(_densities = new float[_goal.Length], 1);
    }

    /// <summary>Whether it would lie there if no isle were near.</summary>
    public bool Covers(double isoX, double isoY) => AlphaAt(isoX, isoY) > ThickAlpha;

    /// <summary>Where the cloud is thick: the water that one sees beside it is not under it.</summary>
    public bool Contains(double isoX, double isoY) => Covers(isoX, isoY) && AlphaAt(isoX, isoY) * DensityAt(isoX, isoY) > ThickAlpha;

    public void Render(in MapScreenRenderData frame)
    {
        if (!Model.Visible || !frame.Sees(Left, Top, Right, Bottom))
            return;
        var scaleX = _isFlipped ? -1 : 1;
        Thin(frame.DeltaTime);
        if (_densities is null)
            frame.Context.Draw(_texture, Model.IsoX, Model.IsoY, scaleX, red: _red, green: _green, blue: _blue, alpha: Alpha);
        else
            frame.Context.DrawVeil(_texture, Model.IsoX, Model.IsoY, _densities, Columns, scaleX, _red, _green, _blue, Alpha);
    }

    /// <summary>From 0 to 1 across the texture and down.</summary>
    private (double U, double V) PlaceInTexture(double isoX, double isoY)
    {
        var u = (isoX - Left) / Model.Width;
        return (_isFlipped ? 1 - u : u, (isoY - Top) / Model.Height);
    }

    private int AlphaAt(double isoX, double isoY) =>
        PlaceInTexture(isoX, isoY) is (>= 0 and <= 1, >= 0 and <= 1) and var (u, v) ? _texture?.GetAlphaAtUV(u, v) ?? 0 : 0;

    private float DensityAt(double isoX, double isoY)
    {
        var (u, v) = PlaceInTexture(isoX, isoY);
        return _densities?[(int)Math.Round(v * Rows) * (Columns + 1) + (int)Math.Round(u * Columns)] ?? 1;
    }

    /// <summary>Comes nearer to the goal.</summary>
    private void Thin(double deltaTime)
    {
        if (_densities is null || _goal is null || _densities == _goal)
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
