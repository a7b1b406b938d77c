namespace Ostrel.Game.Definitions;

/// <summary>
/// A formula by which designers tune amounts, prices and figures of ships. It is a pure function of its arguments:
/// the same seed gives the same value, on the server too.
/// </summary>
public sealed class EquationDefinition : Definition
{
    /// <summary>The formula that prices the speed-up of a production.</summary>
    public const int SpeedupEquationDefId = 7;

    public const string Linear = "linear";
    public const string Power = "power";
    public const string Exponential = "exponential";
    public const string Polynomial = "polynomial";
    public const string Logarithmic = "logarithmic";
    public const string Logistic = "logistic";
    public const string PolynomialNew = "polynomial_new";
    public const string Polynomial2 = "polynomial2";
    public const string Polynomial3 = "polynomial3";

    /// <summary>The server rounds this number to fifteen digits.</summary>
    private const double E = 2.71828182845905;

    private readonly Dictionary<string, double> _values = new(StringComparer.Ordinal);

    public string? Type { get; private set; }

    /// <summary>Where x comes from when the caller has none.</summary>
    public string? ValueX { get; private set; }

    /// <summary>Spread of the value in per cent of it.</summary>
    public int RandomModifier { get; private set; }

    /// <summary>Values are rounded up to a multiple of this step; below 1 they stay as they are.</summary>
    public int Round { get; private set; }

    /// <summary>Lowest x, when above 0.</summary>
    public int XCapMin { get; private set; }

    /// <summary>Highest x, when above 0.</summary>
    public int XCapMax { get; private set; }

    public override void InitBy(JsonView data, ObjectType type, int defId)
    {
        base.InitBy(data, type, defId);
        Type = data.Text("type");
        ValueX = data.Text("value_x");
        RandomModifier = data.Int("random_modifier");
        Round = data.Int("round");
        XCapMin = data.Int("x_cap_min");
        XCapMax = data.Int("x_cap_max");
        foreach (var (name, value) in data.List("variables", "variable", static item => (item.Text("name"), item.Number("value"))))
        {
            if (name is not null)
                _values[name] = value;
        }
    }

    /// <summary>The coefficient of that name, 0 when the formula has none.</summary>
    public double GetNumber(string name) => _values.GetValueOrDefault(name);

    /// <param name="seed">Seed of the spread.</param>
    /// <param name="valueX">0 takes x from its source.</param>
    /// <param name="player">Answers most of the sources of x.</param>
    /// <param name="target">What the value is for; it answers the others.</param>
    public double GetFunctionValue(double seed, double valueX, IPlayerFigures player, object? target = null)
    {
        var x = valueX == 0 ? XFromSource(player, target) : valueX;
        if (XCapMin > 0)
            x = Math.Max(XCapMin, x);
        if (XCapMax > 0)
            x = Math.Min(XCapMax, x);
        var value = Calculate(x);
        if (RandomModifier > 0)
        {
            var spread = value * RandomModifier / 100;
            value += new SeededRandom(seed).NextIntRange(-spread, spread);
        }
        return Round < 1 ? value : Utils.RoundTo(value, Round);
    }

    private double XFromSource(IPlayerFigures player, object? target) => ValueX switch
    {
        "capacity_median" => player.MedianCapacity,
        "crew_median" => player.MedianCrew,
        "player_level" => player.Level,
        "difficulty" when target is IHasDifficulty contract => contract.Difficulty,
        "production_time" when target is IHasProductionEnd production => production.ProductionEnd - player.Timestamp,
        _ => 0,
    };

    private double Calculate(double x)
    {
        var u = x + GetNumber("x_offset");
        var y0 = GetNumber("y_offset");
        var a = GetNumber("a");
        var b = GetNumber("b");
        var a1 = GetNumber("a1");
        var a2 = GetNumber("a2");
        var a3 = GetNumber("a3");
        return Type switch
        {
            Linear => y0 + u * a,
            Power => y0 + Math.Pow(u * a, b),
            Exponential => y0 + Math.Pow(b, u * a),
            Polynomial => y0 + Math.Pow(u * a3, 3) + Math.Pow(u * a2, 2) + u * a1,
            PolynomialNew => y0 + a3 * Math.Pow(u, 3) + a2 * Math.Pow(u, 2) + a1 * u,
            Polynomial2 => b * (y0 + a1 * Math.Pow(u, a2) + a3 * u),
            Polynomial3 => b * (y0 + Math.Pow(u * a1, a2) * Math.Pow(x, a3)), // the last factor goes without the offset
            Logarithmic => y0 + a * Math.Log(u),
            Logistic => y0 + b / (Math.Pow(E, u - a) + 1),
            _ => 0,
        };
    }
}

/// <summary>A board contract, as formulas see it.</summary>
public interface IHasDifficulty
{
    int Difficulty { get; }
}

/// <summary>A running production, as formulas see it.</summary>
public interface IHasProductionEnd
{
    /// <summary>Server time in seconds.</summary>
    int ProductionEnd { get; }
}
