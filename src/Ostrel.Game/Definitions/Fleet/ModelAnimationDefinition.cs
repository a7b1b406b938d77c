namespace Ostrel.Game.Definitions;

/// <summary>A moving part of a ship's model. In the data it is one text: the kind, then its values, all separated by commas.</summary>
public abstract class ModelAnimationDefinition
{
    public const string None = "none";
    public const string Paddle = "paddle";
    public const string Wheel = "wheel";
    public const string PaddleNew = "paddle_new";
    public const string Wisp = "wisp";
    public const string Rocket = "rocket";

    public abstract string Type { get; }

    /// <summary>Null for a text that begins with no kind.</summary>
    public static ModelAnimationDefinition? Parse(string text)
    {
        var items = new Items(text.Split(','));
        if (items.Count < 2)
            return null;
        return items.Text(0) switch
        {
            Paddle => new PaddleAnimationDefition(items),
            PaddleNew => new PaddleNewAnimationDefinition(items),
            Wheel => new WheelAnimationDefition(items),
            Rocket => new RocketAnimationDefinition(items),
            Wisp => new WispAnimationDefition(items),
            _ => null,
        };
    }

    /// <summary>The values of the text; those that are missing read as empty.</summary>
    internal readonly struct Items(string[] pieces)
    {
        public int Count => pieces.Length;

        public string Text(int index) => index < pieces.Length ? pieces[index] : "";

        public double Number(int index) => NumberText.ParseNumber(Text(index));

        public bool Flag(int index) => NumberText.ParseInt(Text(index)) == 1;

        public GVector3D Vector(int index) => new(Number(index), Number(index + 1), Number(index + 2));
    }
}

/// <summary>Oars that swing about their offsets while the ship moves.</summary>
public sealed class PaddleAnimationDefition : ModelAnimationDefinition
{
    internal PaddleAnimationDefition(Items items)
    {
        RotationY = items.Number(1);
        RotationZ = items.Number(2);
        for (var i = 3; i < items.Count; i += 4)
        {
            _models.Add(items.Text(i));
            _offsets.Add(items.Vector(i + 1));
        }
    }

    private readonly List<string> _models = [];
    private readonly List<GVector3D> _offsets = [];

    public override string Type => Paddle;

    public double RotationY { get; }

    public double RotationZ { get; }

    public IReadOnlyList<string> Models => _models;

    public IReadOnlyList<GVector3D> Offsets => _offsets;
}

public sealed class PaddleNewAnimationDefinition : ModelAnimationDefinition
{
    internal PaddleNewAnimationDefinition(Items items) =>
        Models = [.. Enumerable.Range(1, items.Count - 1).Select(items.Text)];

    public override string Type => PaddleNew;

    public IReadOnlyList<string> Models { get; }
}

/// <summary>A part that turns about its offset. Without a speed it turns with the way the ship makes.</summary>
public sealed class WheelAnimationDefition : ModelAnimationDefinition
{
    internal WheelAnimationDefition(Items items)
    {
        Models = [items.Text(1)];
        Offsets = [items.Vector(2)];
        var hasAxis = items.Text(5) is "x" or "y" or "z";
        AxisOfRotation = hasAxis ? items.Text(5) : "x";
        var speed = hasAxis ? 6 : 5;
        RotationSpeed = speed < items.Count ? items.Number(speed) : 0;
    }

    public override string Type => Wheel;

    public IReadOnlyList<string> Models { get; }

    public IReadOnlyList<GVector3D> Offsets { get; }

    public string AxisOfRotation { get; }

    /// <summary>Degrees in 10 milliseconds.</summary>
    public double RotationSpeed { get; }
}

/// <summary>A part that rises, and may come back. Times are in seconds.</summary>
public sealed class RocketAnimationDefinition : ModelAnimationDefinition
{
    internal RocketAnimationDefinition(Items items)
    {
        ModelName = items.Text(1);
        Axis = items.Text(2);
        AscentDelay = items.Number(3);
        AscentDuration = items.Number(4);
        DescentDelay = items.Number(5);
        DescentDuration = items.Number(6);
        MaxAltitude = items.Number(7);
        Descent = items.Flag(8);
        Loop = items.Flag(9);
        BySailing = items.Flag(10);
    }

    public override string Type => Rocket;

    public string ModelName { get; }

    public string Axis { get; }

    public double AscentDelay { get; }

    public double AscentDuration { get; }

    public double DescentDelay { get; }

    public double DescentDuration { get; }

    public double MaxAltitude { get; }

    public bool Descent { get; }

    public bool Loop { get; }

    /// <summary>Moves only while the ship sails, otherwise only while it lies still.</summary>
    public bool BySailing { get; }
}

/// <summary>A glow that turns and comes and goes.</summary>
public sealed class WispAnimationDefition : ModelAnimationDefinition
{
    internal WispAnimationDefition(Items items)
    {
        ModelName = items.Text(1);
        AxisOfRotation = items.Text(2);
        RotationSpeed = items.Number(3);
        AlphaMin = items.Number(4);
        AlphaMax = items.Number(5);
        AlphaTime = items.Number(6);
        AlphaShift = items.Number(7);
    }

    public override string Type => Wisp;

    public string ModelName { get; }

    public string AxisOfRotation { get; }

    /// <summary>Degrees in 10 milliseconds.</summary>
    public double RotationSpeed { get; }

    public double AlphaMin { get; }

    public double AlphaMax { get; }

    /// <summary>Seconds from one end to the other.</summary>
    public double AlphaTime { get; }

    /// <summary>Where in the cycle it begins.</summary>
    public double AlphaShift { get; }
}
